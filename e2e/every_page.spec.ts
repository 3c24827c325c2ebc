import { expect, test } from './counter';

/** In the app's frame: the element of each page that has been open, as long as something still holds it. */
type Window = typeof globalThis & { opened?: Map<string, WeakRef<Element>> };

/** Opened last, as it closes without a question. It listens to all hardware. */
const last = '//sample/devices';

/** Who may make an order there is taken to a new one at once. */
const makers = ['PERM_STOCK_CHECK_EDIT', 'PERM_STOCK_NEW_LOSS_OUT'];

/** Side by side, each with its share of the pages. */
const SHARES = 4;

for (let share = 0; share < SHARES; share++) {
  test(`every page opens without an error, and stays in nobody’s memory once it has closed (${share + 1}/${SHARES})`, async ({
    counter,
    app,
    page,
  }) => {
    for (const right of makers) await counter.set(right, false);
    const built = page.getByRole('navigation').getByRole('button');
    await expect(built.first()).toBeVisible();
    const all = await built.evaluateAll((buttons) => buttons.map((button) => (button as HTMLElement).title));
    const routes = all.filter((route, index) => index % SHARES === share && route !== last);
    test.setTimeout(60_000 + routes.length * 5000);
    const frame = page.frame({ name: 'app' });
    await frame?.evaluate(() => {
      (globalThis as Window).opened = new Map();
    });
    for (const route of [...routes, last]) {
      const item = page.getByRole('navigation').getByTitle(route, { exact: true });
      await item.click();
      await expect(item).toHaveAttribute('aria-current');
      // Above "/".
      await expect(app.locator('[data-layer=page]')).toHaveCount(2);
      await expect(app.getByText('正在打开页面…')).toHaveCount(0);
      // What it asks for first is under way by then.
      await page.waitForTimeout(200);
      await expect(app.getByLabel('加载中').or(app.getByText('加载中')), route).toHaveCount(0);
      await expect(app.getByRole('button', { name: '重试' }), route).toHaveCount(0);
      await frame?.evaluate((name) => {
        const opened = [...document.querySelectorAll('[data-layer=page]')].pop() as Element;
        (globalThis as Window).opened?.set(name, new WeakRef(opened));
      }, route);
    }
    const reports = (await counter.calls('qel_eventtracker_plugin')).filter(
      ({ method }) => method === 'trackCrashReport',
    );
    expect(reports.map(({ args }) => args)).toEqual([]);

    const devTools = await page.context().newCDPSession(page);
    const kept = async () => {
      await devTools.send('HeapProfiler.collectGarbage');
      return frame?.evaluate(() =>
        [...((globalThis as Window).opened ?? [])].filter(([, ref]) => ref.deref()).map(([name]) => name),
      );
    };
    await counter.back();
    await expect.poll(kept).toEqual([]);
  });
}
