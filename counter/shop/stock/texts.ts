import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';

/** 2010 is "2.01": thousandths as the server writes them, in units. What 29 瓶 are in 箱 of 24 is "1.208". */
export const amountText = (thousandths: number) => String(Math.round(thousandths) / 1000);

/** 1990 is "19.9": fen as yuan, with the parts of a fen that prices of small units have. */
export const priceText = (fen: number, decimals = 4) =>
  String(Math.round(fen * 10 ** (decimals - 2)) / 10 ** decimals);

/** "2.01" is 2010. More than three decimals leave a part of a thousandth, which `moveStock` refuses. */
export const amountOf = (text: string | number | null | undefined) =>
  Math.round(Number(text ?? 0) * 1_000_000) / 1000;

/** "0.95" is 95 fen; null for what the app could not see, or didn't say. */
export const costOf = (text: string | number | null | undefined) =>
  text == null || text === '' || !Number.isFinite(Number(text)) ? null : Math.round(Number(text) * 1e6) / 1e4;

/** "2026-05-01" or "2026-05-01 08:30:00" */
export const timeOf = (text: unknown) =>
  typeof text === 'string' && text ? DateFormatUtils.timeOf(text) : null;

export const dayText = (time: number | null | undefined) =>
  time == null ? null : DateFormatUtils.toDate(time);

/** When goods were made and expire, as days. */
export const datesOf = ({
  producedAt,
  expiresAt,
}: {
  producedAt?: number | null;
  expiresAt?: number | null;
}) => ({
  produceDateStr: dayText(producedAt),
  expiryDateStr: dayText(expiresAt),
});
