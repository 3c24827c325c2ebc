/*
 * Opens the side panel, the pushed panel and the closing dialog over a small page, and checks
 * their place, their size and what their promises resolve with. The expected numbers rest on a
 * screen of 1280 by 800. Each test opens its layers from `anchor`, which is drawn anew before it.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import { wait } from '@/toolkit/wait';
import '@/qelkitplugins_ui/common/base';
import { appLayers, Layers } from '@/toolkit/page_container';
import { softKeyboard } from '@/toolkit/soft_keyboard';
import { KQModalRoute } from './modal/modal_route';
import { CupertinoDialog } from './ui_kits/cupertino_dialog';
import { showModalPush } from './ui_kits/modal_push_route';

let page: ReturnType<typeof render>;
let anchor: Element;
const panel = () => page.getByRole('dialog');
const tap = (x: number, y: number) => userEvent.click(document.body, { position: { x, y } });
/**
 * Waits until the running animations have finished, as a box measured during the slide would be
 * somewhere on its way.
 */
const boxOf = async (locator = panel()) => {
  const element = await locator.findElement();
  await Promise.all(element.getAnimations().map((animation) => animation.finished));
  return element.getBoundingClientRect();
};

beforeEach(() => {
  page = render(
    <Layers stack={appLayers}>
      <button type="button" style={{ width: 300, height: 200 }}>
        Page
      </button>
    </Layers>,
  );
  anchor = page.getByText('Page').element();
});

// The keyboard height and the stack of layers are shared by all tests here, so what one leaves
// behind would shift or cover the next.
afterEach(() => {
  softKeyboard.setHeight(0);
  appLayers.closeAll();
});

it('the side panel takes its part of the screen, answers, and closes with a tap on the rest or Escape', async () => {
  const open = () =>
    KQModalRoute.push<string>(anchor, 0.6, (route) => (
      <button type="button" onClick={() => route.close('chosen')}>
        Choose
      </button>
    ));
  const chosen = open();
  // Held at its first moment, the slide shows where the panel comes from: its left edge at 1280,
  // just outside the screen.
  const [slide] = (await panel().findElement()).getAnimations();
  slide?.pause();
  if (slide) slide.currentTime = 0;
  expect(panel().element().getBoundingClientRect().left).toBe(1280);
  slide?.play();
  // 0.6 of 1280 is 768, which leaves 512 at the left.
  expect(await boxOf()).toMatchObject({ left: 512, width: 768, height: 800 });
  await page.getByText('Choose').click();
  expect(await chosen).toBe('chosen');

  const tappedAway = open();
  await boxOf();
  await wait(300);
  // 900 lies within the panel, which starts at 512, so it stays; 100 lies beside it.
  await tap(900, 600);
  expect(panel().query()).toBeTruthy();
  await tap(100, 600);
  expect(await tappedAway).toBeNull();

  const escaped = open();
  await boxOf();
  await userEvent.keyboard('{Escape}');
  expect(await escaped).toBeNull();
});

it('a pushed panel has the size of what asks for it, and keeps clear of the soft keyboard', async () => {
  void showModalPush(anchor, () => 'Content');
  // Without a size in the options it takes the anchor's 300 by 200, centred: (1280 - 300) / 2 =
  // 490 and (800 - 200) / 2 = 300.
  expect(await boxOf()).toMatchObject({ left: 490, top: 300, width: 300, height: 200 });
  softKeyboard.setHeight(300);
  // The keyboard leaves 500 of the height, and (500 - 200) / 2 = 150.
  expect(await boxOf()).toMatchObject({ top: 150, height: 200 });
});

it('only the confirming button closes the day, and it answers once', async () => {
  const dialog = page.getByRole('alertdialog');
  const answer = CupertinoDialog.show(anchor);
  await boxOf(dialog);
  await userEvent.keyboard('{Escape}{Enter}');
  await wait(300);
  await tap(100, 600);
  expect(dialog.query()).toBeTruthy();
  const [cancel, confirm] = ['取消', '确定日结'].map((name) => page.getByRole('button', { name }).element());
  expect(cancel?.getBoundingClientRect().width).toBeCloseTo(confirm?.getBoundingClientRect().width ?? 0, 0);
  (confirm as HTMLElement).click();
  // Clicked right after the other button with nothing awaited between, so the answer must stay
  // with the first click.
  (cancel as HTMLElement).click();
  expect(await answer).toBe(true);

  const cancelled = CupertinoDialog.show(anchor);
  await page.getByRole('button', { name: '取消' }).click();
  expect(await cancelled).toBe(false);
});
