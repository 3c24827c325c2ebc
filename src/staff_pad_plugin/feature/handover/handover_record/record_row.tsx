/*
 * Draws one shift record as a button with its total, its clerk and its days. Three helpers turn
 * the raw fields into text, and each has its own answer for what is not there: a dash for the
 * total, 更新中 for the others.
 */
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { usePress } from '@/qelkitplugins_ui';
import type { HandoverRecordListModel } from '@/staff_common_plugin/feature/handover/model/handover_record_model';
import { parseInteger } from '@/toolkit/model';
import style from './record_row.module.css';

interface Props {
  record: HandoverRecordListModel;
  isSelected: boolean;
  onSelect: () => void;
}

/**
 * An unselected row passes undefined for `aria-current`, which leaves the attribute out.
 */
export const RecordRow = ({ record, isSelected, onSelect }: Props) => (
  <button type="button" className={style.row} aria-current={isSelected || undefined} {...usePress(onSelect)}>
    <strong>{totalOf(record)}</strong>
    <span>总收款金额</span>
    <span className={style.clerk}>{staffOf(record)}</span>
    <span className={style.days}>{daysOf(record)}</span>
  </button>
);

const UNKNOWN = '更新中';

/**
 * The total comes in fen and is shown in yuan. Just null gives the dash; a total of 0 is still an
 * amount.
 */
function totalOf({ totalSalePrice }: HandoverRecordListModel): string {
  const total = parseInteger(totalSalePrice);
  return total === null ? '-' : `￥ ${AmountUtils.toYuanByFen(Number(total))}`;
}

const staffOf = ({ staffRole, staffName }: HandoverRecordListModel) =>
  staffRole === null || staffName === null ? UNKNOWN : `${staffRole}:${staffName}`;

/** The day of the shift; both of them for one over midnight. */
function daysOf({ startWorkTime: start, shiftWorkTime: end }: HandoverRecordListModel): string {
  // An end before the start counts as unknown, while a shift that ends the moment it starts
  // passes.
  if (start === null || end === null || end < start) return UNKNOWN;
  const days = [start, end].map((at) => DateFormatUtils.formatDate(at, 'MM月dd日'));
  // The Set folds equal days into one: within 3 May it gives 05月03日, over midnight 05月03日-05月04日.
  return [...new Set(days)].join('-');
}
