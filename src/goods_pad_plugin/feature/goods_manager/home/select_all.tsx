/*
 * Draws a toggle button whose mark and pressed state both follow isSelectAll. A press dispatches
 * the opposite of what is shown; the mark itself changes only when the caller passes a new value.
 */
import { CheckMark, usePress } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import { GoodsManagerHomeAction } from './goods_manager_home_state';
import style from './select_all.module.css';

interface Props {
  title: string;
  isSelectAll: boolean;
  dispatch: Dispatch;
}

/** Ticks all goods that are there, or takes all ticks away. */
export const SelectAll = ({ title, isSelectAll, dispatch }: Props) => (
  <button
    type="button"
    aria-pressed={isSelectAll}
    className={style.selectAll}
    {...usePress(() => dispatch(GoodsManagerHomeAction.selectAllGoods(!isSelectAll)))}
  >
    <CheckMark value={isSelectAll} />
    {title}
  </button>
);
