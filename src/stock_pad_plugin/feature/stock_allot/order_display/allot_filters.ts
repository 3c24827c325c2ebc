/*
 * Builds the two filters above a list of transfers, a time range and a status, and turns each
 * choice into query fields of the list request. The statuses on offer depend on the variant.
 */
import { TimeRangeFilter } from '@/common_plugin/widget/time_range_filter/time_range_filter';
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import { StockAllotStatus } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import { orderStatusFilter, timeListFilter } from '../../../common/widget/stock_receipt/list/list_filter';
import type { AllotVariant } from '../allot_variants';
import { allotStatus } from './allot_status_text';

const { all, waitCommit, rejected, closed, finished } = StockAllotStatus;

type StatusVariant = Pick<AllotVariant, 'way' | 'statuses'>;

const choicesFor = ({ way, statuses }: StatusVariant) => {
  // A variant whose `way` is null can always filter by rejected; one with a `way` only while
  // `isNewSupplyChain` is false. Otherwise the choice runs all, waitCommit, the variant's own
  // statuses, finished, closed.
  const isRejectable = way === null || !StockPermUtils.isNewSupplyChain;
  return [all, waitCommit, ...statuses, finished, ...(isRejectable ? [rejected] : []), closed];
};

/** The filters above a list of transfers. */
export const allotFilters = (variant: StatusVariant) => [
  timeListFilter(new TimeRangeFilter(), {
    title: '时间筛选',
    params: (start_time, end_time) => ({ start_time, end_time }),
  }),
  orderStatusFilter(
    choicesFor(variant),
    (status) => allotStatus(status).text,
    (order_status) => ({ order_status }),
  ),
];
