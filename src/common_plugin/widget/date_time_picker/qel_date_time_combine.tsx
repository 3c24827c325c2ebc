import { useLayoutEffect, useRef, useState } from 'preact/compat';
import { interceptBack } from '@/toolkit/page_container';
import { useLatest } from '@/toolkit/use_latest';
import {
  type DateLimits,
  type DatePart,
  type DateParts,
  dateOf,
  numbersOf,
  partsOf,
  rangeOf,
} from './date_parts';
import style from './qel_date_time_combine.module.css';
import { Wheel } from './wheel';

const units: Record<DatePart, string> = {
  year: '年',
  month: '月',
  day: '日',
  hour: '时',
  minute: '分',
  second: '秒',
};

const day: readonly DatePart[] = ['year', 'month', 'day'];
const wheelsOf = {
  date: day,
  dateAndMinute: [...day, 'hour', 'minute'],
  dateAndTime: [...day, 'hour', 'minute', 'second'],
} satisfies Record<string, readonly DatePart[]>;

type QelDateTimePickerMode = keyof typeof wheelsOf;

export interface QelDateTimeCombineProps extends DateLimits {
  /** Default: now, with 0 for what no wheel asks for; reported at once. */
  initialDateTime?: Date | null;
  mode?: QelDateTimePickerMode;
  /** Called while the wheels turn, always with a date inside the limits. */
  onDateTimeChanged: (date: Date) => void;
  /** Closes wheels that have opened in a form: the system's back would else close the form, with all that is in it. */
  onBack?: () => void;
}

/**
 * Wheels for a date, alone or with a time. It takes the room that it is given. Wheels that stop on a day that doesn't
 * exist, or beyond a limit, roll to the nearest date that can be chosen.
 */
export function QelDateTimeCombine(props: QelDateTimeCombineProps) {
  const { initialDateTime, mode = 'date', onDateTimeChanged, onBack, ...limits } = props;
  const shown = wheelsOf[mode];
  /** A time without wheels stays as it is, also where a limit moves it. */
  const settle = (parts: DateParts): DateParts => {
    const date = partsOf(dateOf(parts, limits));
    return { ...parts, ...Object.fromEntries(shown.map((part) => [part, date[part]])) };
  };
  const [parts, setParts] = useState(() => settle(partsOf(initialDateTime ?? startOf(mode))));
  const date = dateOf(parts, limits);
  // Two wheels can turn before the next drawing.
  const latest = useRef(parts);
  const stand = (next: DateParts) => {
    latest.current = next;
    setParts(next);
  };
  // The wheels keep the 31st while they pass a shorter month, and settle when they rest.
  const turn = (part: DatePart, to: number) => {
    const before = dateOf(latest.current, limits);
    stand({ ...latest.current, [part]: to });
    const turned = dateOf(latest.current, limits);
    if (turned.getTime() !== before.getTime()) onDateTimeChanged(turned);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only once, for an owner that has no date yet
  useLayoutEffect(() => {
    if (!initialDateTime) onDateTimeChanged(date);
  }, []);

  const box = useRef<HTMLDivElement>(null);
  const close = useLatest(onBack);
  useLayoutEffect(() => interceptBack(box.current, () => (close.current ? close.current() : false)), [close]);

  return (
    <div ref={box} className={style.wheels}>
      {shown.map((part) => {
        const [first, last] = numbersOf(part, parts, limits);
        return (
          <Wheel
            key={`${part} ${first}`}
            unit={units[part]}
            first={first}
            last={last}
            loops={part === 'minute' || part === 'second'}
            value={parts[part]}
            {...rangeOf(part, partsOf(date), limits)}
            onTurn={(to) => turn(part, to)}
            onRest={() => stand(settle(latest.current))}
          />
        );
      })}
    </div>
  );
}

function startOf(mode: QelDateTimePickerMode) {
  const now = new Date();
  if (mode === 'date') now.setHours(0, 0, 0, 0);
  if (mode === 'dateAndMinute') now.setSeconds(0, 0);
  return now;
}
