import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import { GoodsCategoryService } from '@/stock_common_plugin/feature/goods_category/service/goods_category_service';
import { CustomTypeService } from '@/stock_common_plugin/feature/inout/service/custom_type_service';
import { effectTable, Lifecycle } from '@/toolkit/page_store';
import { report, StockLossStatisticAction, type StockLossStatisticState } from './stock_loss_statistic_state';

const lossReasons = effectTable<StockLossStatisticState>().on(Lifecycle.initState, async ({ dispatch }) => {
  const reasons = await CustomTypeService.customTypeQuery(StockOrderBizType.lossOut);
  const items = reasons.map(({ id, name }) => ({ value: id, text: name ?? '' }));
  dispatch(StockLossStatisticAction.updateFilters({ lossReasons: items }));
});

const firstCategories = effectTable<StockLossStatisticState>().on(
  Lifecycle.initState,
  async ({ dispatch }) => {
    const categories = await GoodsCategoryService.queryGoodsCategory(1);
    const items = categories.map(({ id, name }) => ({ value: id, text: name ?? '' }));
    dispatch(StockLossStatisticAction.updateFilters({ firstCategories: items }));
  },
);

export const lossStatisticEffects = effectTable<StockLossStatisticState>(
  report.effects,
  lossReasons,
  firstCategories,
);
