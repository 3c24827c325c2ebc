import type { Loaded } from '@/common_plugin/load';
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { oneMoreRun } from '@/toolkit/join_runs';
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

const reloads = new WeakMap<Dispatch, () => Promise<unknown>>();

interface Orders {
  reloadInPlace(why: 'news'): Action;
}

/** Loads the list of a page anew, and the order open beside it: not twenty times when the host says twenty times that it must. */
export function reloadOrders(dispatch: Dispatch, orders: Orders) {
  const reload =
    reloads.get(dispatch) ??
    oneMoreRun(async () => {
      QelEventBus.eventBus.fire(OrderDetailAction.reload());
      await dispatch(orders.reloadInPlace('news'));
    });
  reloads.set(dispatch, reload);
  return reload();
}

/** The same when the host says that orders have changed. */
export const reloadWithHost = (context: EffectContext<unknown>, orders: Orders) =>
  QelEventBus.eventBus.on(
    KQTradeListOrderListAction.onRefresh,
    () => reloadOrders(context.dispatch, orders),
    context,
  );
