/*
 * Draws one figure of a report and, when it has parts, makes the whole cell a button. A press
 * reports an event chosen by the page type, then hands the parts to `showDetailPopView` with the
 * cell as the anchor. Neither call is waited for, so slow tracking doesn't hold up the pop-up.
 */
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { FitText } from '@/common_plugin/widget/fit_text/fit_text';
import { TipIcon } from '@/common_plugin/widget/tip_icon/tip_icon';
import { usePress } from '@/qelkitplugins_ui';
import type { DayReportChildItem } from './day_report_item';
import { showDetailPopView } from './detail_pop_view';
import style from './handover_child_item.module.css';

export type HandoverDayCountPageType = 'handover' | 'dailyCount';

/**
 * Looked up by `HandoverDayCountPageType`: a new page type needs an entry here too, or
 * `events[pageType]` no longer type-checks.
 */
const events = {
  handover: { eventId: 'HANDOVER_SHOW_DETAIL', eventName: '查看交班明细' },
  dailyCount: { eventId: 'DAY_REPORT_SHOW_DETAIL', eventName: '查看日结明细' },
};

interface Props {
  item: DayReportChildItem;
  pageType: HandoverDayCountPageType;
}

/** One figure of a report. A tap opens what it is made of. */
export function HandoverChildItem({ item, pageType }: Props) {
  // With these defaults, a figure that has `showCount` but no `count` reads 0笔.
  const { title, value, count = 0, showCount = false, itemName = '', details, valueType, tip } = item;
  // An empty breakdown is treated like a missing one, so a press can't open a pop-up without
  // parts.
  const canOpen = !!details?.length;
  const press = usePress(
    canOpen &&
      ((event) => {
        const { eventId, eventName } = events[pageType];
        void EventTracker.trackEvent(eventId, { eventName, eventParam: { item_name: itemName } });
        void showDetailPopView(event.currentTarget, itemName, details, showCount);
      }),
  );
  return (
    <div className={style.cell} {...(canOpen && { role: 'button', tabIndex: 0 })} {...press}>
      <p className={style.title}>
        <span>{title}</span>
        {tip && <TipIcon text={tip} width={270} />}
      </p>
      <p className={style.value} data-type={valueType}>
        <FitText text={value} />
      </p>
      {(showCount || canOpen) && (
        <p className={style.more}>
          {showCount && <span>{count}笔</span>}
          {canOpen && <span className={style.link}>明细</span>}
        </p>
      )}
    </div>
  );
}
