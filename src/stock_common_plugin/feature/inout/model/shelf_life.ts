import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';

/** A line, or one of its lots. */
export interface Dated {
  produceDateStr: string | null;
  expiryDateStr: string | null;
}

const { timeOf, toDate } = DateFormatUtils;

const daysLater = (date: Date, days: number) =>
  toDate(new Date(date.getFullYear(), date.getMonth(), date.getDate() + days));

/** Goods expire before they were made, or a date cannot be read. Both days count, so they may be the same. */
export function areDatesInvalid({ produceDateStr, expiryDateStr }: Dated): boolean {
  if (!produceDateStr || !expiryDateStr) return false;
  const [made, expires] = [timeOf(produceDateStr), timeOf(expiryDateStr)];
  return made === null || expires === null || expires < made;
}

export const isDateMissing = ({ produceDateStr, expiryDateStr }: Dated) => !produceDateStr || !expiryDateStr;

/** The expiry date follows, when the shelf life is known: goods that keep 1 day expire on the day they are made. */
export function setProductionDate(goods: Dated, date: Date, shelfLifeDays: number) {
  goods.produceDateStr = daysLater(date, 0);
  if (shelfLifeDays > 0) goods.expiryDateStr = daysLater(date, shelfLifeDays - 1);
}

export function setExpiryDate(goods: Dated, date: Date, shelfLifeDays: number) {
  goods.expiryDateStr = daysLater(date, 0);
  if (shelfLifeDays > 0) goods.produceDateStr = daysLater(date, 1 - shelfLifeDays);
}
