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

/**
 * Calls a courier for an order, or calls him off. Whatever comes of it, the list loads anew before that can be done
 * again: when only the reply is lost, a second tap would call a second courier.
 */
async function call(context: Context, orderNo: string, name: string, send: () => Promise<boolean>) {
  const { calling } = context.state;
  if (calling.has(orderNo)) return;
  calling.add(orderNo);
  try {
    const isDone = await send();
    KQToast.showError(context.anchor, name + (isDone ? '成功' : '失败'));
  } finally {
    await context.dispatch(FulfillHomeAction.refresh());
    calling.delete(orderNo);
  }
}

type Operation = (context: Context, of: RowEvent) => unknown;

const Operations: Partial<Record<string, Operation>> = {
  delivery_recall(context, { row, delivery }) {
    const orderNo = row.fulfillOrder?.orderNo;
    // Only the courier who is called automatically belongs to no pack yet.
    const packId = delivery.packId ?? row.orderExpressInfo?.packs?.[0]?.packId;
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
