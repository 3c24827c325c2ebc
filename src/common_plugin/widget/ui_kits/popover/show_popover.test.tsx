/*
 * Opens real popovers in a browser page beside a 40 px square anchor and checks what they answer
 * with and where they stand. The expected numbers follow from a 1280 by 800 viewport, the 12 px
 * arrow and the 10 px kept free at the screen's edge. A test that needs the anchor elsewhere draws
 * the page again before it opens the popover.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import '@/qelkitplugins_ui/common/base';
import { appLayers, Layers } from '@/toolkit/page_container';
import { softKeyboard } from '@/toolkit/soft_keyboard';
import { type PopoverDirection, showPopover } from './show_popover';

let page: ReturnType<typeof render>;
const popover = () => page.getByRole('dialog');
const size = 40;

const pageWith = (left: number, top: number) => (
  <Layers stack={appLayers}>
    <div id="anchor" style={{ position: 'absolute', left, top, width: size, height: size }} />
  </Layers>
);
const anchor = () => document.querySelector('#anchor');

beforeEach(() => {
  page = render(pageWith(600, 300));
});

// Keyboard height and open layers live outside the rendered page, so they would carry over into
// the next test and change the room it measures.
afterEach(() => {
  softKeyboard.setHeight(0);
  appLayers.closeAll();
});

it('answers with what its content closes it with, and with nothing when tapped away', async () => {
  const unit = showPopover<string>(anchor(), ({ close }) => (
    <button type="button" onClick={() => close('箱')}>
      箱
    </button>
  ));
  await page.getByText('箱').click();
  expect(await unit).toBe('箱');
  // Escape must wait until the popover is visible, or the key could come before there is anything
  // to close.
  const nothing = showPopover(anchor(), () => '箱');
  await expect.element(popover()).toBeVisible();
  await userEvent.keyboard('{Escape}');
  expect(await nothing).toBeNull();
});

/**
 * The anchor's middle is 600 + 20 = 620, less half of the 240 px width gives 500. The top is 300 +
 * 40 for the anchor + 12 for the arrow = 352.
 */
const middle = { left: 620 - 120, top: 352 };

// Columns: name, side asked for, the anchor's left and top, side expected, edges expected. At the
// left edge a centred bubble would start at 20 - 120 = -100 and is pushed to 10; at the lower edge
// it flips and ends at 760 - 12 = 748.
it.each<[string, PopoverDirection, [number, number], PopoverDirection, Partial<DOMRect>]>([
  ['below the middle', 'bottom', [600, 300], 'bottom', middle],
  ['where its anchor is half its width from the edge', 'bottom', [120, 300], 'bottom', { left: 20 }],
  ['at the left edge', 'bottom', [0, 300], 'bottom', { left: 10 }],
  ['at the right edge', 'bottom', [1240, 300], 'bottom', { right: 1270 }],
  ['at the lower edge', 'bottom', [600, 760], 'top', { bottom: 748 }],
  ['at the upper edge', 'top', [600, 0], 'bottom', { top: 52 }],
  ['at the left edge, asked to the left', 'left', [0, 0], 'right', { left: 52, top: 10 }],
  ['at the right edge, asked to the right', 'right', [1240, 760], 'left', { right: 1228, bottom: 790 }],
])('stands %s', async (_where, direction, [left, top], side, at) => {
  page.rerender(pageWith(left, top));
  void showPopover(anchor(), () => 'Content', { direction, width: 240, height: 200 });
  await expect.poll(() => popover().query()?.getAttribute('data-side')).toBe(side);
  expect(popover().element().getBoundingClientRect()).toMatchObject({ width: 240, height: 200, ...at });
});

// Below the anchor 790 - 352 = 438 px are free, above it only 300 - 12 - 10 = 278.
it('takes the larger side when its content fits on neither, and lets it scroll', async () => {
  const rows = Array.from({ length: 60 }, (_, row) => `Row ${row}`);
  void showPopover(anchor(), () => rows.map((row) => <p key={row}>{row}</p>), { width: 200 });
  await expect.poll(() => popover().query()?.getAttribute('data-side')).toBe('bottom');
  expect(popover().element().getBoundingClientRect()).toMatchObject({ top: 352, bottom: 790 });
  await page.getByText('Row 59').click();
});

// Below the anchor 790 - 452 = 338 px are enough for 300. A keyboard of 350 leaves the screen only
// down to 450, so the popover moves above, where 400 - 12 - 10 = 378 px are free.
it('leaves the soft keyboard its room, and the page below stays where it is', async () => {
  page.rerender(pageWith(600, 400));
  void showPopover(anchor(), () => <input aria-label="Search" />, { width: 240, height: 300 });
  await page.getByLabelText('Search').click();
  await expect.poll(() => popover().query()?.getAttribute('data-side')).toBe('bottom');
  softKeyboard.setHeight(350);
  await expect.poll(() => popover().query()?.getAttribute('data-side')).toBe('top');
  // Waits a frame, so that a scroll caused by the move would show in the anchor's position.
  await new Promise(requestAnimationFrame);
  expect(anchor()?.getBoundingClientRect().top).toBe(400);
});
