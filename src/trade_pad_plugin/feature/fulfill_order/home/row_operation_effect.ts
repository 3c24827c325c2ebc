import { isRefusal } from '@/qel_net_plugin';
import { KQToast } from '@/qelkitplugins_ui';
import { type EffectContext, effectTable } from '@/toolkit/page_store';
import { FulfillOrderService } from '@/trade_common_plugin/feature/fulfill_order/fulfill_order_service';
import { TradeChannel } from '@/trade_common_plugin/module/channel/trade_channel';
import {
  type CourierCall,
  FulfillHomeAction,
  type FulfillOrderHomeState,
  fulfillNoOf,
  type RowEvent,
} from './fulfill_order_home_state';

type Context = EffectContext<FulfillOrderHomeState>;

const UNANSWERED = Number.POSITIVE_INFINITY;

type Subject = Omit<CourierCall, 'unknownUntil'>;

/** Each pack has a courier of its own; calling off is for all of them. */
const isForSame = (one: Subject, other: Subject) =>
  one.orderNo === other.orderNo && (one.packId === other.packId || !one.packId || !other.packId);

/**
 * Calls a courier, or calls him off. Unless that was refused, the list must have loaded anew before it can be done
 * again: a second tap would call a second courier, also when only the reply was lost.
 */
async function call(context: Context, subject: Subject, name: string, send: () => Promise<boolean>) {
  const { anchor, dispatch, state } = context;
  const { calling } = state;
  const before = [...calling].find((one) => isForSame(one, subject));
  if (before) {
    // The second tap of a double tap must not take the place of what the call says.
    const isUnderWay = before.unknownUntil === UNANSWERED || state.orders.isLoading;
    return isUnderWay ? undefined : KQToast.show(anchor, '请下拉刷新列表后再试');
  }
  const called = { ...subject, unknownUntil: UNANSWERED };
  calling.add(called);
  const recordEnd = (isRefused: boolean) => {
    if (isRefused) calling.delete(called);
    else called.unknownUntil = context.state.orders.run;
  };
  try {
    const isDone = await send();
    recordEnd(!isDone);
    KQToast.showError(anchor, name + (isDone ? '成功' : '失败'));
  } catch (error) {
    recordEnd(isRefusal(error));
    // Why the list can't be read either, nobody needs to know beside the first failure.
    void Promise.resolve(dispatch(FulfillHomeAction.refresh())).catch(() => {});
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
    const recall = () => FulfillOrderService.deliveryRecall(packId, orderNo);
    return call(context, { orderNo, packId }, '重新呼叫', recall);
  },
  delivery_call_cancel(context, { row }) {
    const orderNo = row.fulfillOrder?.orderNo;
    if (!orderNo) return;
    const cancel = () => FulfillOrderService.cancelDeliveryCall(orderNo);
    return call(context, { orderNo, packId: null }, '取消呼叫', cancel);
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
