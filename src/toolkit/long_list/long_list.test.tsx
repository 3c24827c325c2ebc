/*
 * Checks the long list in a real browser, since what counts here is layout: scroll offsets, focus
 * and which element lies at a point. Many tests open `Order`, a list in an area 500 pixels high,
 * change or scroll it, wait for `frames` and then measure; others render `LongList` themselves
 * where they need their own heights or keys. `position` and `columns` are shared by each `Order`
 * that is rendered, so a test that scrolls sideways has to put `columns` back to 0.
 */
import { useState } from 'preact/compat';
import { expect, it, vi } from 'vitest';
import { page as browser, userEvent } from 'vitest/browser';
import { LinkedScrollGroup } from '@/toolkit/linked_scroll';
import { render } from '@/toolkit/render_for_test';
import { wait } from '../wait';
import { ListPosition, LongList, rowsOf } from './index';

interface Line {
  id: number;
  height: number;
}

/**
 * Heights run 60, 85.3, 110.6, 135.9, 161.2 and then again, 110.6 on average. So neither the
 * default estimate of 80 nor the measured one fits each row, and 2,000 lines are about 221,200
 * pixels high.
 */
const lines = (count: number): Line[] =>
  Array.from({ length: count }, (_, id) => ({ id, height: 60 + (id % 5) * 25.3 }));
const position = new ListPosition();
const columns = new LinkedScrollGroup();

function Order({ count = 2000 }) {
  const [items, setItems] = useState(() => lines(count));
  // Lines are never taken out here, so the length is an id that is still free: 2000 for the first
  // line added to 2,000.
  const addBelow = () => setItems([...items, { id: items.length, height: 90 }]);
  const addOnTop = () => setItems([{ id: items.length, height: 90 }, ...items]);
  return (
    <div data-testid="area" style={{ height: 500, width: 400, overflowY: 'auto' }}>
      <button type="button" onClick={addOnTop}>
        Scan
      </button>
      <button type="button" onClick={addBelow}>
        Add
      </button>
      <LongList
        position={position}
        sideways={columns}
        header={<div style={{ height: 40, width: 900 }}>Columns</div>}
        rows={rowsOf(
          items,
          (line) => line.id,
          (line) => (
            <div style={{ height: line.height, width: 900 }}>
              <input aria-label={`Line ${line.id}`} />
            </div>
          ),
        )}
      />
    </div>
  );
}

const open = (count?: number) => {
  const screen = render(<Order count={count} />);
  return { screen, area: screen.getByTestId('area').element() as HTMLElement };
};
/**
 * The second callback runs only after the first frame has been laid out, so scroll and resize
 * observers have been answered by then.
 */
const frames = () => new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done)));
/**
 * Gives the row's place counted from 1, as text, or undefined where a spacer shows. That is how a
 * gap in the view is found.
 */
const rowAt = (area: HTMLElement, y: number) => {
  const { left, top } = area.getBoundingClientRect();
  return document
    .elementFromPoint(left + 5, top + y)
    ?.closest('li')
    ?.getAttribute('aria-posinset');
};

it('draws the rows in view wherever one scrolls to, and few others', async () => {
  const { area } = open();
  // The browser cuts 1e9 down to the greatest offset there is, so this also jumps to the very end
  // and from there back to the top.
  for (const offset of [0, 20_000, 21_000, 150_000, 60_000, 1e9, 0]) {
    area.scrollTop = offset;
    await frames();
    // 80 lies just below the pinned header of 40 pixels, 490 close to the lower edge of the area.
    for (const y of [80, 250, 490]) expect(rowAt(area, y), `at ${offset}, ${y} below the top`).toBeTruthy();
    expect(area.querySelectorAll('li').length).toBeLessThan(40);
  }
  area.scrollTop = 1e9;
  await frames();
  expect(rowAt(area, 490)).toBe('2000');
});

it('takes its first line', async () => {
  const { screen, area } = open(0);
  expect(area.querySelectorAll('li')).toHaveLength(0);
  (screen.getByText('Scan').element() as HTMLElement).click();
  await expect.element(screen.getByLabelText('Line 0')).toBeInViewport();
});

