import { usePress } from '@/qelkitplugins_ui';
import style from './cells.module.css';

interface Props {
  title: string;
  /** Gets the link itself, to open something beside it. */
  onPressed?: (link: Element) => unknown;
}

/** A text that does something when it is tapped: an entry of a line's menu, say. */
export const ItemMoreAction = ({ title, onPressed }: Props) => (
  <button
    type="button"
    className={style.action}
    {...usePress(onPressed && (({ currentTarget }) => onPressed(currentTarget)))}
  >
    {title}
  </button>
);
