import { glyphs } from './glyphs';
import style from './icon.module.css';
import type { KQIconCode } from './kq_icons';

interface Props {
  icon: KQIconCode;
  /** Width and height in pixels. Default: 24, in a navigation bar 32. */
  size?: number;
  /** Default: the colour of the text around it. */
  color?: string;
  className?: string;
}

/** One of the kit's icons. It says nothing to a screen reader: name the control that it stands in. */
export function KQIcon({ icon, size, color, className = '' }: Props) {
  const { fill, line, white } = glyphs[icon];
  return (
    <svg
      className={`${style.icon} ${className}`}
      viewBox="0 0 24 24"
      width={size}
      height={size}
      style={{ color }}
      aria-hidden="true"
    >
      {fill && <path d={fill} fill="currentColor" />}
      {line && <path d={line} className={style.line} stroke="currentColor" />}
      {white && <path d={white} className={style.line} stroke="#fff" />}
    </svg>
  );
}
