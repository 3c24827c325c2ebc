import {
  type CSSProperties,
  type KeyboardEvent,
  type MouseEvent,
  memo,
  useLayoutEffect,
  useRef,
  useState,
} from 'preact/compat';
import { useLatest } from '@/toolkit/use_latest';
import style from './wheel.module.css';
import { numberAt, ROW_HEIGHT, type WheelNumbers, WheelScroll } from './wheel_scroll';

interface Props extends Omit<WheelNumbers, 'top' | 'bottom' | 'onRest'> {
  /** Stands beside the chosen number, and names the wheel to a screen reader. */
  unit: string;
  onRest: () => void;
}

/** How many numbers a wheel draws above and below the one on which it rests; a fling ends there. */
const REACH = 30;

const keys: Record<string, number> = { ArrowUp: 1, ArrowDown: -1, PageUp: 5, PageDown: -5 };

/** Numbers one below the other; the one in the middle is the chosen one. */
export function Wheel(props: Props) {
  const { unit, first, last, loops, value, lowest, highest } = props;
  const [middle, setMiddle] = useState(value);
  const top = loops ? middle - REACH : Math.max(first, middle - REACH);
  const bottom = loops ? middle + REACH : Math.min(last, middle + REACH);
  const area = useRef<HTMLDivElement>(null);
  const scroll = useRef<WheelScroll>(null);
  const latest = useLatest<WheelNumbers>({
    ...props,
    top,
    bottom,
    onRest: (rested) => {
      setMiddle(rested);
      props.onRest();
    },
  });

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
        <Numbers {...{ first, last, top, bottom, lowest, highest }} />
      </div>
      <span className={style.unit} aria-hidden="true">
        {unit}
      </span>
    </div>
  );
}

type NumbersProps = Pick<WheelNumbers, 'first' | 'last' | 'top' | 'bottom' | 'lowest' | 'highest'>;

/** Drawn anew only when other numbers can be chosen, not while the wheel turns. */
const Numbers = memo(({ first, last, top, bottom, lowest, highest }: NumbersProps) => {
  const counts = Array.from({ length: bottom - top + 1 }, (_, row) => top + row);
  return counts.map((count) => {
    const number = numberAt({ first, last }, count);
    return (
      <div key={count} className={style.number} data-off={number < lowest || number > highest || undefined}>
        {number}
      </div>
    );
  });
});
