import type { Id } from '../shop';

/** What a bill does to the stock of one SKU. */
export interface StockLine {
  warehouseId: Id | string;
  skuId: Id | string;
  /** In thousandths of the unit; what leaves is negative. */
  quantity: number;
  /** Without one, what leaves is taken from the lots that expire first. */
  lotCode?: string | null | undefined;
  producedAt?: number | null | undefined;
  expiresAt?: number | null | undefined;
  /** Of goods with serial numbers, each is a line. */
  serialNo?: string | null | undefined;
}
