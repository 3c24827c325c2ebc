/*
 * Holds the state of the page and turns its two filters into requests for stock movements. The
 * filters in force travel with the loads of `flow`, while `types` in the state keeps the choices
 * for the type popover. The reducer refills those choices once the server has named them.
 */
import { loadsPages } from '@/common_plugin/load';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { StatusFilter, type StatusFilterItem } from '@/common_plugin/widget/choice_popover/status_filter';
import { TimeRangeFilter } from '@/common_plugin/widget/time_range_filter/time_range_filter';
import type { StockFlowBusinessTypeItem } from '@/stock_common_plugin/feature/stock_flow/model/stock_flow_model';
import { StockFlowService } from '@/stock_common_plugin/feature/stock_flow/service/stock_flow_service';
import { text } from '@/toolkit/model';
import { actionTypes, copyWith, pageState, payload, reducerTable } from '@/toolkit/page_store';

interface BusinessTypeFilterItem extends StatusFilterItem {
  code: number | null;
}

/**
 * The null code means no restriction; a request made with it carries an empty list of types.
 */
const allTypes: BusinessTypeFilterItem = { title: '全部类型', code: null };

interface StockFlowFilters {
  readonly time: TimeRangeFilter;
  readonly type: StatusFilter<BusinessTypeFilterItem>;
}

export const flow = loadsPages('flow', {
  ask({ state }: { state: StockFlowState }, { time, type }: StockFlowFilters, page) {
    const { start, end } = time.generateStartToEnd();
    // No selection and the choice of all types both end as null here. A type with code 416 is sent
    // as [416].
    const code = type.selectedFilterItem?.code ?? null;
    return StockFlowService.requestStockFlowList({
      page,
      skuNo: state.skuNo,
      startTime: DateFormatUtils.toDateAndTime(start),
      endTime: DateFormatUtils.toDateAndTime(end),
      businessTypes: code === null ? [] : [code],
    });
  },
  // An order can move a SKU several times, and between the same figures: for each of its lots, or back and forth.
  keyOf: ({ bizBillNo, createdAt, before, after }) => `${bizBillNo} ${createdAt} ${before} ${after}`,
});

export class StockFlowState extends pageState('StockFlowPage', {
  url: text,
  name: text,
  specifications: text,
  skuNo: text,
}) {
  /**
   * The selected item is the same object as the one offered, so the first load asks for all types.
   */
  flow = flow.initial({
    time: new TimeRangeFilter(),
    type: new StatusFilter({ filterItems: [allTypes], selectedFilterItem: allTypes }),
  });
  types: readonly BusinessTypeFilterItem[] = [allTypes];
}

export const StockFlowAction = actionTypes('StockFlowAction', {
  updateBusinessTypeList: payload<readonly StockFlowBusinessTypeItem[]>(),
});

export const stockFlowReducers = reducerTable<StockFlowState>().on(
  StockFlowAction.updateBusinessTypeList,
  (state, types) => {
    const items = types.map(({ name, businessDetailType }) => ({
      title: name ?? '',
      code: businessDetailType,
    }));
    // The answer replaces the whole list, so the entry for all types is put in front again: two
    // types from the server make three choices. The filter of the running load is left alone; the
    // view hands it the new choices.
    return copyWith(state, { types: [allTypes, ...items] });
  },
);
