/*
 * Fills the two filters of the loss statistics when the page opens and turns each search into a
 * new load of the report. The two queries run independently, and each hands its choices to the
 * reducers when it is done.
 */
import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import { GoodsCategoryService } from '@/stock_common_plugin/feature/goods_category/service/goods_category_service';
import { CustomTypeService } from '@/stock_common_plugin/feature/inout/service/custom_type_service';
import type { Id } from '@/toolkit/model';
import { copyWith, effectTable, Lifecycle } from '@/toolkit/page_store';
import { report, StockLossStatisticAction, type StockLossStatisticState } from './stock_loss_statistic_state';

interface Named {
  id: Id | null;
  name: string | null;
}

/** Asks for the choices of a filter when the page opens. */
const choicesOf = (filter: 'lossReasons' | 'firstCategories', ask: () => Promise<readonly Named[]>) =>
  effectTable<StockLossStatisticState>().on(Lifecycle.initState, async ({ dispatch }) => {
    const choices = (await ask()).map(({ id, name }) => ({ value: id, text: name ?? '' }));
    // The computed key sends just the one list, so whichever answer comes second leaves the first
    // in place.
    dispatch(StockLossStatisticAction.updateFilters({ [filter]: choices }));
  });

/**
 * The changes are laid over the criteria last asked for: a new reason alone keeps the period,
 * category and search text.
 */
export const lossStatisticEffects = effectTable<StockLossStatisticState>(
  choicesOf('lossReasons', () => CustomTypeService.customTypeQuery(StockOrderBizType.lossOut)),
  choicesOf('firstCategories', () => GoodsCategoryService.queryGoodsCategory(1)),
).on(StockLossStatisticAction.search, ({ dispatch, state }, changes) =>
  dispatch(report.load(copyWith(state.report.asked, changes))),
);
