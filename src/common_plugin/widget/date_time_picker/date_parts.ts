const order = ['year', 'month', 'day', 'hour', 'minute', 'second'] as const;

export type DatePart = (typeof order)[number];

/** A date as its wheels show it; months begin at 1. It can name a day that its month doesn't have. */
export type DateParts = Readonly<Record<DatePart, number>>;

export interface DateLimits {
  minimumDate?: Date | null;
  maximumDate?: Date | null;
}

export const partsOf = (date: Date): DateParts => ({
  year: date.getFullYear(),
  month: date.getMonth() + 1,
  day: date.getDate(),
  hour: date.getHours(),
  minute: date.getMinutes(),
  second: date.getSeconds(),
});

const lastDayOf = ({ year, month }: DateParts) => new Date(year, month, 0).getDate();

/** The allowed date that comes closest to the parts: 31 April is 30 April. */
export function dateOf(parts: DateParts, { minimumDate, maximumDate }: DateLimits = {}): Date {
  const { year, month, day, hour, minute, second } = parts;
  const date = new Date(year, month - 1, Math.min(day, lastDayOf(parts)), hour, minute, second);
  if (minimumDate && date < minimumDate) return minimumDate;
  return maximumDate && date > maximumDate ? maximumDate : date;
}

const widest: Record<DatePart, readonly [lowest: number, highest: number]> = {
  year: [1970, 2099],
  month: [1, 12],
  day: [1, 31],
  hour: [0, 23],
  minute: [0, 59],
  second: [0, 59],
};

/** What a part can be while the larger parts stay as they are. */
export function rangeOf(part: DatePart, parts: DateParts, limits: DateLimits) {
  const larger = order.slice(0, order.indexOf(part));
  /** The limit of this part, if the larger parts have reached theirs. */
  const limit = (date: Date | null | undefined) => {
    const of = date && partsOf(date);
    return of && larger.every((other) => of[other] === parts[other]) ? of[part] : null;
  };
  const [lowest, highest] = widest[part];
  return {
    lowest: limit(limits.minimumDate) ?? lowest,
    highest: limit(limits.maximumDate) ?? (part === 'day' ? lastDayOf(parts) : highest),
  };
}

/** The numbers on the wheel of a part: all that it can ever be. */
export function numbersOf(part: DatePart, parts: DateParts, limits: DateLimits) {
  if (part !== 'year') return widest[part];
  const { lowest, highest } = rangeOf(part, parts, limits);
  return [Math.min(lowest, parts.year), Math.max(highest, parts.year)] as const;
}