const inputs = (area: HTMLElement) => [...area.querySelectorAll('input')];
/** The lines in view whose field can be tapped. */
const tappable = (area: HTMLElement) =>
  inputs(area).flatMap((input) => {
    // A field under the header, out of view or in a row that takes no taps is not what is found at
    // its own place. `flatMap` drops the empty array, so only labels are left.
    const { left, top } = input.getBoundingClientRect();
    return document.elementFromPoint(left + 20, top + 5) === input ? input.ariaLabel : [];
  });

// Each case scrolls to `from`, then does what `press`, `show` or `aside` says. In the one with 3
// lines, the new fourth makes 60 + 85.3 + 110.6 + 90 = 345.9 pixels, which still fits below the
// header, so nothing has to scroll.
it.each<{
  name: string;
  isSteady: boolean;
  count?: number;
  from?: number;
  press?: string;
  show?: number;
  aside?: number;
}>([
  { name: 'that a new one has moved', isSteady: false, press: 'Scan' },
  { name: 'that have scrolled', isSteady: false, show: 1500 },
  { name: 'that have scrolled sideways', isSteady: false, aside: 9 },
  { name: 'that stay where they are', isSteady: true, show: 0 },
  { name: 'above a new one', isSteady: true, count: 3, press: 'Add', show: 3 },
  // The browser keeps them still but for a part of a pixel.
  { name: 'far below a new one', isSteady: true, from: 1000, press: 'Scan' },
])('rows $name take the next tap only if it can have been meant', async ({ isSteady, ...how }) => {
  const { screen, area } = open(how.count);
  area.scrollTop = how.from ?? 0;
  await frames();
  const before = tappable(area);
  const [row] = inputs(area);
  // Has to come before the change: it notes where the rows lie now, and they are compared with
  // that once the list has settled.
  position.restWhatMoves();
  if (how.press) (screen.getByText(how.press).element() as HTMLElement).click();
  if (how.show !== undefined) position.show(how.show);
  if (how.aside) columns.jumpTo(how.aside);
  await frames();
  // Steady rows must all still take taps, while a new one may have joined them. Otherwise not a
  // single field may take one yet.
  expect(tappable(area)).toEqual(isSteady ? expect.arrayContaining(before) : []);
  // Taps on a new element in its place would not count as those on the old one.
  if (isSteady) expect(row?.isConnected).toBe(true);
  // The rest ends by itself, after a time that this test leaves open.
  await expect.poll(() => tappable(area).length).toBeGreaterThan(2);
  columns.jumpTo(0);
});

it('keeps the view still when a line comes in above it', async () => {
  const { screen, area } = open();
  area.scrollTop = 30_000;
  await frames();
  // Holds on to the element, not to its number: a line on top raises each `aria-posinset` by one.
  const row = document.elementFromPoint(area.getBoundingClientRect().left + 5, 250)?.closest('li') as Element;
  const before = row.getBoundingClientRect().top;
  (screen.getByText('Scan').element() as HTMLElement).click();
  await frames();
  expect(row.isConnected).toBe(true);
  expect(Math.abs(row.getBoundingClientRect().top - before)).toBeLessThan(1);
});

