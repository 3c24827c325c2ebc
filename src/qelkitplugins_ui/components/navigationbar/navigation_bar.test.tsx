/*
 * Checks the navigation bar in a browser: its ways back, its layout beside long items and above a
 * page's body, and its flight between two pages. Pages are opened on `appLayers`, one stack shared
 * by the tests, so a test that opens some also closes them when it finishes. The promise of
 * `openPage` settles when the page closes, which is why it is often not awaited.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { page as browser, userEvent } from 'vitest/browser';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { appLayers, Layers, openPage } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { KQIcons } from '../icon/kq_icons';
import { KQCupertinoPageScaffold } from '../scaffold_page/kq_cupertino_page_scaffold';
import { KQNavigationBar, type KQNavigationBarProps } from './kq_navigation_bar';
import { goBackItem } from './kq_navigation_bar_item';

const back = () => browser.getByRole('button', { name: '返回' });

it('offers the way back where there is one, unless the page says otherwise', async () => {
  render(
    <Layers stack={appLayers}>
      <KQNavigationBar title="第一页" />
    </Layers>,
  );
  onTestFinished(() => appLayers.closeAll());
  const open = (props: KQNavigationBarProps) =>
    openPage(document.querySelector('header'), () => <KQNavigationBar title="第二页" {...props} />);
  await expect.element(back()).not.toBeInTheDocument();

  // An empty list isn't nullish, so `??` keeps it and the default arrow stays out, although there
  // is a page to go back to.
  void open({ leadingItems: [] });
  await expect.element(browser.getByText('第二页')).toBeVisible();
  await expect.element(back()).not.toBeInTheDocument();
  appLayers.closeAll();

  const closed = open({});
  await back().click();
  expect(await closed).toBeNull();
  await expect.element(browser.getByText('第二页')).not.toBeInTheDocument();

  const crossed = open({ hasClose: true });
  await expect.element(browser.getByText('第二页')).toBeVisible();
  await expect.element(back()).not.toBeInTheDocument();
  await browser.getByRole('button', { name: '关闭' }).click();
  expect(await crossed).toBeNull();
});

async function openBar(props: KQNavigationBarProps) {
  render(<Layers stack={appLayers}>{null}</Layers>);
  onTestFinished(() => appLayers.closeAll());
  const result = openPage(document.querySelector('[data-layers]'), () => (
    <KQNavigationBar title="新建报损单" {...props} />
  ));
  await expect.element(browser.getByText('新建报损单')).toBeVisible();
  // Returned from an async function, this promise is joined to the function's own: awaiting
  // `openBar` would last until the page closes. A caller that has yet to close the page waits for
  // something in the bar instead.
  return result;
}

it.each<[string, (ask: () => void) => KQNavigationBarProps]>([
  ['返回', (ask) => ({ leadingItems: [goBackItem(ask)] })],
  ['关闭', (ask) => ({ hasClose: ask })],
])("lets the system's back do what %s does, so that a page can ask first", async (name, propsOf) => {
  const ask = vi.fn();
  void openBar(propsOf(ask));
  const button = browser.getByRole('button', { name });
  await button.click();
  // The click has waited for the bar, so the bar already intercepts the system's back. Tap and
  // back make two calls of `ask`, which closes nothing, so the page stays.
  expect(appLayers.dismissTop()).toBe(true);
  expect(ask).toHaveBeenCalledTimes(2);
  await expect.element(button).toBeVisible();
});

it.each([
  ['the arrow', () => back().click()],
  ["the system's back", () => appLayers.dismissTop()],
])('closes the page with its result by %s', async (_, leave) => {
  // Any result but undefined makes the bar intercept the system's back, which then closes the page
  // with the same value. False shows that a falsy result isn't taken for a missing one.
  const result = openBar({ backResult: false });
  await expect.element(back()).toBeVisible();
  await leave();
  expect(await result).toBe(false);
});

it('shows an icon in place of its text, and lets an item without an action be', async () => {
  const onPressed = vi.fn();
  const page = render(
    <KQNavigationBar trailingItems={[{ icon: KQIcons.scan, text: '扫码', onPressed }, { text: '已保存' }]} />,
  );
  await page.getByRole('button', { name: '扫码' }).click();
  expect(onPressed).toHaveBeenCalledOnce();
  await expect.element(page.getByText('扫码')).not.toBeInTheDocument();
  await expect.element(page.getByRole('button', { name: '已保存' })).toBeDisabled();
});

// The third value is the title's centre, in pixels from the left: half of the 800 wide bar. Null
// skips that check, as a long item pushes the title aside; the gap of 6 pixels must hold either
// way.
it.each([
  ['centre of the bar while it fits', '保存', 400],
  ['rest beside long items', '把所选商品全部移出当前分组并保存为新的调拨单据', null],
])('puts the title into the %s', (_, item, centre) => {
  const page = render(
    <div style={{ width: 800 }}>
      <KQNavigationBar title="入库调拨单" trailingItems={[{ text: item }]} />
    </div>,
  );
  const heading = page.getByRole('heading').element().getBoundingClientRect();
  const button = page.getByRole('button').element().getBoundingClientRect();
  const left = page.container.getBoundingClientRect().left;
  if (centre) expect(heading.left + heading.width / 2 - left).toBeCloseTo(centre, 0);
  expect(button.left - heading.right).toBeGreaterThanOrEqual(6);
});

it('starts the body below the bar, or under one that lets it shine through', async () => {
  document.documentElement.style.setProperty('--kq-status-bar', '24px');
  onTestFinished(() => void document.documentElement.style.removeProperty('--kq-status-bar'));
  const body = (bar: KQNavigationBarProps) => {
    const page = render(
      <div style={{ height: 300 }}>
        <KQCupertinoPageScaffold navigationBar={<KQNavigationBar {...bar} />}>
          <div style={{ height: 1000 }} />
        </KQCupertinoPageScaffold>
      </div>,
    );
    const main = page.container.querySelector('main') as HTMLElement;
    const top = main.getBoundingClientRect().top - page.container.getBoundingClientRect().top;
    return { main, top, page };
  };
  expect(body({}).top).toBe(64);
  expect(body({ isBig: false }).top).toBe(44);
  // Eight hex digits carry an alpha, by which the bar counts as see-through: the body begins at 0,
  // under the bar, in place of 64.
  expect(body({ backgroundColor: '#ffffff80' }).top).toBe(0);

  // Now the 24 pixels of the status bar are added to the bar's own: 64 + 24 = 88.
  const { main, top, page } = body({ excludeStatusBar: false });
  expect(top).toBe(88);
  main.scrollTop = 500;
  const header = page.container.querySelector('header') as HTMLElement;
  await userEvent.click(header, { position: { x: 5, y: 5 }, force: true });
  await expect.poll(() => main.scrollTop).toBe(0);
});

it('an item that sends something waits for it, and sends it once', async () => {
  let finish = () => {};
  const save = vi.fn(
    () =>
      new Promise<void>((done) => {
        // Hands the resolver to the test, which so decides how long the item is busy. The second
        // click of the double click meets the open promise and is dropped; after `finish()` the
        // item takes taps again.
        finish = done;
      }),
  );
  const bar = render(<KQNavigationBar trailingItems={[{ text: '保存', onPressed: save }]} />);
  const item = bar.getByRole('button', { name: '保存' });
  await item.dblClick();
  expect(save).toHaveBeenCalledTimes(1);
  await expect.element(item).toBeDisabled();
  finish();
  await expect.element(item).toBeEnabled();
});

/** Opens a page with a bar, and a second one above it. */
async function openTwo(first: KQNavigationBarProps, second: KQNavigationBarProps) {
  const host = fakeHost({ statusBar: null });
  render(
    <div style={{ height: 300 }}>
      <Layers stack={appLayers}>{null}</Layers>
    </div>,
  );
  onTestFinished(() => appLayers.closeAll());
  const open = (title: string, props: KQNavigationBarProps) =>
    openPage(document.querySelector('[data-layers]'), () => (
      <KQCupertinoPageScaffold navigationBar={<KQNavigationBar title={title} {...props} />}>
        {title}的内容
      </KQCupertinoPageScaffold>
    ));
  void open('第一页', first);
  // The first bar must be in the document before the second one mounts, since that is when the
  // flight looks for the bar below.
  await expect.element(browser.getByRole('heading', { name: '第一页' })).toBeVisible();
  void open('第二页', second);
  await expect.element(browser.getByRole('heading', { name: '第二页' })).toBeVisible();
  return host;
}

