/*
 * Checks the push button and the link button as drawn in a browser, and the colour table by
 * itself. The tests of repeated presses click the DOM element directly, because a simulated user's
 * click would wait until the button is enabled. Those of disabled buttons force the click for the
 * same reason.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { render } from '@/toolkit/render_for_test';
import { buttonColours } from './button_style';
import { KQButton } from './kq_button';
import { KQLinkButton } from './kq_link_button';

// A disabled button still calls its owner: it carries aria-disabled instead of the native
// attribute, which would swallow the click.
it('follows its owner into the disabled state, and reports what it is tapped in', async () => {
  const onPressed = vi.fn();
  const page = render(<KQButton title="提交" size="large" type="fill" onPressed={onPressed} />);
  const button = page.getByRole('button', { name: '提交' });
  await button.click();
  page.rerender(<KQButton title="提交" size="large" type="fill" state="disable" onPressed={onPressed} />);
  await button.click({ force: true });
  expect(onPressed.mock.calls).toEqual([['normal'], ['disable']]);
  await expect.element(button).toBeDisabled();
  // This is #e5f2ff, the disabled background of the fill type.
  expect(getComputedStyle(button.element()).backgroundColor).toBe('rgb(229, 242, 255)');
});

it('sends once: it is disabled until what it has started is done', async () => {
  let finish = () => {};
  const onPressed = vi.fn(
    () =>
      new Promise<void>((resolve) => {
        // Hands the resolver out, so that the test decides when the action is done.
        finish = resolve;
      }),
  );
  const page = render(<KQButton title="提交" size="large" type="fill" onPressed={onPressed} />);
  const button = page.getByRole('button', { name: '提交' });
  const element = button.element() as HTMLElement;
  element.click();
  // Comes before the button is drawn again, so the ref in useOneAtATime has to stop it, not the
  // disabled look.
  element.click();
  await expect.element(button).toBeDisabled();
  element.click();
  expect(onPressed).toHaveBeenCalledTimes(1);
  // The lock still lasts until 500 ms after the press, so the next line has to wait for the
  // button.
  finish();
  await expect.element(button).toBeEnabled();
  element.click();
  expect(onPressed).toHaveBeenCalledTimes(2);
});

it('works again after a minute, though what it has started never ends', async () => {
  // Only the timers are faked, since the limit of a minute is a setTimeout.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  // The promise never settles, so its finally never runs and the timer alone can lift the lock.
  const onPressed = vi.fn(() => new Promise(() => {}));
  const page = render(<KQButton title="提交" size="large" type="fill" onPressed={onPressed} />);
  const button = page.getByRole('button', { name: '提交' }).element() as HTMLElement;
  button.click();
  await vi.advanceTimersByTimeAsync(59_000);
  button.click();
  expect(onPressed).toHaveBeenCalledTimes(1);
  // Makes 60,100 ms in all, just past the limit of 60,000; at 59,000 the press was still ignored.
  await vi.advanceTimersByTimeAsync(1_100);
  button.click();
  expect(onPressed).toHaveBeenCalledTimes(2);
});

it('has the height of its size and at least its width, whatever it is given', () => {
  const page = render(
    <>
      <KQButton title="" size="normal" type="ghost" />
      <KQButton title="删除" size="large2x" type="fill" width={20} />
      <KQButton title="确定" size="primarySmall" type="primary" width={200} />
      <KQButton title="提交并打印" size="large2x" type="fill" width={120} />
    </>,
  );
  const boxes = page.getByRole('button').elements() as HTMLElement[];
  // The height follows the size alone: both large2x buttons are 56 high. A width of 20 grows to
  // 119, while 200 and 120 are kept, and an empty title still leaves 81.
  expect(boxes.map((box) => [box.offsetWidth, box.offsetHeight])).toEqual([
    [81, 40],
    [119, 56],
    [200, 30],
    [120, 56],
  ]);
  const title = boxes[3]?.firstElementChild as HTMLElement;
  expect(title.scrollWidth, 'the title is not cut off').toBe(title.offsetWidth);
});

it('a link hands its text on, and does nothing while it is disabled', async () => {
  const onPressed = vi.fn();
  const page = render(<KQLinkButton text="查看唯一码" onPressed={onPressed} />);
  const link = page.getByRole('button', { name: '查看唯一码' });
  await link.click();
  page.rerender(<KQLinkButton text="查看唯一码" enabled={false} onPressed={onPressed} />);
  await link.click({ force: true });
  // One call only, from before it was disabled; its argument is the span around the text, not the
  // button.
  expect(onPressed.mock.calls).toEqual([[link.element().firstElementChild]]);
});

// The columns are type, state, custom colours and expected result. In the second row customStyle
// is given without a background, so the box turns transparent instead of keeping the blue of the
// type.
it.each([
  // A colour for the fill colours the border too, unless that has its own.
  ['fill', 'normal', { backgroundColor: 'red' }, { background: 'red', border: 'red' }],
  ['fill', 'normal', { borderColor: 'red' }, { background: 'transparent', border: 'red' }],
  ['primary', 'normal', { backgroundColor: 'red' }, { background: 'red', border: '#1989fa' }],
  // Without a colour of its own a pressed button keeps the type's; a disabled one has none.
  ['minor', 'highlight', {}, { background: 'rgba(0, 0, 0, 0.09)', border: 'rgba(0, 0, 0, 0.09)' }],
  ['minor', 'disable', {}, { background: 'transparent', border: 'transparent' }],
  ['ghost', 'disable', { disableBackgroundColor: 'red' }, { background: 'red', border: '#e5f2ff' }],
  ['text', 'normal', { backgroundColor: 'red' }, { background: 'transparent', border: 'transparent' }],
] as const)('colours a %s button, %s, with %o', (type, state, custom, colours) => {
  // The size matters only for ghost, which has another look when small; the text colour is not
  // compared.
  expect(buttonColours(type, 'normal', state, custom)).toMatchObject(colours);
});
