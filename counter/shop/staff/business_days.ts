import { dateText, moment, records } from '../shop';

/** What the shop sells from one daily closing to the next. */
export interface BusinessDay {
  id: number;
  billNo: string;
  openedAt: number;
  /** Null for the one that runs. */
  closedAt: number | null;
}

const billNoOf = (id: number) =>
  `RJ${dateText(Date.now()).replaceAll('-', '')}${String(id).padStart(4, '0')}`;

const businessDays = records<BusinessDay>('business_days', () => [
  { id: 1, billNo: billNoOf(1), openedAt: moment(-1, '22:30'), closedAt: null },
]);

export const businessDayOf = (billNo: string | null) =>
  businessDays.rows.find((day) => day.billNo === billNo);

export const runningBusinessDay = () => businessDays.rows[businessDays.rows.length - 1] as BusinessDay;

/** Closes the business day of a bill and opens the next. False when that bill doesn't run. */
export function closeBusinessDay(billNo: string | null): boolean {
  const day = runningBusinessDay();
  if (day.billNo !== billNo) return false;
  day.closedAt = Date.now();
  const id = day.id + 1;
  businessDays.add({ id, billNo: billNoOf(id), openedAt: day.closedAt, closedAt: null });
  return true;
}
