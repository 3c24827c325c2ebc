/** The kind of stock document that a line belongs to. */
export enum BusinessEditOrderType {
  unknown = 0,
  purchaseIn = 1,
  purchaseOut = 2,
  purchaseOrder = 3,
  stockOut = 4,
  stockIn = 5,
  stockCheck = 6,
  stockAllot = 7,
  stockReturnIn = 8,
  demandGoods = 9,
  deliveryIn = 12,
  deliveryOut = 13,
  purchaseReturn = 14,
  demandGoodsReturen = 15,
  stockAllotOut = 16,
}
