/*
 * Draws the bars around a list of orders: the notice and the filters above it and the button
 * below. None of them keeps state; a press becomes an action for the page's `dispatch` or a call
 * of the handler that was passed in. A pressed filter sends its own element along, so that the
 * choices can open below it.
 */
import { KQButton, KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../../definition/order_display_action';
import { OrderListAction } from '../display_main/order_display_state';
import style from './list_bars.module.css';
import type { ListFilter } from './list_filter';

interface NoticeProps {
  text: string;
  dispatch: Dispatch;
}

/** What needs somebody's attention, with the way there. */
export const ListNotice = ({ text, dispatch }: NoticeProps) => (
  <div className={style.notice} role="status">
    <span className={style.text}>{text}</span>
    <KQButton
      title="查看详情"
      type="text"
      size="small"
      onPressed={() => dispatch(OrderDisplayAction.onNoticeTap())}
    />
    <button
      type="button"
      aria-label="关闭"
      className={style.close}
      {...usePress(() => dispatch(OrderListAction.notice(null)))}
    >
      <KQIcon icon={KQIcons.close} size={16} />
    </button>
  </div>
);

interface FilterBarProps {
  filters: readonly ListFilter[];
  dispatch: Dispatch;
}

/**
 * The filter object itself goes into the action. A choice yields another `ListFilter`, so an entry
 * gets its new title only when `filters` is passed in anew.
 */
export const FilterBar = ({ filters, dispatch }: FilterBarProps) => (
  <div className={style.filters}>
    {filters.map((filter, at) => (
      <FilterBarItem
        // biome-ignore lint/suspicious/noArrayIndexKey: a filter keeps its place, whatever is chosen in it.
        key={at}
        title={filter.title}
        onPressed={(entry) => dispatch(OrderListAction.filter({ filter, entry }))}
      />
    ))}
  </div>
);

/**
 * `currentTarget` is the whole button even when the press lands on the title or the icon, so the
 * popup is placed by the entry and not by a part of it.
 */
const FilterBarItem = ({ title, onPressed }: { title: string; onPressed: (entry: Element) => unknown }) => (
  <button
    type="button"
    className={style.filter}
    aria-haspopup="dialog"
    {...usePress((event) => onPressed(event.currentTarget))}
  >
    <span className={style.chosen}>{title}</span>
    <KQIcon icon={KQIcons.down} size={14} />
  </button>
);

interface BottomBarProps {
  title: string;
  enabled: boolean;
  onPressed: () => unknown;
}

export const ListBottomBar = ({ title, enabled, onPressed }: BottomBarProps) => (
  <div className={style.bottom}>
    <KQButton
      title={title}
      size="large"
      type="fill"
      expanded
      state={enabled ? 'normal' : 'disable'}
      onPressed={onPressed}
    />
  </div>
);
