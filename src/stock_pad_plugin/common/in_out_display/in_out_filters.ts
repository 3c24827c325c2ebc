import { StatusFilter, type StatusFilterSubItem } from '@/common_plugin/widget/choice_popover/status_filter';
import {
  TimeRangeFilter,
  TimeRangeFilterMode,
} from '@/common_plugin/widget/time_range_filter/time_range_filter';
import { KQLoading } from '@/qelkitplugins_ui';
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import { CustomType } from '@/stock_common_plugin/feature/inout/model/custom_type';
import { InOutOrderStatus } from '@/stock_common_plugin/feature/inout/model/in_out_order_status';
import { CustomTypeService } from '@/stock_common_plugin/feature/inout/service/custom_type_service';
import { copyWith } from '@/toolkit/page_store';
import {
  orderStatusFilter,
  statusListFilter,
  timeListFilter,
} from '../widget/stock_receipt/list/list_filter';
import type { InOutDisplayShop } from './in_out_display';
import { statusParams, statusText } from './in_out_texts';

/** `mode` is the period until the clerk chooses another one. */
export const timeFilter = (isStockIn: boolean, mode: TimeRangeFilterMode = TimeRangeFilterMode.last7Days) =>
  timeListFilter(new TimeRangeFilter({ mode }), {
    title: isStockIn ? '入库时间' : '出库时间',
    params: (start, end) => ({ start_time: start ?? undefined, end_time: end ?? undefined }),
  });

/** For lists whose requests take times by these names. */
export const periodFilter = (title: string) =>
  timeListFilter(new TimeRangeFilter(), {
    title,
    params: (start, end) => ({ startTime: start ?? undefined, endTime: end ?? undefined }),
  });

const { all, preSubmit, preReview, inOut0, rejected, discard } = InOutOrderStatus;
export const allStatuses = [all, preSubmit, preReview, inOut0, rejected, discard];

/** The new supply chain has no review. */
export const reviewedStatuses = () =>
  StockPermUtils.isNewSupplyChain ? [all, preSubmit, inOut0, discard] : allStatuses;

interface StatusOptions {
  /** The word for orders that have moved their goods. */
  done?: string;
  /** How the list asks for a status. */
  params?(status: InOutOrderStatus): object;
}

export const statusFilter = (
  statuses: readonly InOutOrderStatus[],
  isStockIn: boolean,
  { done, params = statusParams }: StatusOptions = {},
) => orderStatusFilter(statuses, (status) => statusText(status, { isStockIn, done }), params);

/** The reason that the page above has chosen. */
export const chosenReason = ({ args: { customType } }: InOutDisplayShop) =>
  customType ? CustomType.fromJson(customType) : null;

const allReasons: StatusFilterSubItem = { title: '全部原因', id: -1 };

export const reasonItem = ({ name, id }: CustomType): StatusFilterSubItem => ({
  title: name ?? '',
  id: id ?? -1,
});

/** The reasons of the shop's own, asked for when the filter first opens. `chosen` is what the page opens with. */
export const reasonFilter = (businessType: number, chosen: CustomType | null = null) =>
  statusListFilter(
    new StatusFilter<StatusFilterSubItem>({ selectedFilterItem: chosen ? reasonItem(chosen) : allReasons }),
    {
      // Ids from 0 on are reasons.
      params: ({ id }) => (id < 0 ? {} : { custom_type: id }),
      async load(filter, entry) {
        const reasons = await KQLoading.reading(entry, () => CustomTypeService.customTypeQuery(businessType));
        return reasons && copyWith(filter, { filterItems: [allReasons, ...reasons.map(reasonItem)] });
      },
    },
  );
