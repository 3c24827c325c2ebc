/*
 * Turns searches and scans on the deposit page into loads of its goods. Typed texts, codes from
 * the input channel, codes from the camera page and the cancelling of a search all end in
 * `search`.
 */
import { RetailVirtualInputChannel } from '@/common_plugin/service/channel/retail_virtual_input_channel';
import { SearchHistory } from '@/common_plugin/widget/history_search/search_history';
import { KQToast } from '@/qelkitplugins_ui';
import { openPage } from '@/toolkit/page_container';
import { type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { DepositListAction, type DepositState, goods } from './deposit_state';

export const HISTORY = 'search_history_deposit';

/** Whatever the search is begun with, the box shows it. With the focus there, the history would hide what is found. */
function search({ state, dispatch }: EffectContext<DepositState>, searchKey: string) {
  state.search.text = searchKey;
  state.focusNode.unfocus();
  // An empty key is sent as null, so cancelling loads the list without a search.
  return dispatch(goods.load(searchKey || null));
}

export const depositEffects = effectTable<DepositState>()
  .on(Lifecycle.initState, (context) => {
    RetailVirtualInputChannel.register(context, (code) =>
      code ? search(context, code) : KQToast.show(context.anchor, '扫码内容为空，请重扫！'),
    );
  })
  .on(DepositListAction.submitSearch, (context, searchKey) => {
    if (!searchKey) return KQToast.show(context.anchor, '请输入商品名称/条码');
    // The search doesn't wait for the history. Only submitted texts are added to it, not scanned
    // codes.
    void SearchHistory.add(HISTORY, searchKey);
    return search(context, searchKey);
  })
  .on(DepositListAction.submitCancel, (context) => search(context, ''))
  .on(DepositListAction.scanClick, async (context) => {
    context.state.focusNode.unfocus();
    const code = await openPage(context.anchor, '//sale/deposit_scan_page');
    // The scan page may close without a code, and the list then stays as it is.
    if (typeof code === 'string' && code) await search(context, code);
  });
