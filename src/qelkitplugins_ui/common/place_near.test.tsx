/*
 * Checks `placeNear` with real elements and the browser's own layout, comparing the resulting
 * rectangles in pixels. `place` starts a placement and stores what ends it in `end`, so a test
 * that places twice ends the first one itself, and the last is ended after the test.
 */
import { afterEach, expect, it } from 'vitest';
import { type PlaceNearOptions, placeNear } from './place_near';

/**
 * `placeNear` reads the window and not this constant, so the expected numbers hold only in a view
 * of this size.
 */
const screen = { width: 1280, height: 800 };
let end = () => {};

afterEach(() => {
  end();
  document.body.textContent = '';
});

function rectangle(left: number, top: number, width: number, height: number) {
  const element = document.createElement('div');
  element.style.cssText = `position: absolute; left: ${left}px; top: ${top}px; width: ${width}px; height: ${height}px`;
  return document.body.appendChild(element);
}

/**
 * Placing is asynchronous. `data-side` is written in the same step as `left` and `top`, so once it
 * is there the rectangle is final; the box must be new, or an old value would end the wait at
 * once.
 */
async function place(anchor: Element, box: HTMLElement, options: Partial<PlaceNearOptions> = {}) {
  end = placeNear(anchor, box, { sides: ['bottom', 'top', 'right', 'left'], gap: 16, ...options });
  await expect.poll(() => box.dataset.side).toBeTruthy();
  return box.getBoundingClientRect();
}

it.each([
  ['room everywhere', [600, 300], 'bottom'],
  ['the left top corner', [0, 0], 'bottom'],
  ['the right top corner', [1240, 0], 'bottom'],
  ['the left bottom corner', [0, 760], 'top'],
  ['the right bottom corner', [1240, 760], 'top'],
  ['half off the screen', [-20, 790], 'top'],
] as const)('stays on the screen and beside its anchor: %s', async (_where, [left, top], side) => {
  const anchor = rectangle(left, top, 40, 40);
  const box = rectangle(0, 0, 200, 300);
  const at = await place(anchor, box, { arrow: { width: 24, corner: 4 } });
  expect(box.dataset.side).toBe(side);
  expect(at.left).toBeGreaterThanOrEqual(8);
  expect(at.right).toBeLessThanOrEqual(screen.width - 8);
  expect(at.top).toBeGreaterThanOrEqual(8);
  expect(at.bottom).toBeLessThanOrEqual(screen.height - 8);
  // `--arrow` counts from the box's corner and stays 12 + 4 = 16 pixels away from it. At the left
  // top corner the box starts at 8, so the tip is at 24 while the anchor's centre is at 20.
  const tip = at.left + Number.parseFloat(box.style.getPropertyValue('--arrow'));
  expect(Math.abs(tip - (left + 20))).toBeLessThanOrEqual(20 + 24);
});

it('goes beside an anchor with no room above or below, and a box that fits nowhere scrolls on the roomiest side', async () => {
  const tall = rectangle(600, 100, 40, 600);
  const menu = rectangle(0, 0, 136, 132);
  expect((await place(tall, menu)).left).toBe(656);
  end();
  // Below the anchor 792 - 556 = 236 pixels are free, above it 484 - 8 = 476, so the box goes on
  // top and is cut to 476.
  const long = rectangle(0, 0, 200, 2000);
  const at = await place(rectangle(600, 500, 40, 40), long, { sides: ['bottom', 'top'] });
  expect([long.dataset.side, at.top, at.bottom]).toEqual(['top', 8, 484]);
});

it('follows a box that grows, and keeps its place when the page has drawn its anchor anew', async () => {
  const anchor = rectangle(600, 500, 40, 40);
  const box = rectangle(0, 0, 200, 100);
  await place(anchor, box);
  expect(box.dataset.side).toBe('bottom');
  anchor.remove();
  await new Promise(requestAnimationFrame);
  // The first placement left a `max-height` of 236, so the box grows only that far at first. That
  // change triggers a new placement, which lifts the limit, measures 400 and finds room only above
  // the remembered anchor.
  box.style.height = '400px';
  await expect.poll(() => box.dataset.side).toBe('top');
  expect(box.getBoundingClientRect().bottom).toBe(484);
});

it('lines up with its anchor, at the other end where the screen ends', async () => {
  const options: Partial<PlaceNearOptions> = { sides: ['bottom', 'top'], align: 'start', gap: 2 };
  expect((await place(rectangle(300, 100, 120, 40), rectangle(0, 0, 240, 260), options)).left).toBe(300);
  end();
  // Flush with the start, the box would reach 1150 + 240 = 1390, so it lines up with the anchor's
  // end at 1150 + 120 = 1270.
  expect((await place(rectangle(1150, 100, 120, 40), rectangle(0, 0, 240, 260), options)).right).toBe(1270);
});
