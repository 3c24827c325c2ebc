import { CheckMark, usePress } from '@/qelkitplugins_ui';
import style from './code_tile.module.css';

interface Props {
  code: string;
  /** A second line. */
  content?: string | null;
  isSelected: boolean;
  onPressed: () => void;
}

/** A lot or a serial number to tick. */
export const CodeTile = ({ code, content, isSelected, onPressed }: Props) => (
  <button type="button" className={style.tile} aria-pressed={isSelected} {...usePress(onPressed)}>
    <CheckMark value={isSelected} />
    <span>
      <b>{code}</b>
      {content && <small>{content}</small>}
    </span>
  </button>
);
