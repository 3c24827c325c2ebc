/*
 * Turns the picker's actions into loads of goods. Submitting and cancelling a search both go
 * through the filter action, which lays its change over what was last asked and loads the result.
 * So a category survives a search: cancelling sets only the keyword to null. The start of a load
 * also fetches the categories as long as there are none.
 */
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { sayError } from '@/common_plugin/utils/say_reply';
import { KQToast } from '@/qelkitplugins_ui';
import { ShopLevelCache } from '@/stock_common_plugin/common/utils/shop_level_cache';
import type { GoodsCategory } from '@/stock_common_plugin/feature/goods_category/model/goods_category';
import { GoodsCategoryService } from '@/stock_common_plugin/feature/goods_category/service/goods_category_service';
import { type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { GoodsSelectAction, type GoodsSelectState, goods } from './goods_select_state';

/**
 * Outlives the single picker and is kept by shop, so one shop never shows the categories of
 * another.
 */
const categoryListCache = new ShopLevelCache<GoodsCategory[]>();

/** Those of the last time stand there until the server has answered. */
async function queryGoodsCategory({ anchor, dispatch, state }: EffectContext<GoodsSelectState>) {
  if (state.props.current.hideFilters) return;
  try {
    const shopId = await RetailAccount.getLpnId();
    const known = categoryListCache.get(shopId);
    if (known) dispatch(GoodsSelectAction.update({ categories: known }));
    const categories = await GoodsCategoryService.queryGoodsCategory(2);
    categoryListCache.set(shopId, categories);
    dispatch(GoodsSelectAction.update({ categories }));
  } catch (error) {
    // Categories already shown from the cache stay. With none, the next list that begins asks
    // again.
    sayError(anchor, error, '商品分类加载失败:');
  }
}

export const goodsSelectEffects = effectTable<GoodsSelectState>()
  .on(Lifecycle.initState, (context) => {
    // Read once, at the start, like the controller in the state's constructor: the page has to
    // keep handing in the same search object.
    const { search } = context.state.props.current;
    if (search) search.submit = (text) => context.dispatch(GoodsSelectAction.onSearchSubmit(text));
  })
  // With each new list: the first answer may have failed.
  .on(goods.begin, (context) => {
    if (context.state.categories.length === 0) return queryGoodsCategory(context);
  })
  .on(GoodsSelectAction.filter, ({ dispatch, state }, change) =>
    dispatch(goods.load({ ...state.goods.asked, ...change })),
  )
  .on(GoodsSelectAction.onSearchSubmit, ({ anchor, dispatch }, text) => {
    // " 123 " searches for "123". Text of blanks alone gives a toast and leaves the list as it is.
    const keyword = text.trim();
    if (!keyword) return KQToast.show(anchor, '搜索内容不能为空');
    return dispatch(GoodsSelectAction.filter({ keyword }));
  })
  .on(GoodsSelectAction.cancelSearch, ({ dispatch }) =>
    dispatch(GoodsSelectAction.filter({ keyword: null })),
  );
