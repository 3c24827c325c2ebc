/** A figure of a report, as its cell shows it. */
export interface DayReportChildItem {
  title: string;
  /** Exactly as shown. */
  value: string;
  /** How many payments are behind it. */
  count?: number;
  showCount?: boolean;
  /** The title of its breakdown. */
  itemName?: string;
  details?: readonly DayReportDetailItem[];
  /** 2 is a time, drawn smaller. */
  valueType?: 1 | 2;
  /** Explains the figure, from an icon beside the title. */
  tip?: string;
}

/** One way of payment, or one kind of promotion; amounts in fen. */
export interface DayReportDetailItem {
  iconUrl: string;
  name: string;
  amount: number;
  count: number;
  /** What the marked payments were marked as. */
  payDetails?: readonly PayDetailListItem[];
}

export interface PayDetailListItem {
  name: string;
  amount: number;
}
