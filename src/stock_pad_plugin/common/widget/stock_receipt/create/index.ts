export { DatePhotosAndRemark, RemarkItem, VoucherItem } from './header_items';
export { StockReceiptCreate, StockReceiptCreateWidget } from './stock_receipt_create';
export type { ChangeDetail, StockReceiptCreateState } from './stock_receipt_create_state';
