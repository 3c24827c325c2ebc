import type { Loaded } from '@/common_plugin/load';
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import type { Action, Dispatch, EffectContext } from '@/toolkit/page_store';
import type { KQTradeListDataModel } from '../../model/list/kq_trade_list_data_model';
import { OrderDetailAction } from '../detail_iii/order_detail_action';
import { KQTradeListOrderListAction } from './order_list_action';

type Order = KQTradeListDataModel;

/**
 * For `opensRow`: the open order stays open when the list loads anew, listed or not. If the first one took its place,
 * the clerk's next tap would cancel or ship that.
 */
export const keepOpen = ({ state }: EffectContext<{ order: Loaded<Order | null> }>, rows: Order[]) =>
  state.order.asked ?? rows[0];

/** Loads the list anew, and the order that is open beside it. */
export function reloadOrders(dispatch: Dispatch, orders: { reload(): Action }) {
  QelEventBus.eventBus.fire(OrderDetailAction.reload());
  return dispatch(orders.reload());
}

/** The same when the host says that orders have changed. */
export const reloadWithHost = (context: EffectContext<unknown>, orders: { reload(): Action }) =>
  QelEventBus.eventBus.on(
    KQTradeListOrderListAction.onRefresh,
    () => reloadOrders(context.dispatch, orders),
    context,
  );
