import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import type { Dated } from './shelf_life';
import type { StockInOutOrderGoods } from './stock_in_out_order_goods';

type Json = Record<string, unknown>;

/** What the server books of a line: each of its lots and each of its serial numbers is an entry of its own. */
export interface InOutPart {
  /** Tells the entries of one line apart. */
  key: string | null;
  json: Json;
  isJoined?: boolean;
}

const datesOf = ({ produceDateStr, expiryDateStr }: Dated): Json => ({
  ...(produceDateStr && { produce_date_str: produceDateStr }),
  ...(expiryDateStr && { expiry_date_str: expiryDateStr }),
});

/** Lines that go into stock have dates; a lot without dates has those of its line. */
export function partsOf(line: StockInOutOrderGoods, hasDates: boolean): InOutPart[] {
  const dates = (part: Dated) => (hasDates ? datesOf(part) : {});
  const base = { sku_id: line.skuId, unit: line.unit, ...dates(line) };
  if (line.isLotCodeItem)
    return line.appLotCodes.map((lot) => ({
      key: lot.lotCode,
      isJoined: lot.isJoined,
      json: { ...base, ...dates(lot), stock_num_str: lot.stockNumStr, lot_code: lot.lotCode },
    }));
  if (line.isSerialItem)
    return line.appSerialNos.map((serial_no) => ({
      key: serial_no,
      json: { ...base, stock_num_str: '1', serial_no },
    }));
  return [{ key: null, json: { ...base, stock_num_str: StockNumberConvert.toAmountStr(line.appAmount) } }];
}
