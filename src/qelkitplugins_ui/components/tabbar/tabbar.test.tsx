/*
 * Runs the tab bar and its pages in a real browser, because the results depend on layout,
 * scrolling and focus. `open` draws both around one controller and logs what its listeners are
 * told. The tests then tap, scroll or press keys, and compare that log with where the box and the
 * pages stand.
 */
import { expect, it } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import { KQTabBar } from './kq_tab_bar';
import { TabBarView } from './tab_bar_view';
import { TabController } from './tab_controller';

const texts = ['全部', '待付款', '部分发货', '已完成', '已关闭', '退款中', '历史订单'];

/**
 * The log reads `0→3…` while the bar still moves from tab 0 to tab 3, and `0→3` once it has
 * arrived. Without `isScrollable` a page is 724 px wide, which the swipe test counts on.
 */
function open({ isScrollable = false, selected = 0 } = {}) {
  const controller = new TabController(texts.length, selected);
  const changes: string[] = [];
  controller.addListener(() =>
    changes.push(`${controller.previousIndex}→${controller.index}${controller.indexIsChanging ? '…' : ''}`),
  );
  const screen = render(
    <div style={{ width: isScrollable ? 324 : 724 }}>
      <KQTabBar controller={controller} tabs={texts.map((text) => ({ text }))} isScrollable={isScrollable} />
      <TabBarView controller={controller}>
        {texts.map((text) => (
          <p key={text}>Orders: {text}</p>
        ))}
      </TabBarView>
    </div>,
  );
  const bar = page.getByRole('tablist').element() as HTMLElement;
  // The parent of the selected page is the element that scrolls sideways.
  const content = screen.container.querySelector('[role=tabpanel]')?.parentElement as HTMLElement;
  return { controller, changes, bar, content };
}

const tab = (name: string) => page.getByRole('tab', { name });
/**
 * Measured on screen, so the box's transform and the bar's scrolling are included.
 */
const centreOf = (element: Element) => {
  const { left, width } = element.getBoundingClientRect();
  return left + width / 2;
};
/** How far the box behind the labels is from the middle of a tab. */
const distanceTo = (name: string, bar: HTMLElement) =>
  Math.abs(centreOf(bar.firstElementChild as Element) - centreOf(tab(name).element()));

it('tells of a tap twice: when the content changes, and when the box has arrived', async () => {
  const { changes, bar } = open();
  await tab('已完成').click();
  expect(changes[0]).toBe('0→3…');
  await expect.element(page.getByText('Orders: 已完成')).toBeInViewport();
  await expect.poll(() => changes).toEqual(['0→3…', '0→3']);
  await expect.poll(() => distanceTo('已完成', bar)).toBeLessThan(1);
  // A tap on the selected tab changes nothing: `animateTo` returns before it tells anyone.
  await tab('已完成').click();
  expect(changes).toHaveLength(2);
});

it('follows a swipe, and tells of it once', async () => {
  const { changes, bar, content } = open();
  // Without snapping the content can rest between two pages.
  content.style.scrollSnapType = 'none';
  content.scrollLeft = 350;
  await expect.element(page.getByText('Orders: 待付款')).toBeInViewport();
  const way = centreOf(tab('待付款').element()) - centreOf(tab('全部').element());
  // The position is 350 / 724, about 0.48, so the box has gone 48% of the way from the first tab
  // to the second. The listeners hear nothing yet.
  expect(distanceTo('全部', bar)).toBeCloseTo((way * 350) / 724, 0);
  expect(changes).toEqual([]);
  // Exactly one page on, the position is the whole number 1, which selects that tab. No timer runs
  // after a swipe, so there is no second call.
  content.scrollLeft = 724;
  await expect.poll(() => changes).toEqual(['0→1']);
  expect(distanceTo('待付款', bar)).toBeLessThan(1);
  // Neighbours are drawn during movement; at rest the first page goes away again.
  await expect.element(page.getByText('Orders: 全部')).not.toBeInTheDocument();
});

// Tab 3 can stand in the middle. For tabs 6 and 0 the wanted scroll lies beyond the ends and is
// clamped to the greatest scroll and to 0. The bar glides there, hence the polling.
it('keeps the selected tab in the middle, as far as the bar goes', async () => {
  const { controller, bar } = open({ isScrollable: true, selected: 3 });
  expect(Math.abs(centreOf(tab('已完成').element()) - centreOf(bar))).toBeLessThan(2);
  controller.animateTo(6);
  await expect.poll(() => bar.scrollLeft).toBe(bar.scrollWidth - bar.clientWidth);
  controller.animateTo(0);
  await expect.poll(() => bar.scrollLeft).toBe(0);
});

it('is one stop for the keyboard, whose arrows select', async () => {
  const { controller } = open();
  await userEvent.tab();
  // Each key starts from the tab the one before selected, so the order matters: right from 6 wraps
  // to 0, and left from 0 wraps to 6.
  for (const [key, index] of [
    ['ArrowRight', 1],
    ['End', 6],
    ['ArrowRight', 0],
    ['ArrowLeft', 6],
    ['Home', 0],
  ] as const) {
    await userEvent.keyboard(`{${key}}`);
    expect(controller.index, key).toBe(index);
    await expect.element(tab(texts[index] as string)).toHaveFocus();
    await expect.element(tab(texts[index] as string)).toHaveAttribute('aria-selected', 'true');
  }
});
