import { loads } from '@/common_plugin/load';
import { type GoodsColumn, GoodsState } from '@/common_plugin/widget/goods_grid';
import type { Goods } from '@/stock_common_plugin/feature/product/model/goods';
import type { GoodsSpuModel, Skus } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import type { StockInfo } from '@/stock_common_plugin/feature/stock/model/stock_info';
import { LinkedScrollGroup } from '@/toolkit/linked_scroll';
import { actionTypes, copyWith, type EffectContext, payload, reducerTable } from '@/toolkit/page_store';
import { skuColumn } from './sku_column';
import { mergeSkuLines } from './sku_lines';
import { tagsOf } from './sku_names';

/** What the picker needs of an order line. */
export interface SkuLine extends Goods {
  readonly uniqueId: string;
  appStockInfo?: StockInfo | null;
}

/** A goods with all its kinds, and a new line for each. */
export interface SkuChoice<Line extends SkuLine> {
  spuModel: GoodsSpuModel;
  lines: Line[];
}

/** What an order says of the goods whose kinds are chosen. */
export interface SkuSelectOptions<Line extends SkuLine> {
  /** The goods that was tapped. */
  spuModel: GoodsSpuModel;
  /** The lines of the order. Those of this goods are edited as copies. */
  goodsList: readonly Line[];
  load(): Promise<SkuChoice<Line>>;
  /** `lines` are those of the panel as they stand whenever it is asked. */
  convertSkuHeaderItem(spuModel: GoodsSpuModel, lines: () => Line[]): GoodsColumn<Line>[];
  /** Stands below the name of a kind. */
  subOf?(line: Line): string;
  /** The sum of the chosen lines. */
  desc(lines: Line[]): string;
  /** Whether a line that the clerk has changed is chosen by that. Default: always. */
  isChosen?(line: Line): boolean;
  /** Why the chosen lines cannot go into the order yet. */
  checkGoods?(lines: Line[]): string | null;
  /** Adds what these need in the order. When it fails the panel stays open. */
  completeLines?(lines: Line[]): Promise<void>;
}

type Options = SkuSelectOptions<SkuLine>;
type Table = GoodsState<SkuLine>;

/** A value of the first specification, with the kinds that have it. */
export interface SkuTagItem {
  /** Its id, or else its text. */
  valueId: Skus['skuId'] | string | null;
  name: string | null;
  goods: Table;
}

export const choice = loads('choice', async (context: EffectContext<SkuSelectState>) => {
  const { options } = context.state;
  const { spuModel, lines } = await options.load();
  const columns = options.convertSkuHeaderItem(spuModel, () => context.state.lines);
  context.dispatch(SkuSelectAction.show({ spuModel, lines, columns }));
  return true as const;
});

export class SkuSelectState {
  choice = choice.initial();
  spuModel: GoodsSpuModel;
  /** The name of the first specification; null when there is only one, and so no tags to choose from. */
  tagTitle: string | null = null;
  tags: readonly SkuTagItem[] = [];
  /** The place of the tag whose kinds are shown. */
  selectedTag = 0;
  /** Lines that are neither on the order nor changed: they stay out of it. */
  untouched: ReadonlySet<SkuLine> = new Set();
  /** All lines as they were when they came. */
  before: ReadonlySet<SkuLine> = new Set();

  constructor(readonly options: Options) {
    this.spuModel = options.spuModel;
  }

  get lines(): SkuLine[] {
    return this.tags.flatMap(({ goods }) => goods.items);
  }
  get chosenLines(): SkuLine[] {
    const { isChosen } = this.options;
    return this.lines.filter((line) => !this.untouched.has(line) && isChosen?.(line) !== false);
  }
  get changedLines(): SkuLine[] {
    return this.chosenLines.filter((line) => !this.before.has(line));
  }
}

interface ShownChoice extends SkuChoice<SkuLine> {
  columns: GoodsColumn<SkuLine>[];
}

export const SkuSelectAction = actionTypes('SkuSelectAction', {
  show: payload<ShownChoice>(),
  /** Shows the kinds of another tag, by its place. */
  updateSpec: payload<number>(),
  onGoodsSave: payload(),
});

function show(state: SkuSelectState, { spuModel, lines: fresh, columns: own }: ShownChoice): SkuSelectState {
  const { goodsList, subOf } = state.options;
  const lines = mergeSkuLines(fresh, goodsList);
  const columns = [skuColumn(spuModel, subOf), ...own];
  const scrollGroup = new LinkedScrollGroup();
  const { title: tagTitle, tags } = tagsOf(spuModel);
  return copyWith(state, {
    spuModel,
    tagTitle,
    tags: tags.map(({ skuIds, ...tag }) => {
      const items = lines.filter(({ skuId }) => skuIds.has(skuId));
      return { ...tag, goods: Object.assign(new GoodsState(columns, items), { scrollGroup }) };
    }),
    selectedTag: 0,
    untouched: new Set(fresh),
    before: new Set(lines),
  });
}

export const skuSelectReducers = reducerTable<SkuSelectState>()
  .on(SkuSelectAction.show, show)
  .on(SkuSelectAction.updateSpec, (state, selectedTag) => copyWith(state, { selectedTag }));
