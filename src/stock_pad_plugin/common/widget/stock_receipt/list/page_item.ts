/** Blue for an order that goes on, black for one that is over, red for one that needs somebody. */
export type PageItemStatusStyle = 'normal' | 'finish' | 'warning';

export interface PageItemStatus {
  text: string;
  style?: PageItemStatusStyle;
}

/** A part of a row's last line: "共 5 种". */
export interface PageItemDescription {
  label: string;
  value?: string | number | null;
  unit?: string;
}

/** An order as a row of its list. */
export interface PageItem {
  bizBillNo: string;
  /** Beside the number, such as 待付款. */
  tag?: string | null;
  status: PageItemStatus;
  /** "-" stands for nothing. */
  contents: readonly { title: string; content?: string | null }[];
  description: readonly PageItemDescription[];
}

export const descriptionNormal = (
  kinds: string | number | null,
  total: string | null,
): PageItemDescription[] => [
  { label: '共', value: kinds, unit: '种' },
  { label: '总数', value: total },
];
