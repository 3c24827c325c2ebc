/*
 * Puts a goods picker beside the order lines that it makes. Choosing a product dispatches
 * onSpuSelect, whose effect opens the SKU picker with the current lines; what comes back is
 * dispatched as insert, and the reducer merges it into state.goods. The grid, the total above it
 * and both pickers read that same list, so a change to a line must go through the state to reach
 * them all.
 */
import { type GoodsColumn, GoodsComponent, GoodsState } from '@/common_plugin/widget/goods_grid';
import { KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import { StockAbilityCode } from '@/stock_common_plugin/common/definition/stock_ability_code';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import type { GoodsSpuModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import { ItemActionStepperCell } from '@/stock_pad_plugin/common/widget/stock_receipt/edit/cells';
import { StockReceiptGoodsSelect } from '@/stock_pad_plugin/common/widget/stock_receipt/goods_select/stock_receipt_goods_select';
import { querySkuLines } from '@/stock_pad_plugin/common/widget/stock_receipt/sku_select/sku_lines';
import { StockReceiptSkuSelect } from '@/stock_pad_plugin/common/widget/stock_receipt/sku_select/stock_receipt_sku_select';
import {
  actionTypes,
  copyWith,
  effectTable,
  page,
  payload,
  reducerTable,
  slot,
  type ViewProps,
} from '@/toolkit/page_store';
import style from './goods_select_page.module.css';

type Line = StockOutOrderGoods;

/**
 * Serves the order grid and the SKU picker alike. The text from the stepper is converted to a
 * stock amount before it goes into appAmount, the field that sumOf adds up.
 */
const amount: GoodsColumn<Line> = {
  title: '出库数量',
  cell: ({ appStockOutAmountStr }, row) => (
    <ItemActionStepperCell
      value={appStockOutAmountStr}
      onChanged={(value) =>
        row.change((line) => Object.assign(line, { appAmount: StockNumberConvert.toStockAmount(value) }))
      }
    />
  ),
};
const stock: GoodsColumn<Line> = {
  title: '可用库存',
  cell: ({ appCanOutAmount }) => StockNumberConvert.toAmountStr(appCanOutAmount),
};
const name: GoodsColumn<Line> = {
  title: '商品',
  // Drops a missing name or specification before joining, so that no stray space is left.
  cell: (line) => [line.productName, line.specifications].filter(Boolean).join(' '),
};

const SampleAction = actionTypes('GoodsSelectSample', {
  onSpuSelect: payload<GoodsSpuModel>(),
  insert: payload<Line[]>(),
});

class SampleState {
  goods = new GoodsState<Line>([name, amount]);
}

const sumOf = (lines: readonly Line[]) => {
  // Adds the stored numbers and formats only the total. The start value 0 covers an empty list.
  const total = lines.reduce((sum, { appAmount }) => sum + appAmount, 0);
  return `共 ${lines.length} 种，总数 ${StockNumberConvert.toAmountStr(total)}`;
};

const View = ({ state, dispatch, slots }: ViewProps<SampleState, 'goods'>) => (
  <KQCupertinoPageScaffold navigationBar={<KQNavigationBar title="选择商品" />}>
    <div className={style.panes}>
      <div className={style.order}>
        <output>{sumOf(state.goods.items)}</output>
        {slots.goods}
      </div>
      <div className={style.goods}>
        <StockReceiptGoodsSelect
          abilityCode={StockAbilityCode.stockOut}
          goodsList={state.goods.items}
          unavailableText={({ stockNum }) => ((stockNum ?? 0) > 0 ? null : '库存不足，无法出库')}
          onSpuSelect={(spu) => dispatch(SampleAction.onSpuSelect(spu))}
        />
      </div>
    </div>
  </KQCupertinoPageScaffold>
);

/** The goods picker and the SKU picker beside the lines that they make. */
export const GoodsSelectSamplePage = page({
  initState: () => new SampleState(),
  view: View,
  reducers: reducerTable<SampleState>().on(SampleAction.insert, (state, lines) => {
    // Merges by uniqueId into the lines held now. With A and B in the order and B2 (same id as B)
    // and C coming in, kept is A, B2, and the result is A, B2, C.
    const coming = new Map(lines.map((line) => [line.uniqueId, line]));
    // A line that comes back takes the place of the old one, so the order of the lines doesn't
    // jump.
    const kept = state.goods.items.map((line) => coming.get(line.uniqueId) ?? line);
    // The Set compares objects by identity. It drops the second B2 because kept holds the very
    // object from lines; copying a line in the step before would list it twice.
    const items = [...new Set([...kept, ...lines])];
    // The inner copy changes only the items, so the grid keeps its columns.
    return copyWith(state, { goods: copyWith(state.goods, { items }) });
  }),
  effects: effectTable<SampleState>().on(
    SampleAction.onSpuSelect,
    async ({ anchor, state, dispatch }, spuModel) => {
      const lines = await StockReceiptSkuSelect.show<Line>(anchor, {
        spuModel,
        goodsList: state.goods.items,
        load: () => querySkuLines(StockOutOrderGoods, spuModel),
        // The available stock is shown only in the picker, next to the amount being entered.
        convertSkuHeaderItem: () => [amount, stock],
        subOf: ({ salePriceStr }) => `零售价：${salePriceStr ?? '-'}元`,
        desc: sumOf,
      });
      // No result leaves the order alone. An empty array does pass this test, but merging it gives
      // the same lines again.
      if (lines) dispatch(SampleAction.insert(lines));
    },
  ),
  slots: { goods: slot('goods', GoodsComponent) },
});
