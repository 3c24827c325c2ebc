/*
 * Shows the goods table in two ways: as a plain list that can only be looked at, and as a page
 * whose cells change their lines. In the second, a button hands `row.change` a function that
 * returns a new line, or null to take it out, and the page's state draws the result. Cells that
 * return a list give one entry for each lot, in the same order in every column, so that the
 * sub-rows belong together.
 */
import { useState } from 'preact/compat';
import { KQButton } from '@/qelkitplugins_ui';
import { PageView, page, slot, type ViewProps } from '@/toolkit/page_store';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { GoodsAction, type GoodsColumn, GoodsComponent, GoodsGrid, GoodsState } from './index';

interface Line {
  uniqueId: number;
  name: string;
  lots: { code: string; count: number }[];
  showError?: boolean;
}

/**
 * A function, so that each table gets objects of its own. The milk has three lots, with counts 3,
 * 4 and 5; the shirt's count of 0 brings out the error text.
 */
const lines = (): Line[] => [
  { uniqueId: 1, name: '苏打饼干', lots: [{ code: '-', count: 12 }] },
  {
    uniqueId: 2,
    name: '有机全脂牛奶 250ml×12 家庭装',
    lots: ['B0412', 'B0419', 'B0426'].map((code, at) => ({ code, count: at + 3 })),
  },
  { uniqueId: 3, name: '纯棉短袖T恤', lots: [{ code: '-', count: 0 }] },
];

const shown: GoodsColumn<Line>[] = [
  { title: '商品', fixed: 'left', width: 180, cell: ({ name }) => <b>{name}</b> },
  { title: '批号', width: 140, cell: ({ lots }) => lots.map(({ code }) => code) },
  {
    title: '库存',
    width: 120,
    tip: '本店当前可用的库存',
    cell: ({ lots }) => lots.map(({ count }) => count),
  },
  { title: '单位', width: 100, cell: () => '件' },
  { title: '操作', fixed: 'right', width: 100, cell: () => '查看' },
];

/**
 * Copies the line and the lot instead of changing them, and never goes below 0: 12 and 1 give 13,
 * while 0 and -1 stay 0.
 */
const changed = (line: Line, code: string, by: number): Line => ({
  ...line,
  lots: line.lots.map((lot) => (lot.code === code ? { code, count: Math.max(0, lot.count + by) } : lot)),
});

/**
 * Without B0412 the milk keeps two lots. The biscuits have a single lot, so removing it gives
 * null, and the line goes too.
 */
function without(line: Line, code: string): Line | null {
  const lots = line.lots.filter((lot) => lot.code !== code);
  return lots.length > 0 ? { ...line, lots } : null;
}

const edited: GoodsColumn<Line>[] = [
  ...shown.slice(0, 2),
  {
    title: '出库数量',
    // The button works on `now`, not on the `lots` that were drawn, so quick presses add up even
    // before the cell is drawn again.
    cell: ({ lots }, row) =>
      lots.map(({ code, count }) => (
        <span key={code}>
          <KQButton
            title={`${count}`}
            type="ghost"
            size="small"
            onPressed={() => row.change((now) => changed(now, code, 1))}
          />
          {row.showError && count === 0 && <p style={{ color: 'var(--kq-red)' }}>数量不能为0</p>}
        </span>
      )),
  },
  {
    title: '操作',
    titleAction: { label: '自定义列设置', action: GoodsAction.customForm() },
    fixed: 'right',
    width: 100,
    cell: ({ lots }, row) =>
      lots.map(({ code }) => (
        <KQButton
          key={code}
          title="移除"
          type="text"
          size="small"
          onPressed={() => row.change((now) => without(now, code))}
        />
      )),
  },
];

const EditorPage = page({
  // Called for the page's state, so the lines are made afresh there. `selected` is a line's
  // `uniqueId`, not its position: 1 marks the biscuits.
  initState: () => ({
    goods: Object.assign(new GoodsState(edited, lines()), { selected: 1, showError: true }),
  }),
  view: ({ slots }: ViewProps<unknown, 'goods'>) => slots.goods,
  slots: { goods: slot('goods', GoodsComponent) },
});

function Shown() {
  // Passes the function itself, so it runs once and the list stays the same object when this is
  // drawn again.
  const [items] = useState(lines);
  return <GoodsGrid columns={shown} lines={items} />;
}

export default {
  title: 'Goods grid',
  states: {
    'lines that are shown': Shown,
    'narrower than its columns': () => (
      <div style={{ width: 480 }}>
        <Shown />
      </div>
    ),
    'lines that are edited, the first one marked': () => <PageView page={EditorPage} />,
  },
} satisfies GalleryEntry;
