export { StockReceiptCreate } from './stock_receipt_create';
export type { ChangeDetail, StockReceiptCreateState } from './stock_receipt_create_state';
