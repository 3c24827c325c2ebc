/*
 * Drives the refresh list in a real browser, with touch, mouse, wheel and keys, and checks the
 * texts on the screen and the calls of the page's callbacks. The callbacks are mocks that do
 * nothing by default, so a task runs until the test ends it through the controller. Tests pull
 * with a simulated finger, then wait for frames or for the list to spring back before they measure
 * or pull again.
 */
import { expect, it, vi } from 'vitest';
import { cdp, page, userEvent } from 'vitest/browser';
import { LongList, rowsOf } from '@/toolkit/long_list';
import { render } from '@/toolkit/render_for_test';
import { wait } from '@/toolkit/wait';
import { KQRefresh } from './kq_refresh';
import { KQRefreshController } from './kq_refresh_controller';

/**
 * The part of the DevTools session that the tests use; the session is cast to it.
 */
interface Browser {
  send(method: string, params: object): Promise<void>;
}

type Options = Partial<Parameters<typeof KQRefresh>[0]>;

/** A list whose page answers when the test says so. */
function open({ count = 20, ...options }: Options & { count?: number } = {}) {
  const controller = new KQRefreshController();
  const refresh = vi.fn();
  const load = vi.fn();
  // The 20 default rows of 60 pixels make 1200 in an area of 500, so the list scrolls. The options
  // come last, so a test can override each default, even with undefined.
  const draw = (rows: number, shows?: unknown) => (
    <>
      <div style={{ height: 500 }}>
        <KQRefresh
          refreshController={controller}
          onRefreshCallback={refresh}
          onLoadCallback={load}
          autoRefreshAfterInit={false}
          shows={shows}
          {...options}
        >
          <LongList
            rows={rowsOf([...Array(rows).keys()], Number, (row) => (
              <div style={{ height: 60 }}>Row {row}</div>
            ))}
          />
        </KQRefresh>
      </div>
    </>
  );
  const screen = render(draw(count));
  // The scrolling element has a tabindex and stands before its content in the document, so the
  // first match is the scroller.
  const list = screen.container.querySelector('[tabindex]') as HTMLElement;
  return {
    list,
    refresh,
    load,
    controller,
    // Draws the same tree again with other rows, so the list keeps its state. Without a second
    // argument the value of shows stays undefined, and the list doesn't jump to its top.
    show: (...of: Parameters<typeof draw>) => screen.rerender(draw(...of)),
  };
}

/** A finger that moves by so many pixels, and then stays or is lifted. */
async function swipe(distance: number, { stays = false } = {}) {
  // Without a y the list of touch points is empty, which is how the end of a touch is sent.
  const touch = (type: string, y?: number) =>
    (cdp() as unknown as Browser).send('Input.dispatchTouchEvent', {
      type,
      touchPoints: y === undefined ? [] : [{ x: 100, y }],
    });
  // Leaves room for the way: 250 goes from 100 down to 350, and -250 from 450 up to 200.
  const from = distance > 0 ? 100 : 450;
  await touch('touchStart', from);
  for (let step = 1; step <= 10; step++) await touch('touchMove', from + (distance * step) / 10);
  if (!stays) await touch('touchEnd');
}

/**
 * The first callback runs before the layout and the intersection checks of its frame; the second
 * comes after they have been made.
 */
const frames = () => new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done)));
const toEnd = (list: HTMLElement) => {
  list.scrollTop = list.scrollHeight;
  return frames();
};
/** Until the list has sprung back. */
const settled = () =>
  expect.poll(() => document.getAnimations().filter((one) => !(one instanceof CSSAnimation))).toEqual([]);
const text = (content: string) => page.getByText(content);

it('refreshes when it is pulled down far enough and let go, until the controller ends it', async () => {
  const { refresh, load, controller } = open();
  // A page often returns at once, and answers later.
  refresh.mockResolvedValue(undefined);
  // This pull stays short of the trigger distance, so letting go closes the header without a task.
  // The one of 250 passes it.
  await swipe(80);
  await expect.element(text('下拉可以刷新')).not.toBeInTheDocument();
  await swipe(250, { stays: true });
  await expect.element(text('释放立即刷新')).toBeInViewport();
  // Being far enough only changes the text; the task starts when the finger is lifted.
  expect(refresh).not.toHaveBeenCalled();
  await (cdp() as unknown as Browser).send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await expect.element(text('正在刷新...')).toBeInViewport();
  controller.finishRefresh();
  await expect.element(text('刷新完成')).toBeInViewport();
  await expect.element(text('刷新完成')).not.toBeInTheDocument();
  // The mock's promise resolved long before the end, but with a controller given that doesn't end
  // the task. The callback gets that controller as its only argument.
  expect([refresh.mock.calls, load.mock.calls]).toEqual([[[controller]], []]);
});

