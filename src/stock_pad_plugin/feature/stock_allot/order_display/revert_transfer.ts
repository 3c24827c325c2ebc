/*
 * Asks the shared revert effect to take back a transfer that is on the way, with a message of what
 * will follow, and refreshes the list of transfers afterwards.
 */
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import type { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import type { EffectContext } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../../common/definition/order_display_action';
import { StockOrderRevertEffect } from '../../../common/widget/stock_receipt/revert/stock_order_revert_effect';

type Context = EffectContext<{ order: { asked: unknown; value: AllotOrder | null } }>;

/** The sender takes back what is on the way. */
export async function revertTransfer(context: Context) {
  // With no open order the bill number falls back to an empty text and the sender to null.
  const { outBizBillNo, fromLpnId = null } = context.state.order.value ?? {};
  const message = '撤回后，调拨单将返回待调出状态，同时将自动生成一张调拨出库撤回单，返回原先的出库数量。';
  const request = { outBizBillNo: outBizBillNo ?? '', copySelf: false, fromLpnId };
  // Only null leaves the list as it is; every other answer, even an empty one, fires the refresh.
  if ((await StockOrderRevertEffect.revert(context, request, message)) !== null)
    QelEventBus.eventBus.fire(OrderDisplayAction.onListRefresh('transfer'));
}
