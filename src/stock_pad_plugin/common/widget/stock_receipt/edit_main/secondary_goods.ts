import type { GoodsColumn, GoodsLine, GoodsState } from '@/common_plugin/widget/goods_grid';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import { type Connector, copyWith } from '@/toolkit/page_store';
import type { AnyOrder } from './order_edit_state';

/** What stands above a table of goods, and in its place while it has none. */
export interface GoodsHeading {
  title: string;
  tips: string;
}

/** Goods that follow from the lines of an order, as materials do from what is made of them. */
export interface SecondaryGoods<Line> extends GoodsHeading {
  columns: readonly GoodsColumn<Line>[];
  /** What they follow from. When this is another text they are made anew, without what was typed in them. */
  basisOf(goodsList: readonly Line[]): string;
  convert(goodsList: readonly Line[]): Line[];
}

interface HasSections {
  sections?: { secondary: SecondaryGoods<OrderGoods> };
}

/** The second table of an order as it follows from the lines now; none for most kinds of order. */
function secondaryGoodsOf({ sections }: HasSections, order: AnyOrder): GoodsState<OrderGoods> | null {
  if (!sections) return null;
  const { basisOf, columns, convert } = sections.secondary;
  const { goodsList, secondaryGoods, secondaryFor } = order;
  const basis = basisOf(goodsList);
  if (basis === secondaryFor) return secondaryGoods;
  const items = secondaryFor === null ? secondaryGoods.items : convert(goodsList);
  order.secondaryFor = basis;
  order.secondaryGoods = copyWith(secondaryGoods, { columns, items });
  return order.secondaryGoods;
}

export function secondaryListOf<Order extends AnyOrder>(
  kind: HasSections,
  order: Order,
): Order['secondaryList'] {
  secondaryGoodsOf(kind, order);
  return order.secondaryList;
}

export const secondaryTable = (kind: HasSections): Connector<AnyOrder, GoodsState<GoodsLine>> => ({
  get: (order) => (order.start.value ? secondaryGoodsOf(kind, order) : null),
  set(order, goods) {
    order.secondaryGoods = goods as GoodsState<OrderGoods>;
  },
});
