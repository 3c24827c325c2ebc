/*
 * Checks the search list in a real browser: which answer wins, how a failed page is asked for
 * again, and what a reload asks for. `open` draws the app's layers, opens the list as a page in
 * them and hands back the promise of the choice with helpers to search and scroll. The tests pass
 * in their own `ask`, so they decide when an answer comes and whether it fails. The layer stack is
 * shared between the tests and is therefore emptied after each one.
 */
import type { ReactNode } from 'preact/compat';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import { wait } from '@/toolkit/wait';
import '@/qelkitplugins_ui/common/base';
import { sayFailure } from '@/common_plugin/utils/say_failure';
import { ServiceError } from '@/qel_net_plugin';
import { appLayers, Layers, openPage } from '@/toolkit/page_container';
import { SearchListViewWidget } from './search_list_view_widget';

/** As the app does with what nobody catches. */
const say = (event: PromiseRejectionEvent) => sayFailure(event.reason) && event.preventDefault();

// A page request that fails on purpose can end as an unhandled rejection. `say` shows it to the
// user and, if that worked, keeps the browser from reporting it.
beforeEach(() => window.addEventListener('unhandledrejection', say));
afterEach(() => {
  window.removeEventListener('unhandledrejection', say);
  appLayers.closeAll();
});

/**
 * Rows are numbered through all pages: `names('', 2)` runs from 仓库 21 to 仓库 40. A page is always
 * full, so the list never comes to an end here.
 */
const names = (text: string, pageNo: number) =>
  Array.from({ length: 20 }, (_, index) => `${text || '仓库'} ${(pageNo - 1) * 20 + index + 1}`);

type Ask = (text: string, pageNo: number) => Promise<string[]>;

/**
 * Must run before the other helpers are of use; `choice` stays pending until a row is tapped or
 * the page is closed.
 */
function open(ask: Ask, chosen?: string, trailing?: (reload: () => void) => ReactNode) {
  const screen = render(<Layers stack={appLayers} />);
  const choice = openPage<string>(null, (page) => (
    <SearchListViewWidget
      title="选择仓库"
      placeholder="输入仓库名称"
      ask={ask}
      keyOf={String}
      chosen={chosen}
      trailing={trailing}
      onChoose={page.close}
    >
      {(name) => name}
    </SearchListViewWidget>
  ));
  // Needs the exact name, or 仓库 1 would also match 仓库 10 to 仓库 19.
  const row = (name: string) => screen.getByRole('button', { name, exact: true });
  const scrollToEnd = async () => {
    // The first row has to be drawn before its scrolling parent can be looked up from it.
    await row('仓库 1').findElement();
    const list = scrollerOf(row('仓库 1').element());
    list?.scrollTo({ top: list.scrollHeight });
  };
  const search = async (text: string) => {
    await screen.getByPlaceholder('输入仓库名称').fill(text);
    await userEvent.keyboard('{Enter}');
  };
  return { screen, choice, row, scrollToEnd, search };
}

/**
 * Climbs from a row to the nearest ancestor whose content is more than 50 pixels higher than
 * itself; null when there is none up to the root.
 */
function scrollerOf(element: Element | null): Element | null {
  if (!element || element.scrollHeight > element.clientHeight + 50) return element;
  return scrollerOf(element.parentElement);
}

it('shows what was searched for last, also when an earlier answer comes later', async () => {
  // Is replaced once 东 is asked for, so the test can hold that answer back until 西 has been shown.
  let answerFirst = () => {};
  const { screen, row, search } = open((text, pageNo) => {
    if (text !== '东') return Promise.resolve(names(text, pageNo));
    return new Promise((resolve) => {
      answerFirst = () => resolve(names(text, pageNo));
    });
  });
  await expect.element(row('仓库 1')).toBeVisible();
  await search('东');
  await search('西');
  await expect.element(row('西 1')).toBeVisible();
  answerFirst();
  // Gives the late answer time to be drawn, if it were going to be. Without the wait, the check
  // for its absence would pass too early.
  await wait(50);
  expect(row('东 1').query()).toBeNull();
  // Cancelling loads the empty text, for which `names` falls back to 仓库.
  await screen.getByText('取消').click();
  await expect.element(row('仓库 1')).toBeVisible();
});

it('keeps its rows when the next page fails, asks for it again, and answers with the choice', async () => {
  const ask = vi.fn(async (text: string, pageNo: number) => names(text, pageNo));
  const { screen, choice, row, scrollToEnd } = open(ask, '仓库 3');
  await expect.element(row('仓库 3')).toHaveAttribute('aria-pressed', 'true');
  // Counts for the next call only, so it has to come after the first page has been shown; the
  // failure then hits page 2.
  ask.mockRejectedValueOnce(new ServiceError({ message: '网络异常' }));
  await scrollToEnd();
  await expect.element(screen.getByText('网络异常')).toBeVisible();
  expect(row('仓库 20').query()).toBeTruthy();
  // The failed page is not asked for again by itself while the list rests at its end.
  expect(ask.mock.calls.map(([, pageNo]) => pageNo)).toEqual([1, 2]);

  // Scrolling away from the end and back to it is what makes the list try again.
  await userEvent.wheel(row('仓库 20'), { delta: { y: -300 } });
  await userEvent.wheel(row('仓库 15'), { delta: { y: 400 } });
  await row('仓库 21').click();
  // Page 2 was asked for twice and page 1 only once, so the rows that were there have been kept,
  // not fetched anew.
  expect(ask.mock.calls.map(([, pageNo]) => pageNo)).toEqual([1, 2, 2]);
  expect(await choice).toBe('仓库 21');
});

it('asks anew for what stands in the search field, and for all once that is empty', async () => {
  // Stands for what a switch beside the field changes: `ask` reads it when called, so a new value
  // shows only after a reload.
  let kind = '仓库';
  const { screen, row, search } = open(
    async (text) => [`${text}${kind}`],
    undefined,
    (reload) => (
      <button type="button" onClick={reload}>
        门店
      </button>
    ),
  );
  await search('东');
  await expect.element(row('东仓库')).toBeVisible();
  kind = '门店';
  await screen.getByRole('button', { name: '门店', exact: true }).click();
  await expect.element(row('东门店')).toBeVisible();
  // Is not submitted with Enter, so 西门店 can only appear if `reload` reads the field itself and not
  // the text of the last search.
  await screen.getByPlaceholder('输入仓库名称').fill('西');
  await screen.getByRole('button', { name: '门店', exact: true }).click();
  await expect.element(row('西门店')).toBeVisible();
  kind = '仓库';
  // Emptying the field loads the whole list without Enter, since the last text asked for was 西.
  // The row is then the bare 仓库.
  await screen.getByRole('button', { name: '清空' }).click();
  await expect.element(row('仓库')).toBeVisible();
});
