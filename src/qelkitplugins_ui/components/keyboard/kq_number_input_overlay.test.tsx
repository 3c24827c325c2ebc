/*
 * Opens the number keypad beside a field and checks its place, its lifetime and its reports. The
 * keypad is drawn in the app's layers, so showField must come before open, which returns the list
 * that the listener fills with texts and "dismissed". The overlay, the layers and the soft
 * keyboard's height are shared by the tests.
 */
import { expect, it, onTestFinished } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { appLayers, Layers } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { softKeyboard } from '@/toolkit/soft_keyboard';
import { wait } from '@/toolkit/wait';
import { KQNumberInputOverlay } from './kq_number_input_overlay';

const keypad = page.getByRole('region', { name: '数字键盘' });
const limits = { minValue: 0, maxValue: 100, precisionBits: 2 };

const showField = (left: number, top: number) =>
  render(
    <Layers stack={appLayers}>
      <div id="field" style={{ position: 'absolute', left, top, width: 100, height: 40 }} />
    </Layers>,
  );
const field = () => document.querySelector('#field') as HTMLElement;

/** Opens a keypad and lists what it reports. */
function open(value?: string) {
  const reports: string[] = [];
  const listener = {
    onChange: (text: string) => reports.push(text),
    dismiss: () => reports.push('dismissed'),
  };
  KQNumberInputOverlay.show(field(), listener, { ...limits, value });
  return reports;
}

/** A key of the hardware keyboard, which comes at once also on a busy machine. */
const press = (key: string) => window.dispatchEvent(new KeyboardEvent('keydown', { key }));

const settledPlace = async () => {
  await expect.element(keypad).toBeVisible();
  // A running animation could distort the measured rectangle, so all must finish first.
  await Promise.all(document.getAnimations().map((animation) => animation.finished));
  const { left, top } = keypad.element().getBoundingClientRect();
  return [left, top];
};

// The keypad opens 2 pixels below the 40 high field: 60 + 40 + 2 = 102. One pixel decides at each
// edge: left 1039 keeps the field's left side while 1040 moves to 900, and top 503 opens below
// while 504 opens above, at 244.
it.each([
  { at: 'with room to the right and below', left: 50, top: 60, place: [50, 102] },
  { at: 'at the right edge', left: 1040, top: 503, place: [900, 545] },
  { at: 'at the bottom edge', left: 1039, top: 504, place: [1039, 244] },
])('opens beside a field $at, and follows it', async ({ left, top, place: [x = 0, y = 0] }) => {
  await showField(left, top);
  open();
  expect(await settledPlace()).toEqual([x, y]);
  const shownAt = () => keypad.element().getBoundingClientRect().top;
  field().style.top = `${top - 30}px`;
  await expect.poll(shownAt).toBe(y - 30);
  // Scans may push the field off the screen.
  field().style.top = '900px';
  // The keypad does not follow the field off the screen. It stops at 534, or at 545 where it had
  // opened that low.
  await expect.poll(shownAt).toBe(Math.max(y, 534));
});

it('stays open when its field is tapped twice', async () => {
  await showField(50, 60);
  field().addEventListener('click', () => open());
  await userEvent.dblClick(field());
  await expect.element(keypad).toBeVisible();
  // Leaves time for a keypad that the second tap had wrongly closed to disappear; only the tap on
  // the barrier may close it.
  await wait(300);
  await userEvent.click(document.querySelector('[data-barrier]') as Element, { position: { x: 900, y: 9 } });
  await expect.element(keypad).not.toBeInTheDocument();
});

it('comes back onto the screen when the soft keyboard changes the room for it', async () => {
  await showField(50, 300);
  // Registered before the height changes, so that it is reset even if the test fails.
  onTestFinished(() => softKeyboard.setHeight(0));
  softKeyboard.setHeight(400);
  open();
  expect(await settledPlace()).toEqual([50, 40]);
  softKeyboard.setHeight(0);
  // With the room back, the keypad returns to its place below the field: 300 + 40 + 2.
  await expect.poll(() => keypad.element().getBoundingClientRect().top).toBe(342);
});

it('is open once at most, and tells its listener only when the user is done', async () => {
  await showField(0, 0);
  const first = open('7');
  // Replaces the first keypad, whose listener hears nothing of it. The text is no number, so the
  // display starts at 0.
  const second = open('nothing');
  await expect.element(keypad.getByRole('status')).toHaveTextContent('0');
  await page.getByRole('button', { name: '5' }).click();
  await page.getByRole('button', { name: '.' }).click();
  appLayers.dismissTop();
  await expect.element(keypad).not.toBeInTheDocument();
  expect([first, second]).toEqual([[], ['5', '5.', 'dismissed']]);
  const third = open();
  // Closing from code does not tell the listener, unlike dismissTop above, and a second call with
  // nothing open does no harm.
  KQNumberInputOverlay.dismiss();
  KQNumberInputOverlay.dismiss();
  await expect.element(keypad).not.toBeInTheDocument();
  expect(third).toEqual([]);
});

it('closes, and confirms its number, for what waits until nobody types any more', async () => {
  await showField(50, 60);
  const reports = open();
  const isLeft = KQNumberInputOverlay.whenLeft();
  await wait(600);
  // Comes 600 ms into the wait and starts it again: after 1200 ms in all the keypad is still open.
  press('5');
  await wait(600);
  expect(reports).toEqual(['5']);
  await isLeft;
  expect(reports).toEqual(['5', 'dismissed']);
});

it('takes the keys that come before its first frame and just before it closes', async () => {
  await showField(50, 60);
  const reports = open();
  // Lets pending promise callbacks run but no frame, so the keys arrive before the keypad is first
  // drawn.
  await null;
  for (const key of '42') press(key);
  // Follows the keys at once; both must still be reported, in order, before the dismissal.
  appLayers.dismissTop();
  await expect.poll(() => reports).toEqual(['4', '42', 'dismissed']);
});
