import type { Loaded } from '@/common_plugin/load';
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import type { Action, EffectContext } from '@/toolkit/page_store';
import type { KQTradeListDataModel } from '../../model/list/kq_trade_list_data_model';
import { KQTradeListOrderListAction } from './order_list_action';

type Order = KQTradeListDataModel;

/**
 * For `opensRow`: the open order stays open when the list loads anew, listed or not. If the first one took its place,
 * the clerk's next tap would cancel or ship that.
 */
export const keepOpen = ({ state }: EffectContext<{ order: Loaded<Order | null> }>, rows: Order[]) =>
  state.order.asked ?? rows[0];

/** Loads the list anew when the host says that orders have changed. */
export const reloadWithHost = (context: EffectContext<unknown>, orders: { reload(): Action }) =>
  QelEventBus.eventBus.on(
    KQTradeListOrderListAction.onRefresh,
    () => context.dispatch(orders.reload()),
    context,
  );
