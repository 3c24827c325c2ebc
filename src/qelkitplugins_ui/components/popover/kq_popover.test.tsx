/*
 * Checks the popovers by what a user does to them: a tap on an item, on the bubble or beside it,
 * and Escape. The tests share one anchor, drawn anew before each, and one layer stack, emptied
 * after each so that no popover is left for the next.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import '@/qelkitplugins_ui/common/base';
import { appLayers, Layers } from '@/toolkit/page_container';
import { KQPopover } from './kq_popover';

let page: ReturnType<typeof render>;
let anchor: HTMLElement;
const onPageTap = vi.fn();
const popover = () => page.getByRole('dialog');
const items = ['批量发货', '批量发货记录', '打印'].map((title) => ({ title }));

beforeEach(() => {
  onPageTap.mockClear();
  page = render(
    <Layers stack={appLayers}>
      <button type="button" style={{ width: '100%', height: 40 }} onClick={onPageTap}>
        Page
      </button>
    </Layers>,
  );
  anchor = page.getByText('Page').element() as HTMLElement;
});

afterEach(() => appLayers.closeAll());

it('a menu tells which item was tapped and stays; a tap beside it closes it and nothing else', async () => {
  const onTap = vi.fn();
  KQPopover.showMenuPopover(anchor, items, onTap);
  await expect.element(popover()).toHaveAttribute('data-side', 'bottom');
  const { width, height, left, top } = popover().element().getBoundingClientRect();
  // The box is measured without its arrow. Its centre is at 572 + 136 / 2 = 640; as the anchor
  // takes the full width, `left` holds for one width of the window.
  expect({ width, height, left, top }).toEqual({ width: 136, height: 132, left: 572, top: 56 });
  await page.getByText('批量发货记录').click();
  expect(onTap.mock.calls).toEqual([[1]]);
  // This point lies on the page's button, which is 40 pixels high, so a tap that got through the
  // layer would call `onPageTap`.
  await userEvent.click(document.body, { position: { x: 20, y: 20 } });
  await expect.element(popover()).not.toBeInTheDocument();
  expect(onPageTap).not.toHaveBeenCalled();
});

it('a tip closes with a tap on itself or Escape, and a newer one takes its place', async () => {
  KQPopover.showTipPopover(anchor, '', 200);
  await expect.element(popover()).toBeVisible();
  expect(popover().element().getBoundingClientRect()).toMatchObject({ width: 200, height: 32 });
  KQPopover.showTipPopover(anchor, '所有寄存商品可取数量总和', 200, 'light');
  await page.getByText('所有寄存商品可取数量总和').click();
  await expect.element(popover()).not.toBeInTheDocument();
  KQPopover.showTipPopover(anchor, '所有寄存商品可取数量总和', 200);
  // The key goes to the focused element, so the bubble must have taken the focus before Escape is
  // pressed.
  await expect.element(popover()).toHaveFocus();
  await userEvent.keyboard('{Escape}');
  await expect.element(popover()).not.toBeInTheDocument();
});
