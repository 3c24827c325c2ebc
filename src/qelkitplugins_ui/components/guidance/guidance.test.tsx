/*
 * Tests the guidance at two levels: `placeGuidance` as a plain calculation, and `KQGuidance`
 * rendered in `Layers`, through a run of two steps and with a lost target. The rendered tests
 * share `appLayers` and the one guidance that can be shown at a time, so each must leave its
 * guidance closed.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { appLayers, Layers } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { KQGuidance } from './kq_guidance';
import { placeGuidance } from './place_guidance';

const screen = { width: 1280, height: 800 };
const button = { width: 100, height: 40 };

// First row: the target ends at 40 + 100 = 140, so the arrow is at 140 + 7 = 147 and the panel 49
// further left, at 98. Downwards, 20 + 40 + 7 = 67 for the arrow and 67 + 70 + 16 = 153 for the
// panel.
it.each([
  // The text stands beyond the arrow, which points at the target from the side of the screen's middle.
  ['up_left', { left: 40, top: 20 }, { left: 147, top: 67 }, { left: 98, top: 153 }],
  ['up_left', { left: 590, top: 20 }, { left: 625, top: 67 }, { left: 495, top: 153 }],
  ['up_right', { left: 1100, top: 20 }, { left: 1063, top: 67 }, { left: 803, top: 153 }],
  ['down_left', { left: 40, top: 700 }, { left: 147, top: 607 }, { left: 98, bottom: 201 }],
  ['down_left', { left: 590, top: 700 }, { left: 625, top: 607 }, { left: 495, bottom: 201 }],
  ['down_right', { left: 1100, top: 700 }, { left: 1063, top: 607 }, { left: 852, bottom: 201 }],
])('points %s at a target at %o', (picture, target, arrow, panel) => {
  const place = placeGuidance({ ...target, ...button }, screen);
  expect(place.arrow).toEqual({ picture: `guide_arrow_${picture}`, ...arrow });
  expect(place.panel).toEqual(panel);
});

it('goes from target to target, tells of each at once, and blocks the page meanwhile', async () => {
  onTestFinished(() => appLayers.closeAll());
  const page = render(
    <Layers stack={appLayers}>
      <button type="button">A</button>
      <button type="button">B</button>
    </Layers>,
  );
  const [first, second] = ['A', 'B'].map((name) => page.getByText(name, { exact: true }).element());
  const onNext = vi.fn();
  const steps = [
    { target: first as Element, text: '第一步', buttonTitle: '下一步' },
    { target: second as Element, text: '第二步', buttonTitle: '我知道了' },
  ];
  KQGuidance.show(first as Element, steps, onNext);
  // Ignored, because `show` notes the open layer before it returns.
  KQGuidance.show(first as Element, steps, onNext);
  await expect.element(page.getByRole('dialog', { name: '第一步' })).toBeVisible();
  expect(page.getByText('A', { exact: true }).element().closest('[aria-hidden]')).not.toBeNull();

  // A press counts only in this phase, which begins when the hole's animation ends; an earlier
  // click would be dropped.
  const shown = () => expect.poll(() => document.querySelector('[data-phase="shown"]')).not.toBeNull();
  await shown();
  await page.getByText('下一步').click();
  expect(onNext.mock.calls).toEqual([[steps[0]]]);
  await expect.element(page.getByRole('dialog', { name: '第二步' })).toBeVisible();
  await shown();
  await page.getByText('我知道了').click();
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  expect(onNext).toHaveBeenCalledTimes(2);
});

it('ends when its target is no longer there', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  onTestFinished(() => warn.mockRestore());
  const page = render(<Layers stack={appLayers}>Page</Layers>);
  // Never added to the document, so `isConnected` is false and the first measurement ends the
  // guidance.
  const gone = document.createElement('div');
  KQGuidance.show(page.getByText('Page').element(), [{ target: gone, text: '第一步', buttonTitle: '好' }]);
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  expect(warn).toHaveBeenCalledOnce();
});
