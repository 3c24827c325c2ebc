import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { KQIcon, KQIcons, useOneAtATime, usePress } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import { DailyReportAction, type DailyReportState } from './daily_report_state';
import style from './report_date.module.css';

interface Props {
  state: DailyReportState;
  dispatch: Dispatch;
}

/** The date of the report, to choose another; for a business day, from when to when it goes. */
export function ReportDate({ state, dispatch }: Props) {
  const [, choose] = useOneAtATime((chooser: Element) => dispatch(DailyReportAction.selectDate(chooser)));
  const press = usePress(({ currentTarget }) => choose(currentTarget));
  if (state.isDetailReport === false) {
    // Where the report could not be loaded, there is no period either.
    return state.report.error && !state.report.value ? null : <p className={style.date}>{periodOf(state)}</p>;
  }
  const date = state.report.asked;
  return (
    <button type="button" className={style.date} aria-label={`日期 ${date}`} {...press}>
      {date}
      <KQIcon icon={KQIcons.down} size={18} />
    </button>
  );
}

function periodOf({ report: { value } }: DailyReportState) {
  if (!value) return null;
  const time = (at: number | null) => DateFormatUtils.toDateAndTime(at) ?? '-';
  return `${time(value.startTime)} 至 ${time(value.endTime)}`;
}
