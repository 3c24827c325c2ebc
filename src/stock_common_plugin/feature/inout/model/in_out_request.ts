import { MapExt } from '@/common_plugin/utils/map_ext';
import type { Id } from '@/toolkit/model';
import type { OrderParams } from '../../inout_order/model/inout_order_request';
import { partsOf } from './in_out_parts';
import type { StockInOutOrderGoods } from './stock_in_out_order_goods';

/** A new order into or out of stock, for a reason of the shop's own. */
export interface InOutRequest<Line extends StockInOutOrderGoods> extends Partial<OrderParams> {
  /** The reason. */
  customType?: Id | null;
  /** The business day, as "2026-05-01 00:00:00". */
  businessTime?: string | null;
  items?: readonly Line[] | null;
}

/** What the server gets. The lines of an order into stock have dates. */
export const inOutRequestJson = <Line extends StockInOutOrderGoods>(
  { items, ...header }: InOutRequest<Line>,
  { hasDates = false } = {},
) => ({
  ...MapExt.camelToSnakeCase(header),
  items: (items ?? [])
    .filter(({ skuId }) => skuId > 0)
    .flatMap((line) => partsOf(line, hasDates).map(({ json }) => json)),
});
