/*
 * Puts together the page of one kind of stock order from the parts that all kinds share and what
 * the kind says of its own. `initState` makes the order with its header, then `start` fetches the
 * shop and the lines, and from there on the effects and the two tables work on that one state.
 */
import { loads } from '@/common_plugin/load';
import { GoodsAction, GoodsComponent } from '@/common_plugin/widget/goods_grid';
import {
  copyWith,
  type EffectContext,
  type EffectTable,
  effectTable,
  page,
  reducerTable,
  slot,
} from '@/toolkit/page_store';
import { StockReceiptOrderEditType } from '../../../definition/stock_receipt_order_edit_type';
import { scanEffects } from '../scan/scan_effects';
import { orderEditEffects } from './order_edit_effect';
import type { AnyKind, OrderEditKind } from './order_edit_kind';
import { type AnyOrder, OrderEditAction, OrderEditState, orderEditReducers } from './order_edit_state';
import { orderGoods } from './order_goods';
import { orderTable } from './order_table';
import { secondaryTable } from './secondary_goods';
import { selectGoodsEffects } from './select_goods_effect';
import { StockReceiptEditWidget } from './stock_receipt_edit_widget';
import { withSavedLines } from './with_saved_lines';

/** As all orders have them, but the line that was counted last is marked. */
const markingReducers = reducerTable<AnyOrder>(orderEditReducers).on(
  GoodsAction.updateItem,
  (order, { uniqueId: selected }) => copyWith(order, { goods: copyWith(order.goods, { selected }) }),
);

/** The page that edits one kind of stock order. `effects` are the kind's own, or replace those that all pages have. */
export function orderEditPage<Order extends AnyOrder>(
  own: OrderEditKind<Order>,
  effects: EffectTable<Order> = effectTable(),
) {
  // The shared parts work with any order, so the type is widened here; `initState` narrows the
  // state back to `Order`.
  const kind: AnyKind = own;
  const start = loads('start', async ({ anchor, dispatch, state }: EffectContext<AnyOrder>) => {
    const isSaved = state.editType === StockReceiptOrderEditType.edit;
    // The shop comes first, in a copy of the order, because `requestOrderDetail` may read it and
    // the state has none yet.
    const order = copyWith(state, { shop: await kind.init(isSaved) });
    // The answer is spread last and can replace the type: a new order that goes on with a draft
    // can become an edit, and its lines then count as saved.
    const starting = { editType: state.editType, ...(await kind.requestOrderDetail(order, anchor)) };
    // Shop and lines go in together, so no lines are drawn without the settings they need.
    dispatch(OrderEditAction.update({ shop: order.shop, ...withSavedLines(starting) }));
    // Comes after the update, so whoever waits for `ready` finds the lines there. If a request
    // above fails, this is not reached and `ready` stays open.
    state.setReady();
    return true as const;
  });
  return page({
    // Setting `start` is what makes `isBegun` true. The scan presenter is made anew for this page,
    // so it shares no fields with that of another order.
    initState: ({ args }) =>
      copyWith(new OrderEditState(kind.initState(args)) as AnyOrder, {
        start: start.initial(),
        lineStock: kind,
        scanPresenter: kind.scanPresenter ? new kind.scanPresenter() : null,
      }) as Order,
    view: (props) => <StockReceiptEditWidget {...props} kind={kind} />,
    loads: [start],
    reducers: kind.marksCounted ? markingReducers : orderEditReducers,
    effects: effectTable<Order>(
      scanEffects,
      orderEditEffects(kind),
      kind.abilityCode ? selectGoodsEffects(kind) : effectTable(),
      effects,
    ),
    slots: {
      goods: slot(orderTable(kind), orderGoods(kind.removal?.last)),
      secondaryGoods: slot(secondaryTable(kind), GoodsComponent),
    },
  });
}
