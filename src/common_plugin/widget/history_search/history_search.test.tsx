/*
 * Checks the search history against a fake host whose answers come late, first through
 * `SearchHistory` alone and then through the panel as a page uses it. The plain object given to
 * `keepingHost` is the host's storage, so a test can fill it beforehand and look into it
 * afterwards.
 */
import { useState } from 'preact/compat';
import { expect, it } from 'vitest';
import { page } from 'vitest/browser';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { appLayers } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { wait } from '@/toolkit/wait';
import { HistorySearchComponent } from './history_search_component';
import { SearchHistory } from './search_history';

/** A host that keeps what it is told, and answers late. */
function keepingHost(store: Record<string, unknown>) {
  // The delay lets calls overlap: without it, a read that overtakes an earlier write would go
  // unnoticed.
  const late = async (answer: () => unknown) => {
    await wait(20);
    return answer();
  };
  type Call = { key: string; value: unknown };
  fakeHost({
    getArray: ({ key }: Call) => late(() => store[key] ?? null),
    setArray: ({ key, value }: Call) => late(() => Object.assign(store, { [key]: value })),
    removeObjectForKey: ({ key }: Call) => late(() => void delete store[key]),
  });
  return store;
}

it('keeps the last ten searches, the newest first and each once', async () => {
  const store = keepingHost({ other: ['茶'] });
  // Nothing is awaited between the calls, so each has to queue behind the one before. The eleventh
  // text pushes out `a`, the second `d` moves to the front, and the empty text is not kept.
  for (const text of [...'abcdefghijk', 'd', '']) void SearchHistory.add('goods', text);
  expect(await SearchHistory.query('goods')).toEqual([...'dkjihgfecb']);
  expect(store.other).toEqual(['茶']);
});

/** As a page does: the panel is there while the field has the focus. */
function Search({ onSearch }: { onSearch: (text: string) => void }) {
  const [isSearching, setIsSearching] = useState(false);
  return (
    <>
      <input aria-label="搜索" onFocus={() => setIsSearching(true)} onBlur={() => setIsSearching(false)} />
      {isSearching && <HistorySearchComponent historyKey="goods" onSearch={onSearch} />}
    </>
  );
}

it('searches again with a tap, and forgets all searches, while the field keeps the focus', async () => {
  const store = keepingHost({ goods: ['牛奶', '茶'] });
  const searched: string[] = [];
  render(<Search onSearch={(text) => searched.push(text)} />);
  await page.getByRole('textbox').click();
  await page.getByRole('button', { name: '茶' }).click();
  expect(searched).toEqual(['茶']);
  await page.getByRole('button', { name: '清空历史搜索' }).click();
  await expect.element(page.getByRole('button', { name: '茶' })).not.toBeInTheDocument();
  await expect.element(page.getByText('历史搜索')).toBeVisible();
  // The panel empties its list at once, while the host removes the key only after its delay, hence
  // the poll.
  await expect.poll(() => store).toEqual({});
  // The system's back closes the panel, and not its page.
  expect(appLayers.dismissTop()).toBe(true);
  await expect.element(page.getByText('历史搜索')).not.toBeInTheDocument();
  expect(appLayers.dismissTop()).toBe(false);
});
