/*
 * Checks the search input, the scroll shadows and the throttled button in a real browser, since
 * focus, layout and timing decide the results. Callbacks write into arrays or mocks, which are
 * then compared as a whole, so a call too many fails as well as a missing one. Much of what is
 * checked changes a little after its cause, hence the polling.
 */
import { expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import { wait } from '@/toolkit/wait';
import '@/qelkitplugins_ui/common/base';
import { LinkedScrollGroup } from '@/toolkit/linked_scroll';
import { TextEditingController } from '@/toolkit/text';
import { KQSearchInputWidget } from './ui_kits/kq_search_input_widget';
import { ScrollShadowContainer } from './ui_kits/scroll_shadow_container';
import { ThrottleGestureDetector } from './ui_kits/throttle_gesture_detector';

it('a search can be cancelled from the first tap on, and is submitted without leaving the page', async () => {
  const reports: string[] = [];
  render(
    <KQSearchInputWidget
      placeholder="客户"
      inputSubmitted={(text) => reports.push(text)}
      clickCancel={() => reports.push('cancelled')}
    />,
  );
  const field = page.getByPlaceholder('客户');
  const button = (name: string) => page.getByRole('button', { name });
  // The button for cancelling is not there before the field is tapped, and a tap is enough,
  // without any text.
  expect(button('取消').query()).toBeNull();
  await field.click();
  await expect.element(button('取消')).toBeVisible();
  await userEvent.keyboard('林{Enter}');
  await button('清空').click();
  await expect.element(field).toHaveValue('');
  // Clearing only empties the field; the search itself goes on and can still be cancelled.
  await expect.element(button('取消')).toBeVisible();
  await userEvent.type(field, '周');
  await button('取消').click();
  await expect.element(button('取消')).not.toBeInTheDocument();
  await expect.element(field).toHaveValue('');
  // Neither clearing nor the unsubmitted 周 is reported: only Enter and cancelling are.
  expect(reports).toEqual(['林', 'cancelled']);
});

it('a search can be cancelled, too, when a scan has put its text in', async () => {
  const scanned = new TextEditingController();
  const cancel = vi.fn();
  render(
    <KQSearchInputWidget
      placeholder="订单号"
      textEditingController={scanned}
      inputSubmitted={() => {}}
      clickCancel={cancel}
    />,
  );
  // Sets the text from outside without the field ever having had the focus; both buttons must
  // appear all the same.
  scanned.text = 'E2605010001';
  await page.getByRole('button', { name: '清空' }).click();
  await page.getByRole('button', { name: '取消' }).click();
  expect(cancel).toHaveBeenCalledOnce();
  // Cancelling empties the caller's own controller too, not just what the field shows.
  expect(scanned.text).toBe('');
  await expect.element(page.getByRole('button', { name: '取消' })).not.toBeInTheDocument();
});

it('shades an end only while there is more beyond it', async () => {
  const group = new LinkedScrollGroup();
  // The box is 400 pixels wide and a cell 100, so four cells fit exactly, while eight leave 400
  // pixels to scroll.
  const row = (cells: number) => (
    <div style={{ width: 400 }}>
      <ScrollShadowContainer group={group}>
        {Array.from({ length: cells }, (_, cell) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the cells never change
          <div key={cell} style={{ width: 100, height: 40 }} />
        ))}
      </ScrollShadowContainer>
    </div>
  );
  const screen = render(row(4));
  const shades = () => {
    const container = screen.container.firstElementChild?.firstElementChild;
    // Leaves out the container's first child and reads the opacity of the others: the shade at the
    // start, then the one at the end. Computed styles are strings, hence '0' and '1'.
    return [...(container?.children ?? [])].slice(1).map((shade) => getComputedStyle(shade).opacity);
  };
  await expect.poll(shades).toEqual(['0', '0']);
  screen.rerender(row(8));
  await expect.poll(shades).toEqual(['0', '1']);
  // Halfway of the 400 pixels, so there is more on both sides; the jump to 400 below reaches the
  // end, where only the start stays shaded.
  group.jumpTo(200);
  await expect.poll(shades).toEqual(['1', '1']);
  group.jumpTo(400);
  await expect.poll(shades).toEqual(['1', '0']);
});

it('acts once for two taps, late, and does what the latest drawing wants', async () => {
  const chosen: string[] = [];
  const choice = (name: string) => (
    <ThrottleGestureDetector onTap={() => chosen.push(name)}>选择</ThrottleGestureDetector>
  );
  const screen = render(choice('first'));
  const button = screen.getByRole('button');
  // Without the browser's own way to click, which alone can take longer than the two taps may.
  const tap = () => (button.element() as HTMLElement).click();
  // Taken before the first tap, so that the delay measured below cannot come out too short.
  const tapped = performance.now();
  tap();
  // Redraws between the two taps, while the action is still due. It must then run the new `onTap`,
  // so 'second' is expected although the first tap came under 'first'.
  screen.rerender(choice('second'));
  tap();
  // Nothing has happened yet: the action does not run at the tap itself.
  expect(chosen).toEqual([]);
  await expect.poll(() => chosen).toEqual(['second']);
  expect(performance.now() - tapped).toBeGreaterThan(490);
  // Waits longer than the delay, so that an action of the second tap's own would have shown up by
  // now.
  await wait(600);
  expect(chosen).toEqual(['second']);
  // Once the delay is over, a new tap counts again.
  await button.click();
  await expect.poll(() => chosen).toEqual(['second', 'second']);
});
