/*
 * Checks what the goods table draws and what it leaves alone. The quantity column notes each line
 * it draws in `drawn` and keeps the milk's `row`, so that tests can change that line as a cell
 * would. A small page holds the state, and its view hands out `show`, with which a test replaces
 * parts of that state from outside. Tests empty `drawn` after the first drawing, so that it holds
 * just what a later change has caused.
 */
import { beforeEach, expect, it } from 'vitest';
import {
  actionTypes,
  copyWith,
  PageView,
  page,
  payload,
  reducerTable,
  slot,
  type ViewProps,
} from '@/toolkit/page_store';
import { render } from '@/toolkit/render_for_test';
import { type GoodsColumn, GoodsComponent, GoodsGrid, type GoodsRow, GoodsState } from './index';

interface Line {
  uniqueId: string;
  counts: number[];
}

/** Names of the lines whose cells were drawn. */
let drawn: string[] = [];
let row: GoodsRow<Line>;
beforeEach(() => {
  drawn = [];
});

const columns: GoodsColumn<Line>[] = [
  { title: '商品', fixed: 'left', cell: ({ uniqueId }) => uniqueId },
  {
    title: '数量',
    // The one cell that records. A test that swaps the columns must keep it, or nothing would be
    // counted.
    cell({ uniqueId, counts }, ownRow) {
      drawn.push(uniqueId);
      if (uniqueId === '牛奶') row = ownRow;
      return counts.map((count) => (
        <p key={count} style={{ height: count * 10 }}>{`${uniqueId} ${count}`}</p>
      ));
    },
  },
  {
    title: '操作',
    fixed: 'right',
    cell: ({ uniqueId, counts }) => counts.map((count, at) => <i key={count}>{`移除 ${uniqueId} ${at}`}</i>),
  },
];

const TestAction = actionTypes('TestAction', { show: payload<Partial<GoodsState<Line>>>() });
interface TestState {
  goods: GoodsState<Line>;
}
/**
 * Set by the page's view, so it can be called once the page has been rendered.
 */
let show: (changes: Partial<GoodsState<Line>>) => void;

const TestPage = page({
  initState: (): TestState => ({
    goods: new GoodsState(columns, [
      { uniqueId: '牛奶', counts: [3, 20, 5] },
      { uniqueId: '饼干', counts: [1] },
    ]),
  }),
  view: ({ slots, dispatch }: ViewProps<TestState, 'goods'>) => {
    show = (changes) => dispatch(TestAction.show(changes));
    return <div style={{ width: 400 }}>{slots.goods}</div>;
  },
  reducers: reducerTable<TestState>().on(TestAction.show, (state, changes) =>
    copyWith(state, { goods: copyWith(state.goods, changes) }),
  ),
  slots: { goods: slot('goods', GoodsComponent) },
});

it('changes a line as it is when the choice comes, draws only that one, and takes it out', async () => {
  const screen = render(<PageView page={TestPage} />);
  const whenPickerOpened = row;
  row.change((now) => ({ ...now, counts: [4, ...now.counts.slice(1)] }));
  drawn = [];
  // Uses the `row` from the first drawing, as a picker left open would. The count 3 is 4 by now
  // and becomes 5; an edit of the line as first drawn would give 4 again.
  whenPickerOpened.change((now) => ({ ...now, counts: now.counts.map((count) => count + 1) }));
  await expect.element(screen.getByText('牛奶 5')).toBeVisible();
  expect(drawn).toEqual(['牛奶']);
  row.change(() => null);
  await expect.element(screen.getByText('牛奶 5')).not.toBeInTheDocument();
  await expect.element(screen.getByText('饼干 1')).toBeVisible();
  // The milk is gone by now. An edit for it must neither fail nor bring it back, nor touch the
  // other line.
  whenPickerOpened.change((now) => now);
  await expect.element(screen.getByText('饼干 1')).toBeVisible();
});

it('marks a line without drawing its cells, and draws all of them for other columns', async () => {
  const screen = render(<PageView page={TestPage} />);
  drawn = [];
  show({ selected: '饼干' });
  await expect.poll(() => document.querySelector('[data-selected]')?.textContent).toContain('饼干');
  expect(drawn).toEqual([]);
  // The new array keeps the recording column, so each line must appear in `drawn` once.
  show({ columns: [...columns.slice(0, 2), { title: '单位', cell: () => '箱' }] });
  await expect.element(screen.getByText('单位')).toBeVisible();
  expect(drawn).toEqual(['牛奶', '饼干']);
});

// The counts make the parts 30, 200 and 50 pixels high, while the buttons' column has plain text.
// Equal middles, to within half a pixel, show that both cells share their sub-rows.
it('puts the parts of all cells side by side, however high they are', () => {
  const screen = render(<PageView page={TestPage} />);
  const middleOf = (text: string) => {
    const { top, bottom } = screen.getByText(text, { exact: true }).element().getBoundingClientRect();
    return (top + bottom) / 2;
  };
  for (const [at, count] of [3, 20, 5].entries()) {
    expect(middleOf(`牛奶 ${count}`)).toBeCloseTo(middleOf(`移除 牛奶 ${at}`), 0);
  }
});

it('shows further lines of a plain list without drawing the old ones again', async () => {
  const lines = [{ uniqueId: '牛奶', counts: [1] }];
  const screen = render(<GoodsGrid columns={columns} lines={lines} />);
  drawn = [];
  // The list is a new array, but its first line is the same object, which is why it isn't drawn
  // again. Both lines have the same `uniqueId`, so a plain list must also cope with duplicates.
  screen.rerender(<GoodsGrid columns={columns} lines={[...lines, { uniqueId: '牛奶', counts: [2] }]} />);
  await expect.element(screen.getByText('牛奶 2')).toBeVisible();
  expect(drawn).toEqual(['牛奶']);
});
