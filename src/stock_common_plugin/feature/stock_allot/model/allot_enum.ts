/** How far a transfer is. */
export enum StockAllotStatus {
  /** Chosen in filters only. */
  all = 0,
  waitCommit = 11,
  checkPending = 1,
  outPending = 2,
  inPending = 3,
  rejected = 4,
  closed = 5,
  finished = 6,
  unknown1 = 7,
  unknown2 = 8,
  /** The server books it. */
  processingOut = 17,
  processingIn = 16,
}

export enum StockAllotType {
  /** Sent by one clerk, and received by another one. */
  between = 11,
  /** The server books it in both stores at once. */
  inner = 12,
}

/** The delivery price of a transfer; without one it is the cost price. */
export enum AllotPriceType {
  costPrice = 1,
  /** Set for this transfer. */
  transferPrice = 2,
}

/** Who reviews transfers, if anybody does. */
export enum AllotCheckConfig {
  close = 'close',
  checkByCenter = 'checkByCenter',
  checkByStore = 'checkByStore',
}

/** How goods come onto the page on which a transfer is sent or received: all at once, or each by its scan. */
export enum AddGoodsMode {
  addByList = 0,
  addByScan = 1,
}

/** Whose transfers a list shows: all, those that this store receives, or those that it sends. */
export type AllotOrderType = 'apply' | 'receive' | 'out';
