import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { StatusFilter, type StatusFilterItem } from '@/common_plugin/widget/choice_popover/status_filter';
import { TimeRangeFilter } from '@/common_plugin/widget/time_range_filter/time_range_filter';
import { StockCheckStatus } from '@/stock_common_plugin/feature/stock_check/model/check_enum';
import type { CheckOrderFilter } from '@/stock_common_plugin/feature/stock_check/model/check_order';
import { statusListFilter, timeListFilter } from '../../common/widget/stock_receipt/list/list_filter';

const { all, offline, waiting, checking, finished, canceled, draft, committed, other } = StockCheckStatus;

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

export const statusText = (status: StockCheckStatus | null) => texts[status ?? all];

/** Saved, and not finished: it can still be changed or voided. */
export const isOpen = (status: StockCheckStatus | null) => status === draft || status === checking;

/** Nothing more happens to it. */
export const isOver = (status: StockCheckStatus | null) =>
  ![null, all, checking, draft, committed].includes(status);

interface StockCheckStatusFilterItem extends StatusFilterItem {
  status: StockCheckStatus;
}

/** The server has two numbers for what reads "盘点中". */
function numbersOf(status: StockCheckStatus): CheckOrderFilter {
  if (status === all) return {};
  return { taskStatus: JSON.stringify(isOpen(status) ? [checking, draft] : [status]) };
}

export function stockCheckStatusFilter() {
  const filterItems = [all, checking, finished, canceled].map(
    (status): StockCheckStatusFilterItem => ({ status, title: statusText(status) }),
  );
  return statusListFilter(new StatusFilter({ filterItems, selectedFilterItem: filterItems[0] }), {
    titleOf: ({ status, title }) => (status === all ? '全部状态' : title),
    params: ({ status }) => numbersOf(status),
  });
}

const textOf = (date: Date | null) => date && DateFormatUtils.toDateAndTime(date);

export const stockCheckTimeFilter = () =>
  timeListFilter(new TimeRangeFilter(), {
    title: '时间筛选',
    params: ({ start, end }): CheckOrderFilter => ({ startTime: textOf(start), endTime: textOf(end) }),
  });
