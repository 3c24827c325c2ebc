/*
 * Puts the order page together from a goods list and a summary that each keep their own part of
 * the state. Actions for the whole order go to the effects, which turn them into one action for
 * the goods and one for the summary. The two must be sent together, as the summary is stored and
 * not counted from the lines.
 */
import { component, copyWith, effectTable, page, reducerTable, slot } from '@/toolkit/page_store';
import { GoodsAction, OrderAction } from './order_action';
import { makeLine, makeLines, type OrderLine } from './order_line';
import { type GoodsState, OrderState, type OrderSummary, summaryOf } from './order_state';
import { GoodsLineView, GoodsView, OrderView, SummaryView } from './order_view';

const GoodsLine = component({
  view: GoodsLineView,
  reducers: reducerTable<OrderLine>().on(GoodsAction.updateItem, (line, changed) =>
    line.id === changed.id ? changed : line,
  ),
});

const Goods = component({
  view: GoodsView,
  rows: { goods_cell: GoodsLine },
  reducers: reducerTable<GoodsState>()
    .on(GoodsAction.insertOnTop, (state, line) => copyWith(state, { items: [line, ...state.items] }))
    .on(GoodsAction.batchUpdateItems, (state, items) => copyWith(state, { items })),
  // Other changes of the state, with the same `items`, don't redraw the list.
  shouldUpdate: (before, now) => before.items !== now.items,
});

const Summary = component({
  view: SummaryView,
  reducers: reducerTable<OrderSummary>().on(OrderAction.updateSummary, (_, summary) => summary),
});

const effects = effectTable<OrderState>()
  .on(OrderAction.loaded, ({ dispatch }, lines) => {
    dispatch(GoodsAction.batchUpdateItems(lines));
    dispatch(OrderAction.updateSummary(summaryOf(lines)));
  })
  .on(OrderAction.changeCount, ({ state, dispatch }, { line, count }) => {
    // Only the difference is added, without going through all lines: with a sum of 10, a line
    // going from 2 to 5 gives 13.
    const { lines, count: sum } = state.summary;
    dispatch(GoodsAction.updateItem({ ...line, count }));
    dispatch(OrderAction.updateSummary({ lines, count: sum + count - line.count }));
  })
  .on(OrderAction.onScanGunResult, ({ state, dispatch }, code) => {
    const line = state.goods.items.find((item) => item.code === code);
    // A known code counts one more, by the same way as a change by hand.
    if (line) return dispatch(OrderAction.changeCount({ line, count: line.count + 1 }));
    const { lines, count } = state.summary;
    dispatch(GoodsAction.insertOnTop({ ...makeLine(Number(code.slice(2))), count: 1 }));
    dispatch(OrderAction.updateSummary({ lines: lines + 1, count: count + 1 }));
  });

export const OrderPage = page({
  initState: ({ args }) => new OrderState(makeLines(Number(args.count))),
  view: OrderView,
  effects,
  slots: { goods: slot('goods', Goods), summary: slot('summary', Summary) },
  // The view only places its slots, and they redraw by themselves.
  shouldUpdate: () => false,
});
