/*
 * Maps the colour code of a price to a CSS colour; null and codes without an entry in the table
 * give the grey #999999.
 */
import { PriceInfoColor } from '../../feature/order/model/body_row/price_info_color';

const COLOURS: Partial<Record<PriceInfoColor, string>> = {
  [PriceInfoColor.highlighted]: '#333333',
  [PriceInfoColor.success]: '#1989fa',
  [PriceInfoColor.failed]: '#d41f15',
  [PriceInfoColor.warn]: '#ed6a18',
};

/** The colour of a price's text, for CSS. */
export const getPriceInfoColor = (color: PriceInfoColor | null) =>
  COLOURS[color ?? PriceInfoColor.unknown] ?? '#999999';
