import { GoodsComponent, type GoodsLine, type GoodsState } from '@/common_plugin/widget/goods_grid';
import { KQModalRoute } from '@/common_plugin/widget/modal/modal_route';
import type { Anchor } from '@/toolkit/page_container';
import { type Connector, PageView, page, slot } from '@/toolkit/page_store';
import { skuSelectEffects } from './sku_select_effect';
import {
  choice,
  type SkuLine,
  type SkuSelectOptions,
  SkuSelectState,
  skuSelectReducers,
} from './sku_select_state';
import { StockReceiptSkuSelectWidget } from './stock_receipt_sku_select_widget';

/** The kinds of the chosen tag. The lines of the others wait in theirs. */
const shownTable: Connector<SkuSelectState, GoodsState<GoodsLine>> = {
  get: ({ tags, selectedTag }) => tags[selectedTag]?.goods as unknown as GoodsState<GoodsLine>,
  set(state, goods) {
    const table = goods as unknown as GoodsState<SkuLine>;
    state.tags = state.tags.map((tag, at) => (at === state.selectedTag ? { ...tag, goods: table } : tag));
  },
};

const SkuSelectPage = page({
  initState: ({ args }) => new SkuSelectState(args.options as SkuSelectOptions<SkuLine>),
  view: StockReceiptSkuSelectWidget,
  loads: [choice],
  reducers: skuSelectReducers,
  effects: skuSelectEffects,
  slots: { goods: slot(shownTable, GoodsComponent) },
});

export const StockReceiptSkuSelect = {
  /**
   * Lets the clerk enter how much of each kind of a goods he wants, in a panel above the order. Gives the lines that he has
   * changed, to put into the order. Null when he closes it.
   */
  show: <Line extends SkuLine>(anchor: Anchor, options: SkuSelectOptions<Line>) =>
    KQModalRoute.push<Line[]>(anchor, 0.6, () => <PageView page={SkuSelectPage} args={{ options }} />, {
      // A tap beside it would throw away what has been entered.
      dismissible: 'back',
    }),
};
