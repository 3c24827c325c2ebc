/*
 * Announces on the event bus which list of orders has to load again, chosen by the type of the
 * order.
 */
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import type { SupplyReceiptBiz } from '@/stock_common_plugin/common/definition/receipt';
import { OrderDisplayAction, type StockOrderList } from '../../../definition/order_display_action';

/** The lists that show an order once it is saved. */
const lists: Partial<Record<SupplyReceiptBiz, StockOrderList>> = {
  stockAllot: 'transfer',
  stockCheck: 'check',
  demandApply: 'demandApply',
  manufactureOrder: 'manufacture',
};

/**
 * A type that has no entry above, known or new, refreshes 'inOut'.
 */
export const refreshLists = ({ bizType }: { bizType: SupplyReceiptBiz }) =>
  QelEventBus.eventBus.fire(OrderDisplayAction.onListRefresh(lists[bizType] ?? 'inOut'));
