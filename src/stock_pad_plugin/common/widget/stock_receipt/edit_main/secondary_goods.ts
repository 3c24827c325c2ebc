import type { GoodsColumn, GoodsLine, GoodsState } from '@/common_plugin/widget/goods_grid';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import { type Connector, copyWith } from '@/toolkit/page_store';
import type { OrderEditState } from './order_edit_state';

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

interface HasSections<Line> {
  sections?: { secondary: SecondaryGoods<Line> };
}

/** The second table of an order as it follows from the lines now; none for most kinds of order. */
function secondaryGoodsOf<Detail, Line extends OrderGoods, Shop>(
  { sections }: HasSections<Line>,
  order: OrderEditState<Detail, Line, Shop>,
): GoodsState<Line> | null {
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

export const secondaryListOf = <Detail, Line extends OrderGoods, Shop>(
  kind: HasSections<Line>,
  order: OrderEditState<Detail, Line, Shop>,
): readonly Line[] => secondaryGoodsOf(kind, order)?.items ?? [];

export const secondaryTable = <Detail, Line extends OrderGoods, Shop>(
  kind: HasSections<Line>,
): Connector<OrderEditState<Detail, Line, Shop>, GoodsState<GoodsLine>> => ({
  get: (order) =>
    order.start.value ? (secondaryGoodsOf(kind, order) as unknown as GoodsState<GoodsLine> | null) : null,
  set(order, goods) {
    order.secondaryGoods = goods as unknown as GoodsState<Line>;
  },
});
