/*
 * Tests the blocking box and the page's loading view in a real browser, with real focus, keys and
 * hit testing. The tests share `appLayers` and the module state of `KQLoading`, so layers are
 * closed and real timers restored after each. Boxes are mostly polled for, since the document may
 * follow a call only later. Where minutes have to pass, only the timer functions that the code
 * under test uses are faked.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { appLayers, Layers } from '@/toolkit/page_container';
import { questions } from '@/toolkit/questions';
import { render } from '@/toolkit/render_for_test';
import { wait } from '@/toolkit/wait';
import { KQLoading } from './kq_loading';
import { KQPageLoading } from './kq_page_loading';

afterEach(() => {
  vi.useRealTimers();
  appLayers.closeAll();
});

/**
 * Finds boxes by the role that `LoadingBox` sets, whatever their text.
 */
const boxes = () => document.querySelectorAll('[role=alertdialog]');

it('blocks the page for touch, keyboard and back until it is dismissed, and says what is going on', async () => {
  const onClick = vi.fn();
  const page = render(
    <Layers stack={appLayers}>
      <button type="button" onClick={onClick}>
        Save
      </button>
    </Layers>,
  );
  const button = page.getByText('Save').element() as HTMLElement;
  button.focus();
  KQLoading.show(button);
  // Opening a second box closes the first, so one remains, with the newer text.
  KQLoading.show(button, '保存中');
  await expect.element(page.getByRole('alertdialog', { name: '保存中' })).toHaveFocus();
  expect(boxes()).toHaveLength(1);
  // Were the focus still on the button, or could Tab reach it, Enter would press Save.
  await userEvent.keyboard('{Enter}{Tab}{Enter}{Escape}');
  const { left, top } = button.getBoundingClientRect();
  // What lies at a point just inside the button's corner must belong to a layer: a tap there can't
  // reach the button.
  expect(document.elementFromPoint(left + 5, top + 5)?.closest('[data-layer]')).toBeTruthy();
  // True means that the back was used up, although this box can't be dismissed by it.
  expect(appLayers.dismissTop()).toBe(true);
  expect(onClick).not.toHaveBeenCalled();

  KQLoading.dismiss();
  await expect.poll(boxes).toHaveLength(0);
  expect(document.activeElement).toBe(button);
});

it('lets who is typing go on, and blocks all else', async () => {
  const onClick = vi.fn();
  const page = render(
    <Layers stack={appLayers}>
      <input aria-label="备注" />
      <button type="button" onClick={onClick}>
        Save
      </button>
    </Layers>,
  );
  const field = page.getByLabelText('备注').element() as HTMLInputElement;
  await userEvent.type(field, '破');
  // With the focus in a field the box opens as `floating` and takes no focus, so the next keys
  // still reach the field.
  KQLoading.show(field);
  await expect.poll(boxes).toHaveLength(1);
  await userEvent.keyboard('ab');
  expect(appLayers.dismissTop()).toBe(true);
  const { left, top } = page.getByText('Save').element().getBoundingClientRect();
  expect(document.elementFromPoint(left + 5, top + 5)?.closest('[data-layer]')).toBeTruthy();
  KQLoading.dismiss();
  await expect.poll(boxes).toHaveLength(0);
  await userEvent.keyboard('c');
  expect(field.value).toBe('破abc');
});

it('stays in sight when one box follows another', async () => {
  render(<Layers stack={appLayers} />);
  KQLoading.show(null, '加载中');
  await wait(250);
  KQLoading.dismiss();
  await Promise.resolve();
  KQLoading.show(null, '保存中');
  await expect.poll(() => Array.from(boxes(), (box) => box.textContent)).toEqual(['保存中']);
  // The second box comes within the 100 ms of `blink`, so it is drawn at once, without an
  // animation.
  expect(boxes()[0]?.getAnimations()).toEqual([]);
  KQLoading.dismiss();
});

