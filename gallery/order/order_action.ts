/*
 * Names the actions of the order page: those for the whole order, most of which its effects
 * answer, and those by which the goods list is changed.
 */
import { actionTypes, payload } from '@/toolkit/page_store';
import type { OrderLine } from './order_line';
import type { OrderSummary } from './order_state';

export const OrderAction = actionTypes('OrderAction', {
  loaded: payload<OrderLine[]>(),
  changeCount: payload<{ line: OrderLine; count: number }>(),
  onScanGunResult: payload<string>(),
  updateSummary: payload<OrderSummary>(),
});

export const GoodsAction = actionTypes('GoodsAction', {
  updateItem: payload<OrderLine>(),
  insertOnTop: payload<OrderLine>(),
  batchUpdateItems: payload<OrderLine[]>(),
});
