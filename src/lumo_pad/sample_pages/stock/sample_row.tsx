import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import style from './stock_page.module.css';

interface Props {
  title: string;
  /** What the piece has handed back. */
  value?: string | null;
  onTap: (row: Element) => void;
}

/** A row that opens a piece, and shows what has come back. */
export const SampleRow = ({ title, value, onTap }: Props) => (
  <button type="button" className={style.row} {...usePress((event) => onTap(event.currentTarget))}>
    {title}
    <span>{value ?? '请选择'}</span>
    <KQIcon icon={KQIcons.right} size={16} />
  </button>
);
