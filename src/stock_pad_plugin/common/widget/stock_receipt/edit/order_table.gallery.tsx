/*
 * Shows the table cells of a stock order, its sections and its tab bar with made-up goods. One
 * list of columns serves two tables, and each table has a `GoodsState` with lines of its own. A
 * cell reads its line and answers input with `row.change`, which is given a function from the old
 * line to the new one, so a change in one table leaves the other as it is. The tab bar stands
 * alone and filters no lines.
 */
import { useState } from 'preact/compat';
import { type GoodsColumn, GoodsComponent, GoodsState } from '@/common_plugin/widget/goods_grid';
import { SegmentedControl } from '@/common_plugin/widget/segmented_control/segmented_control';
import { PageView, page, slot, type ViewProps } from '@/toolkit/page_store';
import type { GalleryEntry } from '../../../../../../gallery/gallery_entry';
import {
  GoodsBasicItem,
  ItemActionDisplayCell,
  ItemActionInputCell,
  ItemActionInputMoreCell,
  ItemActionNumberInputCell,
  ItemActionStepperCell,
  ItemActionTransPriceCell,
  removeColumn,
} from './cells';
import { GoodsSection } from './goods_section';

interface Line {
  uniqueId: string;
  name: string;
  amount: string;
  price: string;
  note: string;
}

/**
 * The amount starts empty so that the hint and the error of the stepper can be seen; the price is
 * filled in so that its cells have something to show.
 */
const lineOf = (uniqueId: string, name: string): Line => ({
  uniqueId,
  name,
  amount: '',
  price: '12.5',
  note: '',
});

const columns: GoodsColumn<Line>[] = [
  {
    title: '商品',
    fixed: 'left',
    cell: ({ name }) => <GoodsBasicItem title={name} texts={['白色,M', 'S800001', '库存单位：件']} />,
  },
  {
    title: '数量',
    // The error needs both an empty amount and a table that shows errors. Amounts are text, so "0"
    // counts as entered: `!'0'` is false, `!''` is true.
    cell: ({ amount }, row) => (
      <ItemActionStepperCell
        value={amount}
        allowEmpty
        hintText="2箱=24件"
        errorText={row.showError && !amount ? '请输入数量' : null}
        onChanged={(text) => row.change((line) => ({ ...line, amount: text }))}
      />
    ),
  },
  {
    title: '单价',
    width: 220,
    cell: ({ price }, row) => (
      <ItemActionTransPriceCell
        value={price}
        unitName="件"
        onChanged={(text) => row.change((line) => ({ ...line, price: text }))}
      />
    ),
  },
  {
    title: '成本',
    // Edits the same `price` as the column before: 13 typed here stands there, too.
    cell: ({ price }, row) => (
      <ItemActionNumberInputCell
        value={price}
        suffix="元"
        onChanged={(text) => row.change((line) => ({ ...line, price: text }))}
      />
    ),
  },
  {
    title: '备注',
    cell: ({ note }, row) => (
      <ItemActionInputCell
        text={note}
        placeHolder="请输入备注"
        maxLength={100}
        onChanged={(text) => row.change((line) => ({ ...line, note: text }))}
      />
    ),
  },
  {
    title: '原因',
    // Shows the note typed in the column before. The error text is fixed, so it does not depend on
    // what the line holds.
    cell: ({ note }) => (
      <ItemActionInputMoreCell
        text={note}
        placeHolder="请选择原因"
        errorText="请选择原因"
        onPressed={() => {}}
      />
    ),
  },
  {
    title: '库存',
    cell: () => <ItemActionDisplayCell text="12" buttonTitle="查看唯一码" errorText="库存不足" />,
  },
  removeColumn,
];

/** The same goods stands in both: what is made, and what it is made of. */
const SectionsPage = page({
  // `showError` is set on the finished state, as the constructor is given columns and lines. With
  // it the empty amount of line "a" is marked, while "b" and "c", just as empty, show no error.
  initState: () => ({
    products: Object.assign(new GoodsState(columns, [lineOf('a', '纯棉T恤')]), { showError: true }),
    materials: new GoodsState(columns, [lineOf('b', '纯棉T恤'), lineOf('c', '棉袜')]),
  }),
  // The tables come in ready-made as `slots`, whose names match the fields of the state. The view
  // itself reads the number of lines, to tell a section whether it is empty.
  view: ({
    state,
    slots,
  }: ViewProps<Record<'products' | 'materials', GoodsState<Line>>, 'products' | 'materials'>) => (
    <div>
      <GoodsSection title="成品信息" isEmpty={state.products.items.length === 0}>
        {slots.products}
      </GoodsSection>
      <GoodsSection title="原材料" isEmpty={state.materials.items.length === 0}>
        {slots.materials}
      </GoodsSection>
    </div>
  ),
  slots: { products: slot('products', GoodsComponent), materials: slot('materials', GoodsComponent) },
});

function Segments() {
  // Starts with the key of the first segment, so that one is marked from the beginning.
  const [selected, select] = useState('all');
  const segments = [
    ['all', '全部'],
    ['counted', '已盘'],
    ['open', '未盘'],
  ] as const;
  return <SegmentedControl label="盘点商品" segments={segments} selected={selected} onSelect={select} />;
}

export default {
  title: 'Table of an order',
  states: {
    'two sections, with each kind of cell': () => <PageView page={SectionsPage} />,
    'segment bar': () => <Segments />,
  },
} satisfies GalleryEntry;
