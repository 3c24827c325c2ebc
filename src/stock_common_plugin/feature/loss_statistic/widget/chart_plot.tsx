/*
 * Draws the days of a loss chart as a line with one button per day, in a strip that scrolls
 * sideways. Rates below 0 are drawn at 0, and both the line and the buttons measure heights
 * against the same top rate, so they stay aligned. The choice is kept by the parent: a press
 * reports a day, and scrolling reports null.
 */
import { type CSSProperties, useId, useLayoutEffect, useRef } from 'preact/compat';
import { usePress } from '@/qelkitplugins_ui';
import { type ChartDay, drawnRate } from './chart_days';
import style from './chart_plot.module.css';
import { smoothPath } from './smooth_path';

interface Props {
  days: readonly ChartDay[];
  /** The rate at the upper edge. */
  top: number;
  /**
   * Compared by identity, so it must be one of the objects in the days given here, not a copy.
   */
  chosen: ChartDay | null;
  onChoose: (day: ChartDay | null) => void;
}

const IN_VIEW = 14;

/** The line and its days. It opens on the last ones. */
export function ChartPlot({ days, top, chosen, onChoose }: Props) {
  const scroller = useRef<HTMLDivElement>(null);
  // Runs once, before the first paint, so the strip never shows its early days first. Other days
  // move it to the end again only if the parent mounts a new plot.
  useLayoutEffect(() => scroller.current?.scrollTo({ left: scroller.current.scrollWidth }), []);
  // Fourteen days span 13 gaps, which fill the width once; 27 days have 26 gaps and need 200%.
  // Fewer days still fill the whole width.
  const screens = Math.max(1, (days.length - 1) / (IN_VIEW - 1));
  return (
    <div ref={scroller} className={style.scroller} onScroll={() => onChoose(null)}>
      <div className={style.days} style={{ width: `${screens * 100}%` }}>
        {days.length > 1 && <Line heights={days.map((day) => top - drawnRate(day))} top={top} />}
        {days.map((day, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a report may name a day twice
          <Day key={index} day={day} top={top} isChosen={day === chosen} onChoose={onChoose} />
        ))}
      </div>
    </div>
  );
}

/** Up to five days are joined by straight lines. `heights` are counted from the upper edge, as SVG does. */
function Line({ heights, top }: { heights: readonly number[]; top: number }) {
  // Ids are shared by the whole page, so two charts with a fixed gradient id would clash.
  const gradient = useId();
  const isSmooth = heights.length > 5;
  const line = isSmooth
    ? smoothPath(heights)
    : `M${heights.map((height, index) => `${index} ${height}`).join('L')}`;
  const last = heights.length - 1;
  return (
    <svg viewBox={`0 0 ${last} ${top}`} preserveAspectRatio="none" aria-hidden="true">
      <linearGradient id={gradient} x1="0" y1="0" x2="0" y2="1">
        <stop offset="0" stopColor="currentColor" stopOpacity="0.15" />
        <stop offset="1" stopColor="currentColor" stopOpacity="0" />
      </linearGradient>
      <path d={`${line}L${last} ${top}L0 ${top}Z`} fill={`url(#${gradient})`} />
      <path
        d={line}
        fill="none"
        stroke="currentColor"
        strokeWidth={isSmooth ? 2 : 1}
        vectorEffect="non-scaling-stroke"
      />
    </svg>
  );
}

interface DayProps {
  day: ChartDay;
  top: number;
  isChosen: boolean;
  onChoose: (day: ChartDay) => void;
}

/**
 * The height is a share of the top rate, which must therefore be above 0. The label keeps the rate
 * as reported, even one below 0.
 */
const Day = ({ day, top, isChosen, onChoose }: DayProps) => (
  <button
    type="button"
    className={style.day}
    style={{ '--height': drawnRate(day) / top } as CSSProperties}
    aria-label={`${day.date} ${day.rate}%`}
    aria-pressed={isChosen}
    {...usePress(() => onChoose(day))}
  >
    <span>{day.date}</span>
  </button>
);
