/*
 * Runs the steps of the batch dialog that need more than a reducer: it cuts fractions, picks the
 * SKUs for a batch entry, and saves. Entries of a row and of a batch both end in the `entered`
 * action, which writes them to the state. submit sends the state's changes, and unless the answer
 * tells full success it reads the SKUs again and lets the state work out what is still unsaved. If
 * nothing is, the dialog closes, otherwise it stays open for another try.
 */
import { mayBeSaved } from '@/common_plugin/service/unanswered';
import { sayError } from '@/common_plugin/utils/say_reply';
import { GoodsManageService } from '@/goods_common_plugin/common/service/goods_manage_service';
import {
  SellableStockEventFromSource,
  SellableStockEventTrack,
} from '@/goods_common_plugin/common/utils/sellable_stock_event_track';
import type { GoodsSkuModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_sku_model';
import { decimalsOf } from '@/goods_common_plugin/feature/goods_manager/model/measure_type';
import { isRefusal } from '@/qel_net_plugin';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { decimalOf, decimalText } from '@/toolkit/decimal';
import { closePage } from '@/toolkit/page_container';
import { type EffectContext, effectTable } from '@/toolkit/page_store';
import { canEdit } from '../definition/stock_columns';
import { StockBatchEditDialogAction, type StockBatchEditDialogState } from './stock_batch_edit_dialog_state';

type Context = EffectContext<StockBatchEditDialogState>;

/** Without its fraction, where the goods has none. */
function takeWhole({ pricingStrategy }: GoodsSkuModel, value: string) {
  // A text that gives no number is handed back as it is. Rounding goes down, so 2.5 becomes 2,
  // while '5.0' keeps its text because it equals 5 already.
  const number = decimalOf(value);
  const whole = number?.round(0, 0);
  return decimalsOf(pricingStrategy) > 0 || !whole || whole.eq(value) ? value : decimalText(whole);
}

async function submit(context: Context) {
  const { anchor, state } = context;
  // Taken once, because `changes` is worked out on each read and gives another result after
  // readAgain.
  const lines = state.changes;
  if (lines.length === 0) return KQToast.show(anchor, '没有任何库存改动');
  const itemIds = [...new Set(lines.map(({ itemId }) => itemId))];
  SellableStockEventTrack.trackEvent(SellableStockEventFromSource.sellableStock, { skuCount: lines.length });
  const save = () => mayBeSaved(GoodsManageService.goodsBatchUpdateStockStringOnly(lines));
  let isRefused = false;
  const answer = await KQLoading.during(anchor, save).catch((error) => {
    sayError(anchor, error);
    isRefused = isRefusal(error);
    return null;
  });
  if (answer && answer.successCount === answer.totalCount) return closePage(anchor, itemIds);
  // Must come before the next check, which reads context.state anew: with the renewed SKUs, a
  // saved figure equals the entered one and is no change.
  await readAgain(context);
  // The answer was lost, or told no total, but all of it is there.
  if (context.state.changes.length === 0) return closePage(anchor, itemIds);
  if (answer) KQToast.show(anchor, '部分商品库存更新失败');
  // After a refusal the caller isn't told. Otherwise it gets the ids of all goods that were sent,
  // not just of those known to be saved.
  if (!isRefused) state.args.onPartlySaved(itemIds);
}

/** What has been saved is no change any more, and isn't sent a second time. */
async function readAgain({ dispatch, state }: Context) {
  const itemIds = [...new Set(state.items.map(({ itemId }) => itemId))];
  // A failed read gives no SKUs. The reducer then keeps those it has, so their changes still count
  // as unsaved.
  const skus = await GoodsManageService.querySkuModelWithItemIds(itemIds, { withInnerStock: true }).catch(
    () => [],
  );
  dispatch(StockBatchEditDialogAction.renewed(skus));
}

export const stockBatchEditEffects = effectTable<StockBatchEditDialogState>()
  .on(StockBatchEditDialogAction.updateItemStock, ({ anchor, dispatch }, { sku, type, value }) => {
    const taken = takeWhole(sku, value);
    if (taken !== value) KQToast.show(anchor, '非计重商品不支持小数');
    dispatch(StockBatchEditDialogAction.entered({ skus: [sku], type, value: taken }));
  })
  .on(StockBatchEditDialogAction.batchUpdateByField, ({ dispatch, state }, { type, value }) => {
    const skus = state.items.filter((sku) => canEdit(type, sku));
    dispatch(StockBatchEditDialogAction.entered({ skus, type, value }));
  })
  .on(StockBatchEditDialogAction.submit, submit);
