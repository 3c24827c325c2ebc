import { LinkedScrollGroup } from '@/toolkit/linked_scroll';
import { ListPosition } from '@/toolkit/long_list';
import { ItemListState } from '@/toolkit/page_store';
import type { OrderLine } from './order_line';

export class GoodsState extends ItemListState<OrderLine> {
  readonly itemType = 'goods_cell';
  readonly scrollGroup = new LinkedScrollGroup();
  readonly position = new ListPosition();
  constructor(public items: OrderLine[]) {
    super();
  }
  keyOf(line: OrderLine) {
    return line.id;
  }
}

export interface OrderSummary {
  lines: number;
  count: number;
}

export class OrderState {
  summary: OrderSummary;
  goods: GoodsState;
  constructor(lines: OrderLine[]) {
    this.goods = new GoodsState(lines);
    this.summary = summaryOf(lines);
  }
}

export const summaryOf = (lines: readonly OrderLine[]): OrderSummary => ({
  lines: lines.length,
  count: lines.reduce((sum, line) => sum + line.count, 0),
});
