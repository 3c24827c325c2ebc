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

/** Lines of the same goods are ticked together. */
export const itemIdOf = ({ itemId }: GoodsInfo) => (itemId === null ? '' : String(itemId));

export class PrintSubOrderState extends pageState('PrintSubOrderPage', {
  listData: list(any).or([]),
  printType: text.or(''),
  orderNo: text.or(''),
}) {
  readonly lines = this.listData.map((line) => GoodsInfo.fromJson(line));
  readonly kind: Kind = kinds[this.printType] ?? { type: 0, title: '打印分单小票' };
  selected: ReadonlySet<string> = new Set();

  get isAllSelect() {
    return this.lines.length > 0 && this.lines.every((line) => this.selected.has(itemIdOf(line)));
  }
}

export const PrintSubOrderAction = actionTypes('PrintSubOrderAction', {
  allSelectGoods: payload<boolean>(),
  goodsSelectChange: payload<GoodsInfo>(),
  printSubOrder: payload(),
});

export const printSubOrderReducers = reducerTable<PrintSubOrderState>()
  .on(PrintSubOrderAction.allSelectGoods, (state, isAll) =>
    copyWith(state, { selected: new Set(isAll ? state.lines.map(itemIdOf) : []) }),
  )
  .on(PrintSubOrderAction.goodsSelectChange, (state, line) =>
    copyWith(state, { selected: toggled(state.selected, itemIdOf(line)) }),
  );
