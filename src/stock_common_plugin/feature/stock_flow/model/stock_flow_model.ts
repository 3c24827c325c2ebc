import { int, model, number, text } from '@/toolkit/model';

/** A kind of order that moves stock. */
export class StockFlowBusinessTypeItem extends model('StockFlowBusinessTypeItem', {
  name: text,
  businessDetailType: int,
}) {}

/** One movement of a SKU's stock, in thousandths before and after it. */
export class StockFlowResultItem extends model('StockFlowResultItem', {
  bizBillNo: text,
  createdAt: int,
  businessDetailName: text,
  before: int,
  after: number,
  unit: text,
}) {}

export interface StockFlowRequest {
  /** From 1. */
  page: number;
  skuNo?: string | null;
  /** "2026-05-01 00:00:00" */
  startTime?: string | null;
  endTime?: string | null;
  businessTypes?: readonly number[] | null;
}
