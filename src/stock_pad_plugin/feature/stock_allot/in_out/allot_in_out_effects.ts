/*
 * Handles what the pages for sending and receiving a transfer have in common: the start, typing a
 * code and the commit. The start marks the trackers with the side's action and the bill number. A
 * typed code is dispatched as a scan result, so it takes the same path as one from the scanner. A
 * commit reaches `submit` only after the right has been checked.
 */
import { KQDialog, KQToast, orCancel } from '@/qelkitplugins_ui';
import { StockReceiptSubmitTracker } from '@/stock_common_plugin/common/utils/event_tracker/event_tracker';
import { SupplyReceiptAddGoodsTracker } from '@/stock_common_plugin/common/utils/event_tracker/supply_receipt_add_goods_track';
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import type { AllotInOutGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_in_out_goods';
import { actionTypes, type EffectContext, effectTable, Lifecycle, payload } from '@/toolkit/page_store';
import { BottomBarEffectAction } from '../../../common/widget/stock_receipt/edit/bottom_bar_state';
import { StockReceiptEditAction } from '../../../common/widget/stock_receipt/scan/scan_effects';
import type { AllotInOutOrder, AllotInOutSide } from './allot_in_out_order';

export const AllotInOutOrderEditMainAction = actionTypes('AllotInOutOrderEditMainAction', {
  /** Lets the clerk type the code of a goods. */
  onShowInputDialog: payload(),
});

const NO_CODE = '请输入商品条码或唯一码';

/** What the pages that send and receive transfers do besides others. `submit` sends what may be sent. */
export const allotInOutEffects = <Line extends AllotInOutGoods>(
  { action, permissions }: AllotInOutSide<Line>,
  submit: (context: EffectContext<AllotInOutOrder<Line>>) => unknown,
) =>
  effectTable<AllotInOutOrder<Line>>()
    .on(Lifecycle.initState, ({ state: { bizBillNo } }) => {
      Object.assign(SupplyReceiptAddGoodsTracker, { receiptAddType: 'scan', itemAmount: 1000 });
      StockReceiptSubmitTracker.markValue((receipt) => Object.assign(receipt, { action, bizBillNo }));
    })
    .on(AllotInOutOrderEditMainAction.onShowInputDialog, ({ anchor, dispatch }) => {
      // A blank code is not dispatched; the clerk gets the same words that are passed to the
      // dialog.
      const search = (code: string) =>
        code.trim()
          ? dispatch(StockReceiptEditAction.onScanGunResult(code))
          : KQToast.showError(anchor, NO_CODE);
      return KQDialog.showInputDialog(
        '手动录入商品',
        '请录入完整的商品条码或唯一码进行搜索',
        orCancel('确定', search),
        NO_CODE,
      );
    })
    .on(BottomBarEffectAction.onCommit, async (context) => {
      const right = StockPermUtils.isNewSupplyChain ? permissions.new : permissions.old;
      // A text means refusal and an empty result leads on to `submit`. The `await` matters: a
      // pending promise would itself count as a refusal, and nothing would ever be submitted.
      const refusal = await StockPermUtils.permissionAndAbilityNotice(right);
      return refusal ? KQToast.showError(context.anchor, refusal) : submit(context);
    });
