/*
 * Holds the order's state and the reducers for loading lines and scanning codes. The lines live
 * within the grid's own state, so each change goes through `withLines`.
 */
import { GoodsState } from '@/common_plugin/widget/goods_grid';
import { actionTypes, copyWith, payload, reducerTable } from '@/toolkit/page_store';
import { columns } from './order_columns';
import { makeLine, type OrderLine } from './order_line';

export class OrderState {
  goods: GoodsState<OrderLine>;
  constructor(lines: OrderLine[]) {
    this.goods = new GoodsState(columns, lines);
  }
}

export const OrderAction = actionTypes('OrderAction', {
  loaded: payload<OrderLine[]>(),
  onScanGunResult: payload<string>(),
});

/**
 * Copies both levels, so that the order and its goods are new objects even if `items` is the same
 * array.
 */
const withLines = (state: OrderState, items: OrderLine[]) =>
  copyWith(state, { goods: copyWith(state.goods, { items }) });

export const orderReducers = reducerTable<OrderState>()
  .on(OrderAction.loaded, withLines)
  .on(OrderAction.onScanGunResult, (state, code) => {
    const { items } = state.goods;
    const index = items.findIndex((line) => line.code === code);
    // An unknown code has index -1, which gives `undefined` here and leads to a new line on top.
    const line = items[index];
    if (!line) return withLines(state, [{ ...makeLine(Number(code.slice(2))), count: 1 }, ...items]);
    // Into the same array, as the list itself has not changed.
    items[index] = { ...line, count: line.count + 1 };
    return withLines(state, items);
  });
