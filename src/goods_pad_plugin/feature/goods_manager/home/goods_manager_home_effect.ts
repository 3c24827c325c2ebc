import { PresentModalType, RetailHomeChannel } from '@/common_plugin/service/channel/retail_home_channel';
import { SearchHistory } from '@/common_plugin/widget/history_search/search_history';
import type { GoodsModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_model';
import { QelBizMenuPlugin } from '@/qel_biz_menu_plugin';
import { KQToast } from '@/qelkitplugins_ui';
import { copyWith, type EffectContext, effectTable } from '@/toolkit/page_store';
import { batchEffects } from './batch_effect';
import {
  categories,
  GoodsManagerHomeAction,
  type GoodsManagerHomeState,
  goods,
} from './goods_manager_home_state';
import { quickChange, quickChanges } from './quick_change';

type Context = EffectContext<GoodsManagerHomeState>;

/** Under which the host keeps the last searches. */
export const SEARCH_HISTORY = 'search_history_persitence';

const openAtRight = (url: string, params: Record<string, unknown> | null) =>
  RetailHomeChannel.openModal(url, params, {
    presentModalType: PresentModalType.right,
    outsideClose: false,
  });

/** The goods form, for this goods or a new one. */
async function jumpToCreatGoods({ anchor, state, dispatch }: Context, of: GoodsModel | null) {
  if (of?.isAbnormal) return KQToast.showError(anchor, '该商品异常，不支持编辑');
  if (!of && !(await QelBizMenuPlugin.hasPermission('PERM_GOODS_CENTER_ADD')))
    return KQToast.show(anchor, '没有新建商品权限');
  const categoryId = of ? of.categoryId : (state.goods.asked.category?.id ?? null);
  await openAtRight('//goods/sku_creats', { itemId: of?.itemId ?? null, categoryId });
  return dispatch(goods.reload());
}

const searching = effectTable<GoodsManagerHomeState>()
  .on(GoodsManagerHomeAction.categoryListOnRefresh, async (context) => {
    await context.dispatch(categories.reload());
    void context.dispatch(goods.load({ ...context.state.goods.asked, category: null }));
  })
  .on(GoodsManagerHomeAction.startSearch, ({ dispatch, state }, text) => {
    const searchKey = text.trim();
    state.searchFocus.unfocus();
    void SearchHistory.add(SEARCH_HISTORY, searchKey);
    return dispatch(goods.load({ ...state.goods.asked, searchKey }));
  })
  // The column stays as it is: pulled down, it shows what has changed.
  .on(GoodsManagerHomeAction.jumpToManagerCategory, () => openAtRight('//goods/group_edit_page', null))
  .on(GoodsManagerHomeAction.jumpToCreatGoods, jumpToCreatGoods);

const selecting = effectTable<GoodsManagerHomeState>()
  .on(GoodsManagerHomeAction.selectGoods, ({ dispatch }, of) => {
    if (of.isSelected) dispatch(GoodsManagerHomeAction.allSelected(null));
    dispatch(goods.update(copyWith(of, { isSelected: !of.isSelected })));
  })
  .on(GoodsManagerHomeAction.selectAllGoods, ({ dispatch, state }, isSelected) => {
    dispatch(goods.update((rows) => rows.map((row) => copyWith(row, { isSelected }))));
    dispatch(GoodsManagerHomeAction.allSelected(isSelected ? state.goods.pageNo : null));
  });

const changing = effectTable<GoodsManagerHomeState>()
  .on(GoodsManagerHomeAction.goodsQuickChangePrice, (context, change) =>
    quickChange(context, quickChanges.price, change),
  )
  .on(GoodsManagerHomeAction.goodsQuickChangeStock, (context, change) =>
    quickChange(context, quickChanges.stock, change),
  );

export const goodsManagerHomeEffects = effectTable<GoodsManagerHomeState>(
  searching,
  selecting,
  changing,
  batchEffects,
);
