/*
 * Registers for scanned codes when the order page starts, and turns each one into an action whose
 * effect offers it to the goods search first and then to the order's scan presenter. The channel
 * handler only trims codes to the shop's length; whether the order can take one is decided in the
 * effect.
 */
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { RetailScannerChannel } from '@/common_plugin/service/channel/retail_scanner_channel';
import { RetailVirtualInputChannel } from '@/common_plugin/service/channel/retail_virtual_input_channel';
import { KQToast } from '@/qelkitplugins_ui';
import { SupplyReceiptAddGoodsTracker } from '@/stock_common_plugin/common/utils/event_tracker/supply_receipt_add_goods_track';
import { StockUtils } from '@/stock_common_plugin/common/utils/stock_utils';
import { actionTypes, type EffectContext, effectTable, Lifecycle, payload } from '@/toolkit/page_store';
import { totalAmountOf } from '../edit/line_texts';
import type { AnyOrder } from '../edit_main/order_edit_state';
import { isSending } from '../sending';

export const StockReceiptEditAction = actionTypes('StockReceiptEditAction', {
  /** A code from the scan gun, as long as this shop's codes are. */
  onScanGunResult: payload<string>(),
});

/** The order page takes codes from its first moment on; they wait until there is an order to put the goods into. */
export const scanEffects = effectTable<AnyOrder>()
  .on(Lifecycle.initState, (context) => {
    // A handler is registered here too, so that a scan is answered with a sound and a message.
    if (!context.state.scanPresenter) {
      RetailVirtualInputChannel.register(context, () => {
        void RetailScannerChannel.playVoiceError();
        KQToast.showError(context.anchor, '该单据不支持扫码添加商品');
      });
      return;
    }
    // Asked for once; every code awaits this same promise, so a scan that comes before the answer
    // just waits.
    const length = RetailAccount.getBarcodeSubstringIndex();
    RetailVirtualInputChannel.register(context, async (code) => {
      if (!code?.trim()) return;
      const ownPart = StockUtils.cutCodeIfNeeded(code, await length);
      await context.dispatch(StockReceiptEditAction.onScanGunResult(ownPart));
    });
  })
  .on(StockReceiptEditAction.onScanGunResult, async (context, code) => {
    await context.state.ready;
    // A code that the goods search takes goes no further, so it isn't also counted in the order.
    if (context.state.goodsSearch.takes(code)) return;
    if (isSending(context)) return RetailScannerChannel.playVoiceError();
    SupplyReceiptAddGoodsTracker.beginTrack();
    await context.state.scanPresenter?.search(code, context);
    reportLines(context);
  });

/**
 * Called after the search has ended, so the number and total are those of the whole order,
 * including what the scan added.
 */
function reportLines({ state: { goodsList } }: EffectContext<AnyOrder>) {
  SupplyReceiptAddGoodsTracker.completeTrack(goodsList.length, totalAmountOf(goodsList));
}
