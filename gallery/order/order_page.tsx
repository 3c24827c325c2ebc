/*
 * Builds the order page on the shared goods grid. The reducers change the lines, and the summary
 * is computed from them through a connector, so it has no state of its own to keep up to date.
 */
import { GoodsComponent } from '@/common_plugin/widget/goods_grid';
import { type Connector, component, page, slot, type ViewProps } from '@/toolkit/page_store';
import style from './order.module.css';
import { makeLines } from './order_line';
import { OrderState, orderReducers } from './order_state';

interface OrderSummary {
  lines: number;
  count: number;
}

/**
 * Has `get` only: the summary reads the order and never writes to it.
 */
const SummaryConnector: Connector<OrderState, OrderSummary> = {
  get: ({ goods: { items } }) => ({
    lines: items.length,
    count: items.reduce((sum, line) => sum + line.count, 0),
  }),
};

const Summary = component({
  view: ({ state }: ViewProps<OrderSummary>) => (
    <footer className={style.summary}>{`共 ${state.lines} 种，${state.count} 件`}</footer>
  ),
  // `get` makes a new object at each call, so comparing the objects themselves would always find a
  // change.
  shouldUpdate: (before, now) => before.lines !== now.lines || before.count !== now.count,
});

export const OrderPage = page({
  initState: ({ args }) => new OrderState(makeLines(Number(args.count))),
  view: ({ slots }: ViewProps<OrderState, 'goods' | 'summary'>) => (
    <div className={style.order}>
      <div className={style.area}>{slots.goods}</div>
      {slots.summary}
    </div>
  ),
  reducers: orderReducers,
  slots: { goods: slot('goods', GoodsComponent), summary: slot(SummaryConnector, Summary) },
  // The view only places its slots, and they redraw by themselves.
  shouldUpdate: () => false,
});
