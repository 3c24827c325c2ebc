/*
 * Holds what the status of a check means to the pages: its text, whether it is still open or over,
 * and the filters of the list. Two statuses read "盘点中", and numbersOf lets the single choice in
 * the filter find both.
 */
import { TimeRangeFilter } from '@/common_plugin/widget/time_range_filter/time_range_filter';
import { StockCheckStatus } from '@/stock_common_plugin/feature/stock_check/model/check_enum';
import type { CheckOrderFilter } from '@/stock_common_plugin/feature/stock_check/model/check_order';
import { orderStatusFilter, timeListFilter } from '../../common/widget/stock_receipt/list/list_filter';

const { all, offline, waiting, checking, finished, canceled, draft, committed, other } = StockCheckStatus;

/**
 * The Record type makes a status without a text a type error.
 */
const texts: Record<StockCheckStatus, string> = {
  [all]: '全部',
  [offline]: '离线单',
  [waiting]: '待盘点',
  [checking]: '盘点中',
  [finished]: '已完成',
  [canceled]: '已作废',
  [draft]: '盘点中',
  [committed]: '已提交',
  [other]: '未知',
};

/**
 * A missing status reads like all, "全部".
 */
export const statusText = (status: StockCheckStatus | null) => texts[status ?? all];

/** Saved, and not finished: it can still be changed or voided. */
export const isOpen = (status: StockCheckStatus | null) => status === draft || status === checking;

/** Nothing more happens to it. */
export const isOver = (status: StockCheckStatus | null) =>
  ![null, all, checking, draft, committed].includes(status);

/** The server has two numbers for what reads "盘点中". */
function numbersOf(status: StockCheckStatus): CheckOrderFilter {
  // "全部" sends no taskStatus at all. Otherwise it is a list written as JSON text: checking gives
  // both open numbers, finished a list of one.
  if (status === all) return {};
  return { taskStatus: JSON.stringify(isOpen(status) ? [checking, draft] : [status]) };
}

/**
 * draft is not offered, since it would be a second "盘点中" with the same result.
 */
export const stockCheckStatusFilter = () =>
  orderStatusFilter([all, checking, finished, canceled], statusText, numbersOf);

/**
 * Each call makes a new TimeRangeFilter, so two lists do not share a chosen range.
 */
export const stockCheckTimeFilter = () =>
  timeListFilter(new TimeRangeFilter(), {
    title: '时间筛选',
    params: (startTime, endTime): CheckOrderFilter => ({ startTime, endTime }),
  });
