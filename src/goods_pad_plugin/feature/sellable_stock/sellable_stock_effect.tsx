/*
 * Carries out the searching, scanning, filtering and printing of the stock page, and joins these
 * effects with those that edit stock. Searches and filters end in a new load of the list, built
 * from what was asked last with one part changed, so the other filter is carried along. Printing
 * checks the selection first and then hands the ids to the printer dialog.
 */
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { CustomScanWidget } from '@/common_plugin/widget/custom_scan_widget/custom_scan_widget';
import { Velmor } from '@/mediator_common_plugin';
import { DevicePadService } from '@/mediator_pad_plugin';
import { ServiceError } from '@/qel_net_plugin';
import { KQToast } from '@/qelkitplugins_ui';
import { openPage } from '@/toolkit/page_container';
import { type EffectContext, effectTable } from '@/toolkit/page_store';
import { editStockEffects } from './edit_stock_effect';
import { selectionProblem } from './selection_problem';
import { goods, SellableStockAction, type SellableStockState, settings } from './sellable_stock_state';
import { showStockRatios } from './stock_ratio_dialog';

type Context = EffectContext<SellableStockState>;

function search({ state, dispatch }: Context, text: string) {
  const keyword = text.trim();
  if (!keyword) return;
  // Puts the trimmed text back into the box, which is also how a scanned code gets there. Blank
  // text has returned before this and loads nothing.
  state.search.text = keyword;
  return dispatch(goods.load({ ...state.goods.asked, keyword }));
}

async function print({ anchor, state }: Context) {
  // Read once, ahead of the wait for the shop, so the goods that were checked are the ones whose
  // ids are printed.
  const { tickedItems } = state.goods;
  const problem = selectionProblem(tickedItems);
  if (problem) return KQToast.show(anchor, problem);
  const shopId = await RetailAccount.getLpnId().catch(() => {
    throw new ServiceError({ message: '商品详情查询失败，请重试' });
  });
  const itemIds = tickedItems.map(({ itemId }) => itemId);
  await Velmor.getService(DevicePadService).showPrinterListDialog(
    anchor,
    itemIds,
    shopId === null ? [] : [shopId],
  );
}

const searching = effectTable<SellableStockState>()
  .on(SellableStockAction.performSearch, search)
  .on(SellableStockAction.performCancelSearch, ({ state, dispatch }) =>
    dispatch(goods.load({ ...state.goods.asked, keyword: null })),
  )
  .on(SellableStockAction.scan, async (context) => {
    // A scan that yields no code leaves the list as it is.
    const code = await openPage<string>(context.anchor, () => <CustomScanWidget scanHint="扫一扫" />);
    if (code) await search(context, code);
  })
  // Who loads the list again gets the columns, and the right to change them, too.
  .on(goods.firstPage, ({ state, dispatch }, rows) => {
    // The first run is passed over, as the page loads the settings itself then. Later runs ask
    // again only if the settings ended in an error.
    if (rows && state.goods.run > 1 && state.settings.error) return dispatch(settings.reload());
  })
  .on(SellableStockAction.changeGoodsType, ({ state, dispatch }, goodsType) =>
    dispatch(goods.load({ ...state.goods.asked, goodsType })),
  );

export const sellableStockEffects = effectTable<SellableStockState>(searching, editStockEffects)
  .on(SellableStockAction.onPrint, print)
  .on(SellableStockAction.openRatioDialog, ({ anchor }) => showStockRatios(anchor));
