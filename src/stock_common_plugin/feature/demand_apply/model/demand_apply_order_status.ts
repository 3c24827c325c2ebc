/** How far an application for goods is. */
export enum DemandApplyOrderStatus {
  /** Chosen in filters only. */
  all = 0,
  waitReview = 1,
  closed = 5,
  done = 6,
  /** Saved, and not handed in yet. */
  submit = 11,
  deliverying = 14,
  reviewed = 15,
  waitReviewChain = 20,
  waitDelivery = 22,
  waitDeliveryWithApplyOrder = 2,
}

export enum DemandApplyOrderPaymentStatus {
  waitPay = 0,
  paying = 1,
  payed = 2,
  failure = 3,
}

/** What the delivery price of an application is. */
export enum ApplyPriceType {
  costPrice = 'costPrice',
  /** Set for this application. */
  transferPrice = 'transferPrice',
}
