/*
 * Links an order to the state of its goods table: a read hands that state over, with its columns
 * renewed first when needed, and a write puts the table's changes back into the order.
 */
import type { GoodsLine, GoodsState } from '@/common_plugin/widget/goods_grid';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import { type Connector, copyWith } from '@/toolkit/page_store';
import type { AnyKind } from './order_edit_kind';
import type { AnyOrder } from './order_edit_state';

/** The table of an order, with the columns for the order as it stands. */
export const orderTable = (kind: AnyKind): Connector<AnyOrder, GoodsState<GoodsLine>> => ({
  get(order) {
    if (!order.start.value) return null;
    const basis = [order.detail, order.shop, order.goodsList];
    // The parts are compared by identity: a new list with equal lines rebuilds the columns, one
    // changed in place does not.
    if (basis.some((part, at) => part !== order.columnsFor[at])) {
      order.columnsFor = basis;
      order.goods = copyWith(order.goods, { columns: kind.initGoodsSegment(order) });
    }
    return order.goods;
  },
  set(order, goods) {
    order.goods = goods as GoodsState<OrderGoods>;
  },
});
