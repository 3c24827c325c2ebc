/*
 * Draws the bar below an order from its state: the sum, which shows in full in a popover when
 * pressed, and buttons that dispatch their actions.
 */
import { KQButton, KQPopover, usePress } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import style from './bottom_bar.module.css';
import type { BottomBarState } from './bottom_bar_state';

interface Props extends BottomBarState {
  dispatch: Dispatch;
}

/**
 * The buttons come from right to left, so a copy is reversed: commit, draft is drawn as draft,
 * commit. Their action types are the keys and must differ.
 */
export const BottomBar = ({ desc, noticeDesc, buttons, dispatch }: Props) => (
  <footer className={style.bar}>
    <button
      type="button"
      className={style.text}
      data-notice={!!noticeDesc || undefined}
      {...usePress(({ currentTarget }) => KQPopover.showTipPopover(currentTarget, desc, 400))}
    >
      {desc}
      {noticeDesc && <small>{noticeDesc}</small>}
    </button>
    {[...buttons].reverse().map(({ title, action, style: look }) => (
      <div key={action.type.name} className={style.button}>
        <KQButton
          title={title}
          size="large"
          type={look === 'major' ? 'fill' : 'ghost'}
          expanded
          onPressed={() => dispatch(action)}
        />
      </div>
    ))}
  </footer>
);