it('stays until its task is done or has failed, and leaves the box of a later one alone', async () => {
  render(<Layers stack={appLayers} />);
  let save = (_: string) => {};
  const saved = new Promise<string>((resolve) => {
    save = resolve;
  });
  const failing = KQLoading.during(null, () => Promise.reject(new Error('断网了')), '加载中');
  // This closes the first task's box. When that task then fails, `finish` sees that another box is
  // shown and leaves it.
  const saving = KQLoading.during(null, () => saved, '保存中');
  await expect(failing).rejects.toThrow('断网了');
  await expect.poll(boxes).toHaveLength(1);
  save('已保存');
  expect(await saving).toBe('已保存');
  await expect.poll(boxes).toHaveLength(0);
});

it('blocks the page until all is sent, whatever is read meanwhile', async () => {
  render(<Layers stack={appLayers} />);
  let save = () => {};
  // `during` calls its task before it first waits, so `save` already holds the resolver when it is
  // called below.
  const saving = KQLoading.during(null, () => new Promise<void>((resolve) => (save = resolve)));
  // A box is up for what is being sent, so the reading runs without one of its own.
  expect(await KQLoading.reading(null, () => '找到')).toBe('找到');
  await expect.poll(boxes).toHaveLength(1);
  save();
  await saving;
  await expect.poll(boxes).toHaveLength(0);
});

it('what only reads can be left, and its late answer or failure changes nothing', async () => {
  render(<Layers stack={appLayers} />);
  // Resolvers in the order of the searches: 0 and 1 for the first pair, 2 for the failing one, 3
  // for the last.
  const finish: (() => void)[] = [];
  const search = (answer: () => string) =>
    KQLoading.reading(null, () => new Promise<void>((done) => finish.push(done)).then(answer));
  // The second search closes the first one's box as `over`, which doesn't count as leaving. The
  // back therefore leaves only the second, which gives null, while the first still delivers its
  // answer.
  const left = [search(() => '找到'), search(() => '再找到')];
  expect(appLayers.dismissTop()).toBe(true);
  await expect.poll(boxes).toHaveLength(0);
  expect(await left[1]).toBeNull();
  finish[0]?.();
  expect(await left[0]).toBe('找到');

  const failing = search(() => {
    throw new Error('断网了');
  });
  appLayers.dismissTop();
  expect(await failing).toBeNull();
  // The new search opens before this failure gets through, so the failure must neither surface nor
  // take away the newer box.
  finish[2]?.();
  const found = search(() => '找到');
  finish[3]?.();
  expect(await found).toBe('找到');
  await expect.poll(boxes).toHaveLength(0);
});

it('hides after a minute, counted from the latest box', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  render(<Layers stack={appLayers} />);
  KQLoading.show(null);
  await vi.advanceTimersByTimeAsync(30_000);
  KQLoading.show(null);
  // Now 89 seconds after the first box but 59 after the second: a timer left over from the first
  // would have closed it.
  await vi.advanceTimersByTimeAsync(59_000);
  expect(boxes()).toHaveLength(1);
  await vi.advanceTimersByTimeAsync(1_100);
  expect(boxes()).toHaveLength(0);
});

it.each([
  [4, 5],
  [100, 10],
])('while the server is asked for %i minutes it stays for %i', async (asks, stays) => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  render(<Layers stack={appLayers} />);
  KQLoading.show(null);
  for (let minute = 1; minute <= stays; minute++) {
    await expect.poll(boxes).toHaveLength(1);
    // The idle timer compares the count with that of a minute ago. With 4 asks the fifth tick
    // finds no change and closes the box; with 100 the tenth tick closes it regardless.
    if (minute <= asks) questions.asked++;
    await vi.advanceTimersByTimeAsync(60_000);
  }
  await expect.poll(boxes).toHaveLength(0);
});

it("the page's loading view hides after its time, until the page draws it again", async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const page = render(<KQPageLoading />);
  await vi.advanceTimersByTimeAsync(40_000);
  // Drawing it again while the timer runs doesn't restart it: 40,000 + 20,100 ms is past the
  // 60,000 counted from the first drawing.
  page.rerender(<KQPageLoading />);
  const view = page.getByRole('status');
  expect(view.query()).toBeTruthy();
  await vi.advanceTimersByTimeAsync(20_100);
  await expect.element(view).not.toBeInTheDocument();
  // The timer has run out by now, so new props show the view again and start another.
  page.rerender(<KQPageLoading />);
  await expect.element(view).toBeInTheDocument();
});
