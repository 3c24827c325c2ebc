/*
 * Draws a ring as two half circles in an SVG, so that each half can have its own stroke. The size
 * settles the geometry, while `tones` picks the strokes.
 */
import style from './indicator.module.css';

export type KQIndicatorType = 'dark' | 'light';
export type KQIndicatorSize = 'small' | 'large';

interface Props {
  type: KQIndicatorType;
  size: KQIndicatorSize;
  /** The ring's colour; only for a small light one. */
  color?: string;
}

const pixels = { small: 18, large: 26 };

/** The spinning ring that shows that something is going on. */
export function KQIndicator({ type, size, color }: Props) {
  const side = pixels[size];
  // Keeps the line's centre 2 pixels from each edge, so a stroke up to 4 wide isn't cut: side 18
  // gives radius 7, from x = 2 to 16.
  const radius = (side - 4) / 2;
  // The arc runs clockwise: left to right makes the upper half, right to left the lower.
  const halfRing = (from: number, to: number) =>
    `M${from} ${side / 2}A${radius} ${radius} 0 0 1 ${to} ${side / 2}`;
  const [upper, lower] = tones(type, size, color);
  return (
    <svg
      className={style.indicator}
      viewBox={`0 0 ${side} ${side}`}
      width={side}
      height={side}
      aria-hidden="true"
    >
      <path d={halfRing(2, side - 2)} {...upper} />
      <path d={halfRing(side - 2, 2)} {...lower} />
    </svg>
  );
}

function tones(type: KQIndicatorType, size: KQIndicatorSize, color?: string) {
  // The order decides: a large ring ignores type and colour, a dark one ignores colour.
  if (size === 'large') return [{ stroke: '#999' }, { stroke: '#fff' }];
  if (type === 'dark') return [{ stroke: '#000', strokeOpacity: 0.3 }, { stroke: '#fff' }];
  if (color) return [{ stroke: color, strokeOpacity: 0.3 }, { stroke: color }];
  return [{ stroke: '#ccc' }, { stroke: '#f7f7f7' }];
}
