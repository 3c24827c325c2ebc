/*
 * Draws a button with a hint icon; pressing it opens a popover with the given text, and the
 * button's own element serves as the anchor.
 */
import { KQIcon, KQIcons, KQPopover, usePress } from '@/qelkitplugins_ui';
import style from './tip_icon.module.css';

/**
 * `width` and `theme` go to the popover unchanged; neither affects the icon.
 */
interface Props {
  text: string;
  width: number;
  theme?: 'dark' | 'light';
}

/** An icon that explains what it stands beside. */
export const TipIcon = ({ text, width, theme }: Props) => (
  <button
    type="button"
    className={style.tip}
    aria-label="说明"
    {...usePress((event) => KQPopover.showTipPopover(event.currentTarget, text, width, theme))}
  >
    <KQIcon icon={KQIcons.hint} size={16} />
  </button>
);
