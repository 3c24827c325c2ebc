import { type CSSProperties, type ReactNode, useLayoutEffect, useRef } from 'preact/compat';
import type { Anchor } from '@/toolkit/page_container';
import { type PlaceNearOptions, usePlaceNear } from '../../common/place_near';
import { takeFocus } from '../../common/take_focus';
import style from './bubble.module.css';

interface Props {
  anchor: Anchor;
  /** Its `gap` is what stays free between the anchor and the arrow's tip. */
  place: Omit<PlaceNearOptions, 'arrow'>;
  arrow?: { width?: number; height?: number; step?: number };
  color: string;
  radius?: number;
  shadow: string;
  /** Size of the bubble, without its arrow. */
  size?: Pick<CSSProperties, 'width' | 'height' | 'minWidth' | 'minHeight'>;
  children: ReactNode;
}

/** A box beside its anchor with an arrow that points at it, inside a modal layer. */
export function Bubble(props: Props) {
  const { anchor, place, color, radius = 4, shadow, size, children } = props;
  const { width = 24, height = 12, step } = props.arrow ?? {};
  const box = useRef<HTMLDivElement>(null);
  const boxShadow = color === 'transparent' ? undefined : shadow;
  const gap = (place.gap ?? 0) + height;
  useLayoutEffect(() => takeFocus(box.current, anchor), [anchor]);
  usePlaceNear(anchor, box, { ...place, gap, arrow: { width, corner: radius, step } });
  return (
    <div
      ref={box}
      className={style.bubble}
      style={{ ...size, color }}
      role="dialog"
      aria-modal="true"
      tabIndex={-1}
    >
      <svg
        className={style.arrow}
        style={{ width, height, marginTop: -height, marginLeft: -width / 2 }}
        viewBox="0 0 24 12"
        preserveAspectRatio="none"
        aria-hidden="true"
      >
        <path d="M0 12L11 .5Q12 0 13 .5L24 12z" fill="currentColor" />
      </svg>
      <div className={style.content} style={{ borderRadius: radius, background: color, boxShadow }}>
        {children}
      </div>
    </div>
  );
}
