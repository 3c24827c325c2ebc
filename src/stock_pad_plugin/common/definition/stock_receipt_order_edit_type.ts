/** How a stock order is opened. */
export enum StockReceiptOrderEditType {
  /** A new one. */
  create = 'create',
  /** One that the server has. */
  edit = 'edit',
  /** A new one that begins as a copy. */
  copy = 'copy',
}