/** Titles in the bar of a page, also those of a bar that is turning into it. */
const titlesOf = (page: string) =>
  [...document.querySelectorAll('header[data-flies] h1')]
    .filter((title) => title.closest('[data-layer]')?.textContent?.includes(`${page}的内容`))
    .map((title) => title.textContent);

it('turns into the bar of the next page, which takes taps meanwhile, and back', async () => {
  await openTwo({ isBig: false }, { backgroundColor: '#f7f7f7' });
  // The copy of the old bar is appended to the new one, so its title comes second, until the
  // flight ends.
  expect(titlesOf('第二页')).toEqual(['第二页', '第一页']);
  const bar = browser.getByRole('banner').element();
  const ground = bar.children[3] as HTMLElement;
  const [growing] = ground.getAnimations();
  // Held still, the ground can be set to the middle of its way: after 150 of 300 milliseconds,
  // between 44 and 64 pixels, it is 54 high. It must run on afterwards, as its end removes ground
  // and copy.
  growing?.pause();
  (growing as Animation).currentTime = 150;
  expect(ground.getBoundingClientRect().height).toBeCloseTo(54, 0);
  growing?.play();

  (back().element() as HTMLElement).click();
  // Now the closing bar is copied into the one below. Just its first three parts are cloned, so
  // what an unfinished flight has appended to it doesn't come along as a third title.
  await expect.poll(() => titlesOf('第一页')).toEqual(['第一页', '第二页']);
  await expect.poll(() => titlesOf('第一页')).toEqual(['第一页']);
});

it.each<[string, KQNavigationBarProps, KQNavigationBarProps]>([
  ['it has a tag of its own', {}, { heroTag: '选择商品' }],
  ['the one below has', { heroTag: '首页' }, {}],
])('stays with its page when %s', async (_, first, second) => {
  await openTwo(first, second);
  // A copy would be a header inside a header. A tagged upper bar doesn't start a flight, and a
  // tagged lower one isn't found for want of `data-flies`.
  expect(document.querySelectorAll('header header')).toHaveLength(0);
});

it("asks for light icons in the system's status bar while a dark bar is on top", async () => {
  // With alpha 0 the first bar counts as white, luminance 1, and nothing is told, as dark icons
  // are the starting state. The second comes to about 0.03, below the limit of 0.179, and is told.
  // Once it closes, the first bar decides again.
  const { calls } = await openTwo({ backgroundColor: '#ffffff00' }, { backgroundColor: '#323233' });
  const asked = () => calls.filter(([, method]) => method === 'statusBar').map(([, , args]) => args);
  expect(asked()).toEqual([{ lightIcons: true }]);
  await back().click();
  await expect.poll(() => asked()).toEqual([{ lightIcons: true }, { lightIcons: false }]);
});
