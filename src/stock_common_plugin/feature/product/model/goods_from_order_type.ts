/** What a line was made from. */
export enum GoodsFromOrderType {
  none = 0,
  purchaseIn = 1,
  purchaseInNotfifyOrder = 2,
  purchaseOrder = 3,
  purchaseOrderAgain = 4,
  vendor = 5,
  purchaseReturn = 6,
  purchaseOut = 7,
}
