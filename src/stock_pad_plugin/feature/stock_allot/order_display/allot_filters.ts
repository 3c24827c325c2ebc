import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { StatusFilter, type StatusFilterItem } from '@/common_plugin/widget/choice_popover/status_filter';
import { TimeRangeFilter } from '@/common_plugin/widget/time_range_filter/time_range_filter';
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import { StockAllotStatus } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import { statusListFilter, timeListFilter } from '../../../common/widget/stock_receipt/list/list_filter';
import type { AllotVariant } from '../allot_variants';
import { allotStatus } from './allot_status_text';

const { toDateAndTime } = DateFormatUtils;
const { all, waitCommit, rejected, closed, finished } = StockAllotStatus;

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

const timeFilter = () =>
  timeListFilter(new TimeRangeFilter(), {
    title: '时间筛选',
    params: ({ start, end }) => ({ start_time: toDateAndTime(start), end_time: toDateAndTime(end) }),
  });

/** The filters above a list of transfers. */
export const allotFilters = (variant: StatusVariant) => [timeFilter(), statusFilter(variant)];
