import { any, list, text } from '@/toolkit/model';
import { actionTypes, copyWith, pageState, payload, reducerTable } from '@/toolkit/page_store';
import { toggled } from '@/toolkit/toggled';
import { GoodsInfo } from '@/trade_common_plugin/feature/order/model/body_row/goods_info';
import type { SplitPrintType } from '@/trade_common_plugin/feature/sale_order/sale_order_service';

interface Kind {
  /** 0 for the server when the opener hasn't said. */
  type: SplitPrintType | 0;
  title: string;
}

const kinds: Record<string, Kind> = {
  print_order_sub_merge: { type: 1, title: '打印分单汇总小票' },
  print_order_sub_split: { type: 2, title: '打印分单拆分小票' },
};

/** Lines of the same goods are ticked together; one without an id can't be, as the server would not know it. */
export const itemIdOf = ({ itemId }: GoodsInfo) => (itemId ? String(itemId) : null);

export class PrintSubOrderState extends pageState('PrintSubOrderPage', {
  listData: list(any).or([]),
  printType: text.or(''),
  orderNo: text.or(''),
}) {
  readonly lines = this.listData.map((line) => GoodsInfo.fromJson(line));
  readonly kind: Kind = kinds[this.printType] ?? { type: 0, title: '打印分单小票' };
  selected: ReadonlySet<string> = new Set();

  /** Of all lines that can be ticked. */
  readonly itemIds = this.lines.flatMap((line) => itemIdOf(line) ?? []);

  get isAllSelect() {
    return this.itemIds.length > 0 && this.itemIds.every((id) => this.selected.has(id));
  }
}

export const PrintSubOrderAction = actionTypes('PrintSubOrderAction', {
  allSelectGoods: payload<boolean>(),
  goodsSelectChange: payload<string>(),
  printSubOrder: payload(),
});

export const printSubOrderReducers = reducerTable<PrintSubOrderState>()
  .on(PrintSubOrderAction.allSelectGoods, (state, isAll) =>
    copyWith(state, { selected: new Set(isAll ? state.itemIds : []) }),
  )
  .on(PrintSubOrderAction.goodsSelectChange, (state, itemId) =>
    copyWith(state, { selected: toggled(state.selected, itemId) }),
  );
