import type { StockInOutOrderGoods } from './stock_in_out_order_goods';

type Json = Record<string, unknown>;

/** A new order into or out of stock, for a reason of the shop's own. */
export interface InOutRequest<Line extends StockInOutOrderGoods> {
  warehouseId?: number | bigint | null;
  /** The reason. */
  customType?: number | null;
  attachmentPhotos?: string[] | null;
  remark?: string | null;
  /** 0 saves a draft, 1 commits. */
  commitStatus?: 0 | 1 | null;
  /** A manager reviews it first. */
  check?: boolean | null;
  /** The business day, as "2026-05-01 00:00:00". */
  businessTime?: string | null;
  items?: readonly Line[] | null;
}

interface Dated {
  produceDateStr: string | null;
  expiryDateStr: string | null;
}

const datesOf = ({ produceDateStr, expiryDateStr }: Dated): Json => ({
  ...(produceDateStr && { produce_date_str: produceDateStr }),
  ...(expiryDateStr && { expiry_date_str: expiryDateStr }),
});

/** Each lot and each serial number of a line is an entry of its own; a lot without dates has those of the line. */
function entriesOf(line: StockInOutOrderGoods, amount: string, hasDates: boolean): Json[] {
  const dates = (part: Dated) => (hasDates ? datesOf(part) : {});
  const base = { sku_id: line.skuId, unit: line.unit, ...dates(line) };
  if (line.isLotCodeItem)
    return line.appLotCodes.map((lot) => ({
      ...base,
      ...dates(lot),
      stock_num_str: lot.stockNumStr,
      lot_code: lot.lotCode,
    }));
  if (line.isSerialItem)
    return line.appSerialNos.map((serial_no) => ({ ...base, stock_num_str: '1', serial_no }));
  return [{ ...base, stock_num_str: amount }];
}

/** What the server gets. The lines of an order into stock have dates. */
export const inOutRequestJson = <Line extends StockInOutOrderGoods>(
  request: InOutRequest<Line>,
  amountOf: (line: Line) => string,
  { hasDates = false } = {},
): Json => ({
  warehouse_id: request.warehouseId,
  custom_type: request.customType,
  attachment_photos: request.attachmentPhotos,
  remark: request.remark,
  commit_status: request.commitStatus,
  check: request.check,
  business_time: request.businessTime,
  items: (request.items ?? [])
    .filter(({ skuId }) => skuId > 0)
    .flatMap((line) => entriesOf(line, amountOf(line), hasDates)),
});
