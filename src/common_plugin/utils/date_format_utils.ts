/** Milliseconds since 1970, as the server sends times, or a date. */
type Time = number | Date;

interface Format {
  (time: Time): string;
  (time: Time | null): string | null;
}

const withPattern = (pattern: string) =>
  ((time) => (time === null ? null : DateFormatUtils.formatDate(time, pattern))) as Format;

/** Times in the local time of the device. No time has no text: null stays null. */
export const DateFormatUtils = {
  /** Knows yyyy, MM, dd, HH, mm and ss. */
  formatDate(time: Time, pattern: string): string {
    const date = new Date(time);
    const parts: Record<string, number> = {
      yyyy: date.getFullYear(),
      MM: date.getMonth() + 1,
      dd: date.getDate(),
      HH: date.getHours(),
      mm: date.getMinutes(),
      ss: date.getSeconds(),
    };
    return pattern.replace(/yyyy|MM|dd|HH|mm|ss/g, (part) => String(parts[part]).padStart(part.length, '0'));
  },

  /** The local time of "2026-05-01", or "2026-05-01 09:30:00"; null for what is no date. */
  timeOf(text: string | null): number | null {
    const [, day, time = '00:00:00'] = /^(\d{4}-\d{2}-\d{2})(?:[T ](\S+))?$/.exec(text?.trim() ?? '') ?? [];
    const parsed = Date.parse(`${day}T${time}`);
    return Number.isNaN(parsed) ? null : parsed;
  },

  /** "2026-05-01" */
  toDate: withPattern('yyyy-MM-dd'),

  /** "2026-05-01 09:30:00" */
  toDateAndTime: withPattern('yyyy-MM-dd HH:mm:ss'),

  /** "05-01 09:30" */
  toTodayTime: withPattern('MM-dd HH:mm'),
};
