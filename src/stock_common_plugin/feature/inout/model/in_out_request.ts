import type { Id } from '@/toolkit/model';
import { partsOf } from './in_out_parts';
import type { StockInOutOrderGoods } from './stock_in_out_order_goods';

type Json = Record<string, unknown>;

/** A new order into or out of stock, for a reason of the shop's own. */
export interface InOutRequest<Line extends StockInOutOrderGoods> {
  warehouseId?: Id | null;
  /** The reason. */
  customType?: Id | null;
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

/** What the server gets. The lines of an order into stock have dates. */
export const inOutRequestJson = <Line extends StockInOutOrderGoods>(
  request: InOutRequest<Line>,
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
    .flatMap((line) => partsOf(line, hasDates).map(({ json }) => json)),
});
