import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { StatusFilter, type StatusFilterItem } from '@/common_plugin/widget/choice_popover/status_filter';
import { TimeRangeFilter } from '@/common_plugin/widget/time_range_filter/time_range_filter';
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import { StockAllotStatus } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import { statusListFilter, timeListFilter } from '../../../common/widget/stock_receipt/list/list_filter';
import type { PageItemStatus } from '../../../common/widget/stock_receipt/list/page_item';
import type { AllotVariant } from '../allot_variants';

const {
  all,
  waitCommit,
  checkPending,
  outPending,
  inPending,
  rejected,
  closed,
  finished,
  processingIn,
  processingOut,
} = StockAllotStatus;

const texts: Partial<Record<StockAllotStatus, string>> = {
  [all]: '全部',
  [waitCommit]: '待提交',
  [checkPending]: '待审核',
  [outPending]: '待调出',
  [inPending]: '待调入',
  [finished]: '已完成',
  [rejected]: '已驳回',
  [closed]: '已作废',
  [processingOut]: '处理中',
  [processingIn]: '处理中',
};
const over: readonly StockAllotStatus[] = [closed, finished, processingIn, processingOut];

export const allotStatus = (status: StockAllotStatus | null): PageItemStatus => ({
  text: texts[status ?? all] ?? '',
  style: over.includes(status ?? all) ? 'finish' : 'normal',
});

type StatusVariant = Pick<AllotVariant, 'way' | 'statuses'>;

interface StockAllotStatusFilterItem extends StatusFilterItem {
  status: StockAllotStatus;
}

const choicesFor = ({ way, statuses }: StatusVariant) => {
  const isRejectable = way === null || !StockPermUtils.isNewSupplyChain;
  return [all, waitCommit, ...statuses, finished, ...(isRejectable ? [rejected] : []), closed];
};

const statusFilter = (variant: StatusVariant) => {
  const items = choicesFor(variant).map(
    (status): StockAllotStatusFilterItem => ({ status, title: allotStatus(status).text }),
  );
  return statusListFilter(new StatusFilter({ filterItems: items, selectedFilterItem: items[0] }), {
    titleOf: ({ status, title }) => (status === all ? '全部状态' : title),
    params: ({ status }) => ({ order_status: status }),
  });
};

const timeText = (date: Date | null) => DateFormatUtils.toDateAndTime(date);

const timeFilter = () =>
  timeListFilter(new TimeRangeFilter(), {
    title: '时间筛选',
    params: ({ start, end }) => ({ start_time: timeText(start), end_time: timeText(end) }),
  });

export const allotFilters = (variant: StatusVariant) => [timeFilter(), statusFilter(variant)];