it('keeps still what is left in view while others come in above it, and go', async () => {
  const draw = (id: number) => <div style={{ height: id >= 0 && id < 4 ? 485 : 274 }}>Order {id}.</div>;
  const list = (ids: number[]) => (
    <div data-testid="area" style={{ height: 544, overflowY: 'auto' }}>
      <LongList rowHeight={260} rows={rowsOf(ids, Number, draw)} />
    </div>
  );
  let ids = [...Array(300).keys()];
  const screen = render(list(ids));
  const area = screen.getByTestId('area').element() as HTMLElement;
  // A row that is not drawn gives NaN, which is never less than 1, so the test fails instead of
  // passing by chance.
  const topOf = (id: number) =>
    screen.getByText(`Order ${id}.`).query()?.getBoundingClientRect().top ?? Number.NaN;
  const change = async (added: number, ...gone: number[]) => {
    // New ids go on below the lowest: four on top of 0 are -4 to -1, the next three -7 to -5. No
    // key comes twice.
    const first = Math.min(0, ...ids);
    const above = Array.from({ length: added }, (_, at) => first - added + at);
    ids = [...above, ...ids.filter((id) => !gone.includes(id))];
    await screen.rerender(list(ids));
    await wait(100);
  };
  // Longer than the 200 ms after which `drawAhead` runs even if the browser is not idle.
  await wait(300);
  area.scrollTop = 900;
  await wait(100);
  // Rows 0 to 3 are 485 high, so at 900 row 1 (485 to 970) and row 2 (970 to 1455) fill the view.
  const [first, second] = [topOf(1), topOf(2)];
  await change(4);
  expect(Math.abs(topOf(1) - first)).toBeLessThan(1);
  await change(3, 1);
  expect(Math.abs(topOf(2) - second)).toBeLessThan(1);

  const { scrollTop } = area;
  // Row 0 now lies right above row 2, and the two fill the view. With both gone no row is left to
  // follow, so the offset itself must stay.
  await change(0, 0, 2);
  expect(area.scrollTop).toBe(scrollTop);
  const next = topOf(4);
  await change(2);
  expect(Math.abs(topOf(4) - next)).toBeLessThan(1);
});

it('stays where it is when other rows take the place of those in view, and more come in below', async () => {
  const rows = (from: number, count: number) =>
    rowsOf(
      [...Array(count).keys()],
      (id) => from + id,
      () => <div style={{ height: 200 }} />,
    );
  const list = (shown: ReturnType<typeof rows>) => (
    <div data-testid="area" style={{ height: 500, overflowY: 'auto' }}>
      <LongList rows={shown} />
    </div>
  );
  const screen = render(list(rows(0, 100)));
  const area = screen.getByTestId('area').element() as HTMLElement;
  area.scrollTop = 15_000;
  await frames();
  // Only 20 rows of 200 pixels remain, 4,000 in all, so the browser moves the offset from 15,000
  // back to about 3,500. The list must not follow its end when it grows again.
  await screen.rerender(list(rows(0, 20)));
  await frames();
  const { scrollTop } = area;
  await screen.rerender(list(rows(0, 40)));
  await frames();
  expect(Math.abs(area.scrollTop - scrollTop)).toBeLessThan(1);
  // The same number of rows, but not one key in common with those before.
  for (const from of [100, 200, 300]) {
    await screen.rerender(list(rows(from, 40)));
    await frames();
    expect(area.scrollTop).toBe(scrollTop);
  }
});

it.each([
  ['below what a row shows', 100, { marginBottom: 16 }, ''],
  // The list measures what its rows take up: nothing else tells it of this.
  ['outside of the rows', 1000, {}, 'li { margin-bottom: 16px }'],
])('comes to rest after a jump where room is left free %s', async (_, most, margin, css) => {
  // Ends a list that keeps calling itself up with an error, as the page would otherwise stop
  // answering.
  const draw = vi.fn((id: number) => {
    if (draw.mock.calls.length > 5000) throw new Error('It draws without end.');
    return <div style={{ height: id < 4 ? 484 : 274, ...margin }} />;
  });
  const screen = render(
    <div data-testid="area" style={{ height: 544, overflowY: 'auto' }}>
      <style>{css}</style>
      <LongList rowHeight={260} rows={rowsOf([...Array(20).keys()], String, draw)} />
    </div>,
  );
  const area = screen.getByTestId('area').element() as HTMLElement;
  await wait(300);
  // Counts only what the jump itself draws.
  draw.mockClear();
  area.scrollTop = 4248;
  await frames();
  expect(draw.mock.calls.length).toBeLessThan(most);
  for (const y of [10, 270, 530]) expect(rowAt(area, y), `${y} below the top`).toBeTruthy();
});

