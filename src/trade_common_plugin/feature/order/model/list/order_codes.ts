/** The server's codes in lists of orders. One that isn't here reads as `unknown`. */
export enum KQTradeOrderState {
  /**
   * A text among numbers, so no numeric code of the server can be mistaken for it.
   */
  unknown = 'unknown',
  toPay = 3,
  toSend = 5,
  sent = 6,
  toConfirm = 50,
  close = 99,
  success = 100,
  refunding = 600001,
  refundOver = 600002,
  standby = 100010,
  storing = 100020,
}

/**
 * 0 is a real code here and in the next two enums. A check such as `if (saleWay)` would take
 * `online` for a missing value, so compare with the members.
 */
export enum KQTradeOrderSaleWay {
  unknown = 'unknown',
  online = 0,
  offline = 1,
}

export enum KQTradePricingStrategy {
  unknown = 'unknown',
  count = 0,
  weight = 10,
}

export enum DistType {
  express = 0,
  selfFetch = 1,
  localDelivery = 2,
  unknown = 'unknown',
}

export enum SendType {
  systemCall = 11,
  sellerNoExpress = 23,
  sellerSelfExpressOnline = 29,
  sellerCall = 12,
  noExpress = 13,
  eOrder = 14,
  selfFetchWithCode = 91,
  selfFetchWithoutCode = 92,
  thirdExpress = 21,
  sellerSelfExpress = 22,
  unknown = 'unknown',
}

/**
 * 6 has no member, so the codes are no unbroken range.
 */
export enum TakeoutStatusCode {
  wait = 1,
  accept = 2,
  dispatching = 3,
  completed = 4,
  cancel = 5,
  expired = 7,
  unknown = 'unknown',
}
