export type {
  AnyKind,
  OrderEditKind,
  OrderEditLink,
  SavedTotals,
  StartingOrder,
  StockReceiptEditBasicInfo,
} from './order_edit_kind';
export { orderEditPage } from './order_edit_page';
export {
  type AnyOrder,
  type GoodsForOrder,
  type LineOf,
  OrderEditAction,
  OrderEditBasicAction,
  OrderEditState,
  type OrderOpening,
} from './order_edit_state';
export { renewStock } from './renew_stock';
export { secondaryListOf } from './secondary_goods';
export { StockReceiptEditBasicInfoBuilder } from './stock_receipt_edit_basic_info_builder';
export { tellLines } from './tell_lines';
