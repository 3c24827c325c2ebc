/*
 * Answers the page's actions that reach beyond its state: opening pages at the right, searching,
 * reloading, ticking all, and changing a price or stock in its row. Handlers read the filters
 * asked last from the state and dispatch loads built on them. The tables for searching and
 * changing are joined with the batch effects into the one table that the page takes.
 */
import { PresentModalType, RetailHomeChannel } from '@/common_plugin/service/channel/retail_home_channel';
import { SearchHistory } from '@/common_plugin/widget/history_search/search_history';
import type { GoodsModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_model';
import { QelBizMenuPlugin } from '@/qel_biz_menu_plugin';
import { KQToast } from '@/qelkitplugins_ui';
import { type EffectContext, effectTable } from '@/toolkit/page_store';
import { sayUnlessLoaded } from '../../../common/utils/say_unless_loaded';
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
  // Both refusals come before the form opens, and neither reloads the list. The permission is
  // asked for new goods alone.
  if (of?.isAbnormal) return KQToast.showError(anchor, '该商品异常，不支持编辑');
  if (!of && !(await QelBizMenuPlugin.hasPermission('PERM_GOODS_CENTER_ADD')))
    return KQToast.show(anchor, '没有新建商品权限');
  // Existing goods bring their own group. New goods get the group being shown, or null when all
  // are shown.
  const categoryId = of ? of.categoryId : (state.goods.asked.category?.id ?? null);
  await openAtRight('//goods/sku_creats', { itemId: of?.itemId ?? null, categoryId });
  // Runs once the form has closed, whatever it returned. The load is not awaited, so this effect
  // ends while the list may still be on its way.
  sayUnlessLoaded(anchor, dispatch(goods.reloadInPlace(of ? undefined : 'news')));
}

const searching = effectTable<GoodsManagerHomeState>()
  .on(GoodsManagerHomeAction.categoryListOnRefresh, ({ dispatch, state }) => {
    const { asked } = state.goods;
    // Not after the groups: what the clerk ticks while they are on their way would go with the old list.
    const showAll = asked.category ? goods.load({ ...asked, category: null }) : goods.reload();
    // Both loads start at once, and the promise ends when both have ended.
    return Promise.all([dispatch(showAll), dispatch(categories.reload())]);
  })
  .on(GoodsManagerHomeAction.startSearch, ({ dispatch, state }, text) => {
    // The trimmed word goes back into the field, so that field, history and question all hold the
    // same text.
    const searchKey = text.trim();
    state.search.text = searchKey;
    // The view takes focus for search mode, so giving it up closes the history and lets the footer
    // return.
    state.searchFocus.unfocus();
    void SearchHistory.add(SEARCH_HISTORY, searchKey);
    return dispatch(goods.load({ ...state.goods.asked, searchKey }));
  })
  // The column stays as it is: pulled down, it shows what has changed.
  .on(GoodsManagerHomeAction.jumpToManagerCategory, () => openAtRight('//goods/group_edit_page', null))
  .on(GoodsManagerHomeAction.jumpToCreatGoods, jumpToCreatGoods);

const changing = effectTable<GoodsManagerHomeState>()
  .on(GoodsManagerHomeAction.selectAllGoods, (context, all) => {
    // The ticks must be set first: the next line reads the resulting set from the state, and
    // isSelectAll later compares that very set by identity.
    context.dispatch(goods.tickAll(all));
    context.dispatch(GoodsManagerHomeAction.tickedAtOnce(context.state.goods.ticked));
  })
  .on(GoodsManagerHomeAction.goodsQuickChangePrice, (context, change) =>
    quickChange(context, quickChanges.price, change),
  )
  .on(GoodsManagerHomeAction.goodsQuickChangeStock, (context, change) =>
    quickChange(context, quickChanges.stock, change),
  );

export const goodsManagerHomeEffects = effectTable<GoodsManagerHomeState>(searching, changing, batchEffects);
