import { isRefusal } from '@/qel_net_plugin';
import { KQToast } from '@/qelkitplugins_ui';
import { type EffectContext, effectTable } from '@/toolkit/page_store';
import { FulfillOrderService } from '@/trade_common_plugin/feature/fulfill_order/fulfill_order_service';
import { TradeChannel } from '@/trade_common_plugin/module/channel/trade_channel';
import {
  FulfillHomeAction,
  type FulfillOrderHomeState,
  fulfillNoOf,
  type RowEvent,
} from './fulfill_order_home_state';

type Context = EffectContext<FulfillOrderHomeState>;

const UNANSWERED = Number.POSITIVE_INFINITY;

/**
 * Calls a courier for an order, or calls him off. Unless that was refused, the list must have loaded anew before it can
 * be done again: a second tap would call a second courier, also when only the reply was lost.
 */
async function call(context: Context, orderNo: string, name: string, send: () => Promise<boolean>) {
  const { anchor, dispatch, state } = context;
  const { calling } = state;
  if (calling.has(orderNo)) {
    // The second tap of a double tap must not take the place of what the call says.
    const isUnderWay = calling.get(orderNo) === UNANSWERED || state.orders.isLoading;
    return isUnderWay ? undefined : KQToast.show(anchor, '请下拉刷新列表后再试');
  }
  calling.set(orderNo, UNANSWERED);
  const recordEnd = (isRefused: boolean) =>
    isRefused ? calling.delete(orderNo) : calling.set(orderNo, context.state.orders.run);
  try {
    const isDone = await send();
    recordEnd(!isDone);
    KQToast.showError(anchor, name + (isDone ? '成功' : '失败'));
  } catch (error) {
    recordEnd(isRefusal(error));
    // Why the list can't be read either, nobody needs to know beside the first failure.
    await Promise.resolve(dispatch(FulfillHomeAction.refresh())).catch(() => {});
    throw error;
  }
  await dispatch(FulfillHomeAction.refresh());
}

type Operation = (context: Context, of: RowEvent) => unknown;

const Operations: Partial<Record<string, Operation>> = {
  delivery_recall(context, { row, delivery }) {
    const orderNo = row.fulfillOrder?.orderNo;
    // Only the courier who is called automatically belongs to no pack yet.
    const isAutomatic = delivery.packId === undefined;
    const packId = isAutomatic ? row.orderExpressInfo?.packs?.[0]?.packId : delivery.packId;
    if (!orderNo || !packId) return;
    return call(context, orderNo, '重新呼叫', () => FulfillOrderService.deliveryRecall(packId, orderNo));
  },
  delivery_call_cancel(context, { row }) {
    const orderNo = row.fulfillOrder?.orderNo;
    if (!orderNo) return;
    return call(context, orderNo, '取消呼叫', () => FulfillOrderService.cancelDeliveryCall(orderNo));
  },
  view_delivery: (_, { row }) =>
    TradeChannel.handle('operation?code=view_delivery', {
      biz: 'FULFILL_ORDER',
      fulfillNo: fulfillNoOf(row),
    }),
};

export const rowOperationEffects = effectTable<FulfillOrderHomeState>().on(
  FulfillHomeAction.onReceiveItemEvent,
  (context, of) => Operations[of.event]?.(context, of),
);
