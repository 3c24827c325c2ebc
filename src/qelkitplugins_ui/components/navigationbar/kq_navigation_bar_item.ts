import { type KQIconCode, KQIcons } from '../icon/kq_icons';

export interface KQNavigationBarItem {
  /** Shown when there is no icon; else it names the icon for a screen reader. */
  text?: string;
  icon?: KQIconCode;
  /** Stands beside the icon. */
  label?: string;
  /** An item without an action is shown, and does nothing; so is one whose action has returned an open promise. */
  onPressed?: () => unknown;
}

/** The back arrow of a page with a way back of its own, as one that asks first. The system's back does the same. */
export const goBackItem = (onPressed: () => void, label?: string): KQNavigationBarItem => ({
  text: label ?? '返回',
  icon: KQIcons.back,
  label,
  onPressed,
});
