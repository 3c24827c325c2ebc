/*
 * Gives the order list its filters, a processing time range and a status, with the statuses
 * offered in the order of the array.
 */
import { TimeRangeFilter } from '@/common_plugin/widget/time_range_filter/time_range_filter';
import {
  ManufactureOrderStatus,
  ManufactureOrderStatusText,
} from '@/stock_common_plugin/feature/manufacture/model/manufacture_enum';
import { orderStatusFilter, timeListFilter } from '../../../common/widget/stock_receipt/list/list_filter';

const { all, waiting, processing, partFinished, exception, finished, closed } = ManufactureOrderStatus;

const statuses = [all, waiting, processing, partFinished, exception, finished, closed];

/**
 * A function and not a constant, so that each call gets a TimeRangeFilter of its own.
 */
export const manufactureFilters = () => [
  timeListFilter(new TimeRangeFilter(), {
    title: '加工时间',
    params: (planStartTime, planEndTime) => ({ planStartTime, planEndTime }),
  }),
  orderStatusFilter(statuses, (status) => ManufactureOrderStatusText[status]),
];
