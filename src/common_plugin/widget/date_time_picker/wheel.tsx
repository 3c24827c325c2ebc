import {
  type CSSProperties,
  type KeyboardEvent,
  type MouseEvent,
  memo,
  useLayoutEffect,
  useRef,
} from 'react';
import { useLatest } from '@/toolkit/use_latest';
import style from './wheel.module.css';
import { ROW_HEIGHT, roundsOf, type WheelNumbers, WheelScroll } from './wheel_scroll';

interface Props extends WheelNumbers {
  /** Stands beside the chosen number, and names the wheel to a screen reader. */
  unit: string;
}

const keys: Record<string, number> = { ArrowUp: 1, ArrowDown: -1, PageUp: 5, PageDown: -5 };

/** Numbers one below the other; the one in the middle is the chosen one. */
export function Wheel(props: Props) {
  const { unit, first, last, value, lowest, highest } = props;
  const area = useRef<HTMLDivElement>(null);
  const scroll = useRef<WheelScroll>(null);
  const latest = useLatest<WheelNumbers>(props);

  useLayoutEffect(() => {
    scroll.current = new WheelScroll(area.current as HTMLElement, latest);
    return () => scroll.current?.dispose();
  }, [latest]);
  useLayoutEffect(() => scroll.current?.follow());

  const press = (event: KeyboardEvent) => {
    const steps = keys[event.key];
    if (!steps) return;
    event.preventDefault();
    scroll.current?.turnBy(steps);
  };
  const tap = ({ currentTarget, clientY }: MouseEvent) => {
    const { top, height } = currentTarget.getBoundingClientRect();
    scroll.current?.turnBy(Math.round((clientY - top - height / 2) / ROW_HEIGHT));
  };
  return (
    <div
      className={style.wheel}
      style={{ '--row': `${ROW_HEIGHT}px`, '--digits': String(last).length } as CSSProperties}
    >
      <div
        ref={area}
        className={style.area}
        role="spinbutton"
        aria-label={unit}
        aria-valuenow={value}
        aria-valuemin={lowest}
        aria-valuemax={highest}
        aria-valuetext={value + unit}
        tabIndex={0}
        onKeyDown={press}
        onClick={tap}
      >
        <Numbers first={first} last={last} rounds={roundsOf(props)} lowest={lowest} highest={highest} />
      </div>
      <span className={style.unit} aria-hidden="true">
        {unit}
      </span>
    </div>
  );
}

type NumbersProps = Pick<WheelNumbers, 'first' | 'last' | 'lowest' | 'highest'> & { rounds: number };

/** Drawn anew only when other numbers can be chosen, not while the wheel turns. */
const Numbers = memo(({ first, last, rounds, lowest, highest }: NumbersProps) =>
  Array.from({ length: (last - first + 1) * rounds }, (_, row) => {
    const number = first + (row % (last - first + 1));
    return (
      // biome-ignore lint/suspicious/noArrayIndexKey: a number never changes its row
      <div key={row} className={style.number} data-off={number < lowest || number > highest || undefined}>
        {number}
      </div>
    );
  }),
);
