/*
 * Runs LoadedView in a real page in the browser, together with the fields from loads and
 * loadsPages that feed it. Each test swaps what the mocked ask answers, acts by click or scroll,
 * and then checks the text on screen and which page numbers were asked for. Orders are plain
 * numbers, so a row's text tells which page it came with.
 */
import { useLayoutEffect } from 'preact/compat';
import { expect, it, vi } from 'vitest';
import { page as screen } from 'vitest/browser';
import { ServiceError } from '@/qel_net_plugin';
import { LongList, rowsOf } from '@/toolkit/long_list';
import { PageView, page, type ViewProps } from '@/toolkit/page_store';
import { render } from '@/toolkit/render_for_test';
import { wait } from '@/toolkit/wait';
import { LoadedView, loads, loadsPages } from './index';

/**
 * reply(20) holds the rows 20 to 39; a count of 0 gives the empty page that ends a list.
 */
const reply = (from: number, count = 20) => ({
  items: Array.from({ length: count }, (_, index) => from + index),
});
const refusal = () => Promise.reject(new ServiceError({ message: '断网了' }));
/**
 * Exact, as 'Order 2' would otherwise also match 'Order 20'.
 */
const text = (of: string) => screen.getByText(of, { exact: true });

/** Keeps a failure that nobody catches from failing the test, and counts it. */
function hearFailures() {
  const heard = vi.fn((event: Event) => event.preventDefault());
  window.addEventListener('unhandledrejection', heard);
  return { heard, stop: () => window.removeEventListener('unhandledrejection', heard) };
}

it('shows what has been loaded, why it has not, or that there is nothing', async () => {
  const ask = vi.fn(async (): Promise<string[]> => refusal());
  const names = loads('names', ask);
  const initState = () => ({ names: names.initial() });
  const NamesPage = page({
    initState,
    loads: [names],
    view: ({ state, dispatch }: ViewProps<ReturnType<typeof initState>>) => (
      <>
        <LoadedView of={state.names} dispatch={dispatch} placeholder={<p>请稍候</p>}>
          {(all) => <p>{all.join('、')}</p>}
        </LoadedView>
        <button type="button" onClick={() => dispatch(names.reload())}>
          刷新
        </button>
      </>
    ),
  });
  render(<PageView page={NamesPage} />);
  await expect.element(text('断网了')).toBeVisible();
  let answer = (_: string[]) => {};
  ask.mockImplementation(
    () =>
      new Promise((resolve) => {
        // Each call of ask puts its own resolve here, so a reload must have asked before answer is
        // called for it.
        answer = resolve;
      }),
  );
  await screen.getByRole('button', { name: '重试' }).click();
  await expect.element(text('请稍候')).toBeVisible();
  answer([]);
  await expect.element(text('暂无数据')).toBeVisible();
  await text('刷新').click();
  answer(['可乐', '雪碧']);
  await expect.element(text('可乐、雪碧')).toBeVisible();
});

type Ask = (context: unknown, asked: unknown, pageNo: number) => Promise<ReturnType<typeof reply>>;

function Orders({ items, drawn }: { items: number[]; drawn?: () => void }) {
  // Without a dependency list this runs after every render of Orders, so also when further rows
  // arrive.
  useLayoutEffect(() => drawn?.());
  return <LongList rows={rowsOf(items, Number, (id) => <div style={{ height: 60 }}>Order {id}</div>)} />;
}

function openOrders(ask: Ask, drawn?: () => void) {
  // Keys are strings because the row 0 would have the falsy key 0, which rowsWithout takes for a
  // row without a key.
  const orders = loadsPages('orders', { ask, keyOf: String });
  const initState = () => ({ orders: orders.initial() });
  type State = ReturnType<typeof initState>;
  const OrdersPage = page({
    initState,
    loads: [orders],
    view: ({ state, dispatch }: ViewProps<State>) => (
      <div style={{ height: 500 }}>
        <button type="button" onClick={() => dispatch(orders.reload())}>
          刷新
        </button>
        <LoadedView of={state.orders} dispatch={dispatch}>
          {(items) => <Orders items={items} drawn={drawn} />}
        </LoadedView>
      </div>
    ),
  });
  render(<PageView page={OrdersPage} />);
}

