/*
 * Puts the state, view, loaders, reducers and effects of one kind of orders together into a page.
 * One set of loaders is made per call and shared by the initial state, the view, `loads` and the
 * common effects, so all of them speak of the same shop, list and order. The effects of the kind
 * are added to the common ones.
 */
import { type EffectTable, effectTable, page, type ViewProps } from '@/toolkit/page_store';
import { orderDisplayEffects } from './order_display_effect';
import type { OrderDisplayKind } from './order_display_kind';
import { initialState, type OrderDisplayState, orderListReducers, orderLoaders } from './order_display_state';
import { OrderDisplayView } from './order_display_view';

/**
 * The page of one kind of stock orders. `effects` does what only this kind can do:
 *
 *     export const StockCheckOrderDisplayPage = orderDisplayPage(StockCheckOrderDisplayConvert, stockCheckEffects);
 */
export function orderDisplayPage<Row, Order, Shop>(
  kind: OrderDisplayKind<Row, Order, Shop>,
  effects: EffectTable<OrderDisplayState<Row, Order, Shop>> = effectTable(),
) {
  type State = OrderDisplayState<Row, Order, Shop>;
  const loaders = orderLoaders(kind);
  return page({
    initState: ({ args }): State => initialState(loaders, args),
    view: (props: ViewProps<State>) => <OrderDisplayView kind={kind} loaders={loaders} {...props} />,
    loads: [loaders.shop, loaders.list, loaders.order],
    reducers: orderListReducers,
    effects: effectTable<State>(orderDisplayEffects(kind, loaders), effects),
  });
}
