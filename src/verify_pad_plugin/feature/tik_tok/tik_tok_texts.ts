import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';

/** A time in seconds as its day, "2026.05.01"; nothing for none. */
export const expiredDate = (seconds: number | null) =>
  seconds === null ? '' : DateFormatUtils.formatDate(seconds * 1000, 'yyyy.MM.dd');
