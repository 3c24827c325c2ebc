import { KQIcon, KQIcons, KQPopover, usePress } from '@/qelkitplugins_ui';
import style from './tip_icon.module.css';

/** An icon that explains what it stands beside. */
export const TipIcon = ({ text, width }: { text: string; width: number }) => (
  <button
    type="button"
    className={style.tip}
    aria-label="说明"
    {...usePress((event) => KQPopover.showTipPopover(event.currentTarget, text, width))}
  >
    <KQIcon icon={KQIcons.hint} size={16} />
  </button>
);
