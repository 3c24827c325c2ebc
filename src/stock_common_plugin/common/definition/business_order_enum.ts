/** How far an order into or out of stock is. */
export enum BusinessOrderStatus {
  finished = 0,
  draft = 6,
  check = 7,
  refuse = 8,
  closed = 9,
  asyncChange = 10,
}

/** Why goods come into stock or leave it. */
export enum StockOrderBizType {
  unknown = -1,
  saleReturnIn = 31,
  purchaseIn = 21,
  overFlowIn = 24,
  allotIn = 22,
  demandIn = 23,
  checkIn = 11,
  allotOut = 45,
  demandOut = 46,
  goodsOut = 416,
  lossOut = 43,
  purchaseReturnOut = 410,
  saleByBranchOut = 41,
  saleByOnlineOut = 42,
  demandReturnOut = 414,
}