it('lets go with the finger also when the row under it has gone meanwhile', async () => {
  const { refresh, show } = open();
  await swipe(250, { stays: true });
  // A browser goes on sending a touch to the element on which it began. That row is now out of the
  // document, so the lifting no longer bubbles up to the list.
  await show(0);
  await (cdp() as unknown as Browser).send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await expect.element(text('正在刷新...')).toBeInViewport();
  expect(refresh).toHaveBeenCalledOnce();
});

it('loads more when it is pulled up at its end, and keeps its place', async () => {
  const { list, load, controller, show } = open();
  // From the top this is too short a way to reach the end, so it only scrolls.
  await swipe(-200);
  expect(load).not.toHaveBeenCalled();
  await toEnd(list);
  await swipe(-250);
  await expect.element(text('正在加载中...')).toBeInViewport();
  const row = text('Row 19').element();
  // While the list springs back its rows still move, and a position measured now would not hold.
  await settled();
  const before = row.getBoundingClientRect().top;
  controller.finishLoad();
  await show(40);
  await expect.element(text('Row 20')).toBeInViewport();
  // The new rows take the room that the footer leaves, so the last old row must not move by a
  // pixel.
  expect(row.getBoundingClientRect().top).toBe(before);
  expect(load).toHaveBeenCalledOnce();
});

it('begins at its top when it shows another order', async () => {
  const { list, show } = open();
  await toEnd(list);
  // The number of rows stays the same, so only the changed value of shows can cause the jump to
  // the top.
  await show(20, 'RK002');
  await expect.element(text('Row 0')).toBeInViewport();
  expect(list.scrollTop).toBe(0);
});

it('says that there is no more, until the next refresh', async () => {
  const { list, load, controller } = open();
  // No load is running, and the word that there is no more counts all the same.
  controller.finishLoad({ noMore: true });
  await toEnd(list);
  await swipe(-250, { stays: true });
  await expect.element(text('没有更多内容了')).toBeInViewport();
  await swipe(-250);
  expect(load).not.toHaveBeenCalled();
  controller.callRefresh();
  controller.finishRefresh();
  await expect.element(text('没有更多内容了')).not.toBeInTheDocument();
});

it('is pulled by the mouse, whose click then presses nothing', async () => {
  const { refresh } = open();
  const clicked = vi.fn();
  document.addEventListener('click', clicked, { once: true });
  // The way is 6 rows of 60 pixels, 360 in all. Letting go of a mouse button normally ends in a
  // click, which must not reach the document.
  await userEvent.dragAndDrop(text('Row 0'), text('Row 6'));
  expect(refresh).toHaveBeenCalledOnce();
  expect(clicked).not.toHaveBeenCalled();
});

it('loads more by wheel and keyboard, once it stands at its end', async () => {
  const { list, load, controller } = open();
  list.focus();
  await userEvent.keyboard('{End}');
  // The key that brings the list to its end is not yet a push beyond it; the next one is.
  expect(load).not.toHaveBeenCalled();
  await toEnd(list);
  await userEvent.keyboard('{PageDown}');
  expect(load).toHaveBeenCalledTimes(1);
  controller.finishLoad();
  // The list is shorter once its footer has closed.
  const { scrollHeight } = list;
  await expect.poll(() => list.scrollHeight).toBeLessThan(scrollHeight);
  await toEnd(list);
  await userEvent.wheel(list, { delta: { y: 100 } });
  await expect.poll(() => load).toHaveBeenCalledTimes(2);
});

it('loads by itself once for each time that its end comes into view', async () => {
  const { list, load, controller, show } = open({ enableInfiniteLoad: true });
  await toEnd(list);
  await expect.poll(() => load).toHaveBeenCalledTimes(1);
  controller.finishLoad();
  // After so small a step the footer is still partly in sight, so coming back is no new arrival
  // and loads nothing. Only the 20 further rows push the end out of sight.
  list.scrollTop -= 10;
  await frames();
  await toEnd(list);
  expect(load).toHaveBeenCalledTimes(1);
  await show(40);
  await frames();
  await toEnd(list);
  await expect.poll(() => load).toHaveBeenCalledTimes(2);
});

