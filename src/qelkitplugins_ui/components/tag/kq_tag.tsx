import type { CSSProperties } from 'preact/compat';
import style from './tag.module.css';

export type KQTagType = 'small' | 'large';

interface Props {
  text: string;
  type: KQTagType;
  selected?: boolean;
  /** A CSS border in place of the tag's own. */
  border?: string;
  /** Replaces the tag's own text style altogether. */
  textStyle?: CSSProperties;
  backgroundColor?: string;
}

/** A small filled label. It takes no taps: whatever stands around it does. */
export const KQTag = ({ text, type, selected, border, textStyle, backgroundColor }: Props) => (
  <span
    className={style.tag}
    style={{ border, backgroundColor }}
    data-type={type}
    data-selected={selected || undefined}
  >
    <span className={textStyle ? style.cut : `${style.cut} ${style.text}`} style={textStyle}>
      {text}
    </span>
  </span>
);
