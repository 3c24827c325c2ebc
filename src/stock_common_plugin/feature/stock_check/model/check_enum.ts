export enum StockCheckStatus {
  all = 0,
  offline = -1,
  waiting = 1,
  checking = 2,
  finished = 3,
  canceled = 4,
  draft = 7,
  committed = 10,
  other = 11,
}

export enum StockCheckType {
  /** Set by the headquarters. */
  task = 1,
  /** Begun by the shop itself. */
  daily = 2,
}

/** What a count has found. */
export enum GoodsDiffStatus {
  equal = 'equal',
  gain = 'gain',
  loss = 'loss',
}