it('tries again when it is pulled up at its end, after loading by itself has failed', async () => {
  const { list, load, controller } = open({ enableInfiniteLoad: true });
  await toEnd(list);
  await expect.poll(() => load).toHaveBeenCalledTimes(1);
  // A failed load switches off loading by itself, so the end can be pulled again. The later
  // success switches it back on, and the last swipe therefore starts nothing.
  controller.finishLoad({ success: false });
  await expect.element(text('加载失败，上拉重试')).toBeInViewport();
  // The end of a task is shown for a moment, and cannot be pulled meanwhile.
  await wait(500);
  await swipe(-250);
  expect(load).toHaveBeenCalledTimes(2);
  await expect.element(text('加载失败，上拉重试')).not.toBeInTheDocument();
  controller.finishLoad();
  await settled();
  await swipe(-250);
  expect(load).toHaveBeenCalledTimes(2);
});

it('loads more where its end has come into sight during a refresh that fails', async () => {
  const { list, load, controller } = open({ enableInfiniteLoad: true });
  controller.callRefresh();
  await expect.element(text('正在刷新...')).toBeInViewport();
  await toEnd(list);
  expect(load).not.toHaveBeenCalled();
  controller.finishRefresh({ success: false });
  // No load runs at this point, so this must not count as a failed one, which would keep the list
  // from loading by itself.
  controller.finishLoad({ success: false });
  await expect.poll(() => load).toHaveBeenCalledOnce();
});

it('loads more of a short list only when it is pulled up', async () => {
  // Three rows fill 180 of the 500 pixels, so the footer waits just below the edge and has to be
  // brought into sight.
  const { list, load, controller } = open({ enableInfiniteLoad: true, count: 3 });
  await frames();
  expect(load).not.toHaveBeenCalled();
  await toEnd(list);
  await expect.poll(() => load).toHaveBeenCalledOnce();
  controller.finishLoad();
  await expect.poll(() => list.scrollTop).toBe(0);
});

it('refreshes by itself once when it is first shown, and ends at its top', async () => {
  const { list, refresh, controller } = open({ autoRefreshAfterInit: true });
  await expect.poll(() => refresh).toHaveBeenCalledOnce();
  // Moves away from the top while the refresh runs, so that the jump back at its end can be seen.
  // Only the first automatic refresh makes that jump.
  await toEnd(list);
  controller.finishRefresh();
  await expect.poll(() => list.scrollTop).toBe(0);
  expect(refresh).toHaveBeenCalledOnce();
});

it('takes an end that comes within the callback, and the end of one that breaks off', async () => {
  const { controller, refresh } = open();
  // The state already says that the task runs when the callback is called, so an end from within
  // it finds the task.
  refresh.mockImplementationOnce(() => controller.finishRefresh());
  controller.callRefresh();
  await expect.element(text('刷新完成')).toBeInTheDocument();
  // The list closes the failed task and throws the error on, where it arrives as an unhandled
  // rejection. The listener has to stand before the refresh starts, and preventDefault keeps the
  // browser from logging it.
  const reported = new Promise((done) => {
    const report = (event: PromiseRejectionEvent) => {
      event.preventDefault();
      done(event.reason);
    };
    window.addEventListener('unhandledrejection', report, { once: true });
  });
  const failure = new Error('No connection');
  refresh.mockRejectedValueOnce(failure);
  controller.callRefresh();
  expect(await reported).toBe(failure);
  await expect.element(text('正在刷新...')).not.toBeInTheDocument();
  expect(text('刷新完成').elements()).toHaveLength(0);
});

it('ends a task with its promise where the page keeps no controller', async () => {
  let finish = () => {};
  // The executor runs at once, so finish is already the real function when the list is opened.
  const answer = new Promise<void>((done) => {
    finish = done;
  });
  const { list, load } = open({
    refreshController: undefined,
    autoRefreshAfterInit: true,
    onRefreshCallback: () => answer,
  });
  await expect.element(text('正在刷新...')).toBeInTheDocument();
  finish();
  await expect.element(text('刷新完成')).toBeInTheDocument();
  await expect.element(text('刷新完成')).not.toBeInTheDocument();
  // The callback ends its task through the list's own controller. Its promise resolves afterwards,
  // finds the task no longer running and leaves noMore as it is.
  load.mockImplementationOnce(async (own: KQRefreshController) => own.finishLoad({ noMore: true }));
  await toEnd(list);
  await swipe(-250);
  await expect.element(text('没有更多内容了')).toBeInTheDocument();
});
