import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import style from './time_range_text_widget.module.css';

interface Props {
  text: string;
  /** Gets the element that its popover opens below. */
  onTap: (button: Element) => void;
  /** In the colour of texts, not of links. */
  isDark?: boolean;
}

/** What a filter has chosen, and the way to choose another: for a `TimeRangeFilter`, and others in its row. */
export const TimeRangeTextWidget = ({ text, onTap, isDark }: Props) => (
  <button
    type="button"
    className={style.text}
    data-dark={isDark || undefined}
    aria-haspopup="dialog"
    {...usePress((event) => onTap(event.currentTarget))}
  >
    <span>{text}</span>
    <KQIcon icon={KQIcons.down} size={14} />
  </button>
);
