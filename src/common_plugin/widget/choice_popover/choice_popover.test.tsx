/*
 * Runs the popovers in a real browser, opened beside a button that is rendered anew for each test.
 * The tests follow one pattern: open without awaiting, act on the rows, then await the promise for
 * the answer.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import '@/qelkitplugins_ui/common/base';
import { appLayers, Layers } from '@/toolkit/page_container';
import { showChoicePopover } from './show_choice_popover';
import { StatusFilter } from './status_filter';

let page: ReturnType<typeof render>;
const anchor = () => page.getByText('Anchor').element();
/**
 * Exact, because one name can be part of another: '报损' would also match '报损-破损'.
 */
const option = (name: string) => page.getByRole('option', { name, exact: true });

beforeEach(() => {
  page = render(
    <Layers stack={appLayers}>
      <button type="button" style={{ margin: 300 }}>
        Anchor
      </button>
    </Layers>,
  );
});

// The open popovers belong to the shared `appLayers`, so one left by a failed test would reach
// into the next.
afterEach(() => appLayers.closeAll());

it('marks the present choice, has it in sight, and answers with another one or none', async () => {
  const choices = Array.from({ length: 20 }, (_, index) => `供应商${index + 1}`);
  const open = () =>
    showChoicePopover(anchor(), {
      choices,
      textOf: String,
      isChosen: (choice) => choice === '供应商15',
      title: '选择供应商',
    });
  const chosen = open();
  await expect.element(option('供应商15')).toHaveAttribute('aria-selected', 'true');
  // Row 15 begins at 14 × 44 = 616 pixels, far below the 352 that the list shows, so it is in
  // sight just if the list has scrolled to it.
  await expect.element(option('供应商15')).toBeInViewport({ ratio: 0.9 });
  expect(page.getByRole('listbox').element().clientHeight).toBe(8 * 44);
  await option('供应商14').click();
  expect(await chosen).toBe('供应商14');

  const left = open();
  await page.getByRole('button', { name: '取消' }).click();
  expect(await left).toBeNull();
});

it('opens a second level, asks for it once, and keeps what was chosen there', async () => {
  const loadSubItems = vi.fn(async ({ title }: { title: string }) => [
    { title: '全部', id: -1 },
    { title: `${title}-破损`, id: 7 },
  ]);
  const filterItems = [{ title: '全部' }, { title: '报损', hasSubItems: true }];
  const filter = new StatusFilter({ filterItems, selectedFilterItem: filterItems[0], loadSubItems });
  const first = filter.show(anchor());
  await expect.element(page.getByRole('dialog', { name: 'Anchor' })).toBeVisible();
  await option('报损').click();
  await option('报损-破损').click();
  const reasons = await first;
  expect(reasons).toMatchObject({ selectedFilterItem: { title: '报损' }, subselectedFilterItem: { id: 7 } });

  // Opens the filter that came back, not the first one: it carries the choice, and shares the
  // loaded list, which is why the count below stays at 1.
  const second = reasons?.show(anchor());
  await expect.element(option('报损-破损')).toHaveAttribute('aria-selected', 'true');
  await option('报损').click();
  expect(loadSubItems).toHaveBeenCalledTimes(1);
  // Both levels have a row '全部'. The first belongs to the upper level, has no second list, and so
  // closes the popover with no sub-item.
  await userEvent.click(option('全部').first());
  expect(await second).toMatchObject({ selectedFilterItem: { title: '全部' }, subselectedFilterItem: null });
});