it('is not asked for a row that has gone, but is still drawn, when that gets the focus', async () => {
  const rows = {
    count: 9,
    keyAt: vi.fn((index: number) => index),
    draw: (index: number) => <input aria-label={`Line ${index}`} />,
  };
  const screen = render(<LongList rows={rows} />);
  await frames();
  // Changed in place and without drawing again, so the element of row 8 stays while the list
  // already ends at index 7.
  rows.count = 8;
  rows.keyAt.mockClear();
  (screen.getByLabelText('Line 8').element() as HTMLElement).focus();
  expect(rows.keyAt).not.toHaveBeenCalledWith(8);
});

it('keeps the row that is being typed into, however far one scrolls', async () => {
  const { screen, area } = open();
  await userEvent.type(screen.getByLabelText('Line 3', { exact: true }), '12');
  area.scrollTop = 100_000;
  await frames();
  expect((document.activeElement as HTMLInputElement).value).toBe('12');
  // Typing makes the browser scroll back to the field, and the rows around it must be drawn there
  // again.
  await userEvent.keyboard('3');
  await expect.element(screen.getByLabelText('Line 3', { exact: true })).toHaveValue('123');
  await expect.element(screen.getByLabelText('Line 4', { exact: true })).toBeInViewport();
});

it('keeps the row that is being typed into, however many lines come in above it', async () => {
  const { screen } = open();
  await userEvent.fill(screen.getByLabelText('Line 2', { exact: true }), '4');
  for (let scan = 0; scan < 30; scan++) {
    (screen.getByText('Scan').element() as HTMLElement).click();
    await frames();
  }
  await userEvent.keyboard('2');
  await expect.element(screen.getByLabelText('Line 2', { exact: true })).toHaveValue('42');
});

it('brings a row into view, below the pinned header', async () => {
  const { screen, area } = open();
  const isInView = (id: number) => {
    const row = screen.getByLabelText(`Line ${id}`, { exact: true }).query()?.closest('li');
    const view = area.getBoundingClientRect();
    // A row that is not drawn counts as out of view, by its bottom at 1e9.
    const { top, bottom } = row?.getBoundingClientRect() ?? { top: 0, bottom: 1e9 };
    return top >= view.top + 39 && bottom <= view.bottom + 1;
  };
  // Far down, the very next row, far up, then both ends of the list.
  for (const id of [1500, 1501, 20, 1999, 0]) {
    position.show(id);
    await expect.poll(() => isInView(id), { message: `line ${id}` }).toBe(true);
    await wait(300);
    expect(isInView(id), `line ${id}, once the rows around it are drawn`).toBe(true);
  }
});

it('scrolls the header and all rows sideways together', async () => {
  const { area } = open(5);
  // The area computes to `auto` as well, but only what is inside it is searched. The header comes
  // first in the document.
  const [header, rows] = [...area.querySelectorAll<HTMLElement>('*')].filter(
    (element) => getComputedStyle(element).overflowX === 'auto',
  ) as [HTMLElement, HTMLElement];
  rows.scrollLeft = 120;
  await frames();
  expect([header.scrollLeft, columns.offset]).toEqual([120, 120]);
  header.scrollLeft = 200;
  await frames();
  expect(rows.scrollLeft).toBe(200);
  // Both must have moved on return, without waiting for a frame.
  columns.jumpTo(0);
  expect([header.scrollLeft, rows.scrollLeft]).toEqual([0, 0]);
});

it('without sideways scrolling is never wider than its place, however long a text is', () => {
  const draw = () => <p style={{ overflow: 'hidden', whiteSpace: 'nowrap' }}>{'A long name. '.repeat(50)}</p>;
  const screen = render(
    <div style={{ width: 300 }}>
      <LongList rows={rowsOf(['only'], String, draw)} />
    </div>,
  );
  expect(screen.getByRole('listitem').element().getBoundingClientRect().width).toBe(300);
});

it('tells screen readers how long the list is and where they are in it', () => {
  open();
  const rows = browser.getByRole('listitem').elements();
  // The second row drawn is also the second of the list, as it stands at its top; the size counts
  // all rows, not just those drawn.
  expect(rows[1]?.getAttribute('aria-posinset')).toBe('2');
  expect(rows[1]?.getAttribute('aria-setsize')).toBe('2000');
});
