/*
 * Holds the state of the loss statistics: the report with the criteria it was asked for, and the
 * choices for two filters. The loader gives the service a check of whether the page is still
 * mounted, so that a long wait for figures can end with the page.
 */
import { loads } from '@/common_plugin/load';
import type { QelItemFilterData } from '@/stock_common_plugin/common/widget/qel_item_filter';
import { DatePeriod } from '@/stock_common_plugin/common/widget/qel_period_picker/date_period';
import { LossStatisticSearchSubmitModel } from '@/stock_common_plugin/feature/loss_statistic/model/loss_statistic_request';
import { LossStatisticService } from '@/stock_common_plugin/feature/loss_statistic/service/loss_statistic_service';
import type { Id } from '@/toolkit/model';
import { actionTypes, copyWith, payload, reducerTable } from '@/toolkit/page_store';

/** The figures, asked for with all filters at once. */
export const report = loads('report', (context, search: LossStatisticSearchSubmitModel) =>
  LossStatisticService.queryLossStatisticData(search, () => context.mounted),
);

/**
 * Renames the ends of a period to the fields of the search request, for the first load as well as
 * for a newly picked period.
 */
export const timesOf = ({ startTimeStamp, endTimeStamp }: DatePeriod) => ({
  recordDateStart: startTimeStamp,
  recordDateEnd: endTimeStamp,
});

/**
 * Keeps updateFilters to the two lists of choices, so that it can't replace the report.
 */
type Filters = Pick<StockLossStatisticState, 'lossReasons' | 'firstCategories'>;

export class StockLossStatisticState {
  /** The latest that the server has figures for. */
  readonly yesterday = new DatePeriod('yesterday');
  /**
   * Fields are initialised in order, so yesterday must stand above this line. On the right, report
   * is the loader of the module, not this field.
   */
  report = report.initial(new LossStatisticSearchSubmitModel(timesOf(this.yesterday)));
  lossReasons: readonly QelItemFilterData<Id>[] = [];
  firstCategories: readonly QelItemFilterData<Id>[] = [];
}

export const StockLossStatisticAction = actionTypes('StockLossStatisticAction', {
  updateFilters: payload<Partial<Filters>>(),
  /** Asks for other figures; what else they were asked for stays. */
  search: payload<Partial<LossStatisticSearchSubmitModel>>(),
});

/**
 * A list that is missing from the payload stays as it is.
 */
export const lossStatisticReducers = reducerTable<StockLossStatisticState>().on(
  StockLossStatisticAction.updateFilters,
  (state, filters) => copyWith(state, filters),
);
