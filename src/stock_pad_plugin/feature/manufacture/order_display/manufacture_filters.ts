import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { StatusFilter, type StatusFilterItem } from '@/common_plugin/widget/choice_popover/status_filter';
import { TimeRangeFilter } from '@/common_plugin/widget/time_range_filter/time_range_filter';
import {
  ManufactureOrderStatus,
  ManufactureOrderStatusText,
} from '@/stock_common_plugin/feature/manufacture/model/manufacture_enum';
import { statusListFilter, timeListFilter } from '../../../common/widget/stock_receipt/list/list_filter';

const { all, waiting, processing, partFinished, exception, finished, closed } = ManufactureOrderStatus;

const textOf = (date: Date | null) => date && DateFormatUtils.toDateAndTime(date);

const timeFilter = () =>
  timeListFilter(new TimeRangeFilter(), {
    title: '加工时间',
    params: ({ start, end }) => ({ planStartTime: textOf(start), planEndTime: textOf(end) }),
  });

interface ManufactureOrderStatusFilterItem extends StatusFilterItem {
  status: ManufactureOrderStatus;
}

function statusFilter() {
  const items = [all, waiting, processing, partFinished, exception, finished, closed].map(
    (status): ManufactureOrderStatusFilterItem => ({ status, title: ManufactureOrderStatusText[status] }),
  );
  return statusListFilter(new StatusFilter({ filterItems: items, selectedFilterItem: items[0] }), {
    titleOf: ({ status, title }) => (status === all ? '全部状态' : title),
    params: ({ status }) => ({ status }),
  });
}

export const manufactureFilters = () => [timeFilter(), statusFilter()];