const scrollTo = (top: number) => {
  const list = document.querySelector('[tabindex]') as HTMLElement;
  list.scrollTop = top;
  return wait(50);
};
const toEnd = () => scrollTo(1e6);

it('loads more at the end of a list, also after a failure, until there is no more', async () => {
  const ask = vi.fn<Ask>(async (_, __, pageNo) => reply(pageNo * 20 - 20));
  openOrders(ask);
  await expect.element(text('Order 0')).toBeVisible();
  await toEnd();
  await expect.element(text('Order 20')).toBeInTheDocument();
  expect(ask).toHaveBeenCalledTimes(2);

  const { heard, stop } = hearFailures();
  ask.mockImplementation(refusal);
  await toEnd();
  await expect.poll(() => heard).toHaveBeenCalledOnce();
  await expect.element(text('Order 39')).toBeInTheDocument();
  await wait(600);
  // The failed page 3 is not asked for again by itself, though the end of the list is still in
  // sight.
  expect(ask).toHaveBeenCalledTimes(3);
  await text('刷新').click();
  await expect.poll(() => heard).toHaveBeenCalledTimes(2);
  await wait(100);
  expect(ask).toHaveBeenCalledTimes(4);

  ask.mockImplementation(async () => reply(40, 0));
  // Leaves the end first, so that it comes into sight anew.
  await scrollTo(0);
  await toEnd();
  await expect.element(text('没有更多内容了')).toBeVisible();
  // Still page 3: a failure leaves the page ends at 20 and 40, so the place 40 falls on the third
  // page.
  expect(ask.mock.lastCall?.[2]).toBe(3);

  ask.mockImplementation(refusal);
  await text('刷新').click();
  await expect.poll(() => heard).toHaveBeenCalledTimes(3);
  await expect.element(text('没有更多内容了')).toBeVisible();
  stop();
});

it('goes on where its end is in sight as soon as the rows are there, also when they are read anew', async () => {
  let last = 4;
  // With last at 4, page 5 comes back empty and completes the list; with last at 1, page 2 does.
  const ask = vi.fn<Ask>(async (_, __, pageNo) => reply(pageNo * 20 - 20, pageNo > last ? 0 : 20));
  openOrders(ask, toEnd);
  await expect.element(text('没有更多内容了')).toBeVisible();
  last = 1;
  for (const pages of [
    [1, 2, 3, 4, 5],
    [1, 2],
    [1, 2],
  ]) {
    await expect.poll(() => ask.mock.calls.map(([, , pageNo]) => pageNo)).toEqual(pages);
    // Forgets the calls but keeps the implementation, so the next round sees only what its reload
    // asked for.
    ask.mockClear();
    await text('刷新').click();
    await toEnd();
  }
});

it('goes on where rows have moved to the next page, or its end came into sight while it loaded anew', async () => {
  let added = 0;
  const ask = vi.fn<Ask>(async (_, __, pageNo) => reply(pageNo * 20 - 20 - added));
  const asked = () => ask.mock.calls.map(([, , pageNo]) => pageNo);
  openOrders(ask);
  await expect.element(text('Order 0')).toBeVisible();
  let answer = (_: ReturnType<typeof reply>) => {};
  // Holds back only the reload's first page; later calls get the usual answer again.
  ask.mockImplementationOnce(
    () =>
      new Promise((resolve) => {
        answer = resolve;
      }),
  );
  await text('刷新').click();
  // The end comes into sight while the reload is under way, when loadMore returns without asking.
  await toEnd();
  answer(reply(0));
  added = 20;
  await expect.element(text('Order 20')).toBeInTheDocument();
  // With 20 rows added on top, page 2 brings 0 to 19 again. None of them is new, but they have not
  // been repeated before, so the list isn't complete and goes on to page 3, which brings 20 to 39.
  expect(asked()).toEqual([1, 1, 2, 3]);
});
