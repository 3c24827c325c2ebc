/** How far an order into or out of stock is. */
export enum InOutOrderStatus {
  /** Chosen in filters only. */
  all = -1,
  /** A saved draft. */
  preSubmit = 6,
  preReview = 7,
  rejected = 8,
  discard = 9,
  /** Another kind of draft, which these pages don't make. */
  draft = 10,
  /** The server has three numbers for a finished order. */
  inOut0 = 2,
  inOut1 = 0,
  inOut2 = 1,
  unknown = 'unknown',
}
