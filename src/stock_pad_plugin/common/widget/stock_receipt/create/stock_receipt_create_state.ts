import type { ReactNode } from 'preact/compat';

/** The popup that asks what an order is about. */
export interface StockReceiptCreateState {
  title: string;
  /** `BasicItem` and its like. */
  rows: ReactNode;
  button: string;
  /** What the clerk still has to say before he can go on. */
  missing?: string | null;
  /** What the tracking calls the order when the clerk closes the popup. Default: as everywhere else. */
  closedBizType?: string | null;
}

/** Changes some fields of the header. Null, as from a picker that was closed, changes nothing. */
export type ChangeDetail<Detail> = (fields: Partial<Detail> | null | undefined) => void;
