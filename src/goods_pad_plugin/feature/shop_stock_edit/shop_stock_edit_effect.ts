/*
 * Carries out the side effects of the stock edit page: it fills the stock field, turns taps on
 * specifications and reasons into state changes, and sends what has been entered. A submit goes to
 * `submitLossStock` on the loss tab and to `saveStock` otherwise; both check the state first,
 * toast a refusal and close the page on success. Two collections in the state, `mayBeChanged` and
 * `takenUp`, live on between attempts, so a retry after a lost answer is handled differently from
 * a first try.
 */
import { mayBeDone, UnansweredError } from '@/common_plugin/service/unanswered';
import { sayError } from '@/common_plugin/utils/say_reply';
import { GoodsManageService } from '@/goods_common_plugin/common/service/goods_manage_service';
import {
  SellableStockEventFromSource,
  SellableStockEventTrack,
} from '@/goods_common_plugin/common/utils/sellable_stock_event_track';
import type { GoodsSkuModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_sku_model';
import { GoodsStockUpdateItem } from '@/goods_common_plugin/feature/goods_manager/model/shop_stock_models';
import { NO_PERMISSION } from '@/qel_biz_menu_plugin';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { compareDecimals, decimalOf, decimalText } from '@/toolkit/decimal';
import { closePage } from '@/toolkit/page_container';
import { type EffectContext, effectTable } from '@/toolkit/page_store';
import { reportLoss } from './report_loss';
import {
  type ShopGoods,
  ShopStockEditAction,
  type ShopStockEditState,
  shopGoods,
} from './shop_stock_edit_state';

type Context = EffectContext<ShopStockEditState>;

const MOST_REASONS = 3;

/** The stock of the chosen SKU is what a new one is entered in place of. */
function showStock({ state }: Context) {
  state.stock.text = state.sku?.innerSpotStockStr ?? '';
}

/** The number that has been entered, without a point at its end; null when there is none. */
function enteredIn({ controller }: ShopStockEditState) {
  const number = decimalOf(controller.text.trim());
  return number && decimalText(number);
}

function succeed({ anchor }: Context, message: string) {
  KQToast.show(null, message);
  closePage(anchor, { success: true });
}

async function saveStock(context: Context, sku: GoodsSkuModel) {
  const { anchor, state } = context;
  // Goods that have not loaded count as no permission, too.
  if (!state.shopGoods.value?.hasEditPermission) return KQToast.showError(anchor, NO_PERMISSION);
  const stock = enteredIn(state);
  if (stock === null) return KQToast.show(anchor, '请输入库存');
  if (!sku.canEditStock) return KQToast.show(anchor, sku.canNotEditStockReason || '该规格库存不可编辑');
  // The figure that came would bring back what has been sold since, unless a change without an answer has replaced it.
  if (!state.mayBeChanged.has(sku.skuId) && compareDecimals(stock, sku.innerSpotStockStr ?? '') === 0)
    return KQToast.show(anchor, '没有任何库存改动');
  // Tracked after the checks, so an entry refused above leaves no event.
  SellableStockEventTrack.trackEvent(SellableStockEventFromSource.checkoutCounter);
  const lines = [GoodsStockUpdateItem.fromSkuModel(sku, { spot: stock })];
  const save = () =>
    mayBeDone(GoodsManageService.goodsBatchUpdateStockStringOnly(lines), '是否已修改，以可售库存为准');
  try {
    // An answer with a count of 0 is a failure without an error: the page stays open for another
    // try.
    const { successCount } = await KQLoading.during(anchor, save);
    if (successCount > 0) succeed(context, '修改成功');
    else KQToast.show(anchor, '修改失败');
  } catch (error) {
    // Without an answer nobody knows whether the stock changed, so the message must not begin with
    // "修改失败". The mark lets the loaded figure be sent again: with 5 loaded and 7 sent but
    // unanswered, entering 5 is a real change.
    const isUnanswered = error instanceof UnansweredError;
    if (isUnanswered) state.mayBeChanged.add(sku.skuId);
    sayError(anchor, error, isUnanswered ? '' : '修改失败：');
  }
}

async function submitLossStock(context: Context, goods: ShopGoods) {
  const { anchor, state } = context;
  const { sku, selectedReasons: reasons } = state;
  if (!goods.hasLossPermission) return KQToast.showError(anchor, '暂无报损权限，请联系管理员开通');
  if (!sku) return KQToast.show(anchor, '请先选择规格');
  if (!sku.canLossStock) return KQToast.show(anchor, '不支持报损');
  if (reasons.length === 0) return KQToast.showError(anchor, '请选择报损原因');
  const quantity = enteredIn(state);
  // "0.0" is refused here like "0", while "0.5" passes.
  if (quantity === null || Number(quantity) <= 0) return KQToast.showError(anchor, '报损数量需大于0');
  const loss = { itemId: goods.shopItemId, skuId: sku.skuId, quantity, reasons };
  // Not caught here, unlike in `saveStock`: when the outcome stays open, the rejection reaches
  // whoever awaits the dispatch, and the page keeps `takenUp` for the next try.
  const refusal = await KQLoading.during(anchor, () => reportLoss(loss, state.takenUp));
  if (refusal) KQToast.show(anchor, refusal);
  else succeed(context, '报损成功');
}

export const shopStockEditEffects = effectTable<ShopStockEditState>()
  .on(shopGoods.loaded, showStock)
  .on(ShopStockEditAction.selectSpec, (context, chosen) => {
    const { state, dispatch } = context;
    // Later entries win, so choosing a size keeps the colour. Before the first choice,
    // `selectedSpecs` gives those of the first SKU.
    dispatch(ShopStockEditAction.specsSelected(new Map([...state.selectedSpecs, ...chosen])));
    // Must follow the dispatch and take `context`, not the `state` read above, which still has the
    // old specifications.
    showStock(context);
  })
  .on(ShopStockEditAction.toggleReason, ({ anchor, state, dispatch }, reason) => {
    const { selectedReasons } = state;
    const others = selectedReasons.filter((one) => one !== reason);
    // Nothing was filtered out, so the reason was not chosen yet. With three chosen, a fourth is
    // refused, but tapping one of the three leaves two.
    const isNew = others.length === selectedReasons.length;
    if (isNew && others.length >= MOST_REASONS)
      return KQToast.showError(anchor, `最多选择${MOST_REASONS}个报损原因`);
    dispatch(ShopStockEditAction.reasonsSelected(isNew ? [...others, reason] : others));
  })
  .on(ShopStockEditAction.submit, (context) => {
    const { anchor, state } = context;
    const goods = state.shopGoods.value;
    if (!goods) return;
    if (state.isLoss) return submitLossStock(context, goods);
    return state.sku ? saveStock(context, state.sku) : KQToast.show(anchor, '请先选择规格');
  });
