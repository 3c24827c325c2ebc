/*
 * These browser tests work through the order page: its one-time guide, sending, recalling a
 * courier, filtering, scanning, printing and processing. `counter` plays the host around the page:
 * it opens pages, scans tickets, delays or alters answers, and hands back the requests recorded
 * under a name. The helpers return locators that are searched anew at each use, so `open(app)`
 * means whichever order is open at that moment. A test that wants to follow one order must
 * therefore keep its number first.
 */
import type { FrameLocator } from '@playwright/test';
import type { CounterCalls } from '../counter/counter_calls';
import { answer, button, expect, test } from './counter';

const SEARCH = 'korvex.retail.trademanager.fulfillorder.search/1.0.0';
const RECALL = 'korvex.retail.trademanager.delivery/1.0.0/recall';

const rows = (app: FrameLocator) => app.getByRole('article');
/**
 * Any value of the attribute matches, so an article that isn't open must not carry `aria-current`
 * at all.
 */
const open = (app: FrameLocator) => app.locator('article[aria-current]');
const chip = (app: FrameLocator, name: RegExp) => app.getByRole('radio', { name });

/** On a tablet that has shown its guide. */
async function openOrders(counter: CounterCalls, app: FrameLocator) {
  // This has to be set before the page opens: without it the guide and its 我知道了 button come first,
  // as the next test shows.
  await counter.answer('qel_persistence_plugin/getBOOL', true);
  // The promise of `open` settles when the page closes, so awaiting it here would hold the test
  // up.
  void counter.open('//trade/fulfill_order_home');
  await expect(open(app)).toBeVisible();
}

test('a tablet shows once where many orders are sent together', async ({ counter, app }) => {
  void counter.open('//trade/fulfill_order_home');
  await button(app, '我知道了').click();
  await button(app, '批量发货记录').click();
  await expect(button(app, '批量发货')).toBeHidden();
  await expect(button(app, '批量打印小票')).toBeEnabled();
  await counter.back();
  void counter.open('//trade/fulfill_order_home');
  // Wait for an order first: on a page that isn't drawn yet, the check that the guide is hidden
  // would pass at once.
  await expect(open(app)).toBeVisible();
  await expect(button(app, '我知道了')).toBeHidden();
});

test('the clerk sends an order, calls a courier for another, and finds a third by its ticket', async ({
  counter,
  app,
}) => {
  await openOrders(counter, app);
  await expect(chip(app, /同城配送/)).toHaveText('同城配送 45');
  // Read before sending, because `open(app)` names another order afterwards.
  const sent = (await open(app).getAttribute('aria-label')) ?? '-';
  // An element handle stays bound to this one node, whereas a locator would find its replacement
  // too. Only so can `isConnected` tell below whether the page was kept.
  const line = await app.getByText('联系电话').elementHandle();
  await button(app, '发货').click();
  await expect(app.getByRole('heading', { name: '已发货' })).toBeVisible();
  await expect(chip(app, /同城配送/)).toHaveText('同城配送 44');
  // Another page in its place would begin at its top, without what stood open on it.
  expect(await line?.evaluate(({ isConnected }) => isConnected)).toBe(true);
  await expect(rows(app).and(app.getByLabel(sent))).toHaveCount(0);
  await expect(app.getByText(sent)).toBeVisible();

  await chip(app, /配送异常/).click();
  await expect(rows(app)).toHaveCount(1);
  // Both presses reach the page, yet a single recall may be sent. It is counted after the success
  // text and the empty list have been seen.
  await button(app, '重新呼叫').dblclick({ delay: 60 });
  await expect(app.getByText('重新呼叫成功')).toBeVisible();
  await expect(app.getByText('暂无订单')).toBeVisible();
  expect(await counter.sent(RECALL)).toHaveLength(1);

  await chip(app, /到店自提/).click();
  await expect(open(app)).toContainText('待自提');
  await button(app, '筛选').click();
  // The anchors keep the pattern from matching a chip that merely contains these words.
  await chip(app, /^昨天$/).click();
  await chip(app, /^进行中$/).click();
  await button(app, '确认筛选').click();
  await expect(chip(app, /^全部$/).last()).toBeChecked();
  await expect(rows(app)).not.toHaveCount(0);
  const asked = { express_type: 1, fulfill_status: 200, quick_search: 0, fulfill_sale_way: 'ALL' };
  // `at(-1)` takes the newest search, and `toMatchObject` passes over the fields that aren't named
  // in `asked`.
  expect((await counter.sent(SEARCH)).at(-1)).toMatchObject(asked);
  const ticket = (await app.getByText(/^F\d+$/).textContent()) ?? '-';
  // The list is switched away from the ticket's order, so that the scan has to bring it back from
  // another list.
  await chip(app, /快递发货/).click();
  await expect(open(app)).not.toContainText('待自提');
  await counter.scan(ticket);
  await expect(rows(app)).toHaveCount(1);
  await expect(open(app)).toContainText('待自提');
  await expect(app.getByRole('textbox')).toHaveValue(ticket);
});

test('the clerk prints the pick tickets of two orders, and has juice made of too few oranges', async ({
  page,
  counter,
  app,
}) => {
  await openOrders(counter, app);
  await button(app, '批量打印小票').click();
  // One order is picked by its row and the second, index 1, by its checkbox. Both ways have to
  // count, as two tickets are expected.
  await rows(app).first().click();
  await app.getByRole('checkbox').nth(1).click();
  await button(app, '批量打印拣货小票').click();
  await expect(page.getByText('拣货小票', { exact: true })).toHaveCount(2);
  await expect(button(app, '批量打印小票')).toBeVisible();
  await expect(open(app)).toHaveCount(1);

  await chip(app, /加工作业/).click();
  await expect(open(app)).toContainText('鲜榨橙汁');
  await button(app, '开始加工').click();
  // The question that may follow is about this order: nothing else can be opened meanwhile.
  const box = app.getByRole('alertdialog', { name: '加载中' });
  // The delay must be in place before the answer is given; it keeps the loading box up long enough
  // to be seen.
  await counter.delay('korvex.retail.ofc.dispatcher.update.processstatus/1.0.2', 1000);
  await answer(page, '开始加工');
  await expect(box).toBeVisible();
  await expect(page.getByText('原料库存不足：赣南脐橙')).toBeVisible();
  await counter.delay('korvex.retail.trademanager.fulfillorder/1.0.0/get', 1000);
  await answer(page, '忽略，继续操作');
  await expect(box).toBeVisible();
  await expect(button(app, '加工完成')).toBeVisible();
});

test('an order that is sent far down the list leaves the others where they are, also when new ones come', async ({
  page,
  counter,
  app,
}) => {
  await openOrders(counter, app);
  const at = (place: number) => app.locator(`li[aria-posinset="${place}"] article`);
  // The wheel turns whatever lies under the mouse, so the mouse has to stand over the list first.
  await open(app).hover();
  // Each try scrolls 900 pixels further and gives place 26 a tenth of a second to show up.
  await expect(async () => {
    await page.mouse.wheel(0, 900);
    await expect(at(26)).toBeInViewport({ timeout: 100 });
  }).toPass({ intervals: [50] });
  // Places shift once an order is gone or new ones arrive, so from here on both rows are found by
  // order number.
  const [above, sent] = await Promise.all([25, 26].map((place) => at(place).getAttribute('aria-label')));
  const row = (orderNo?: string | null) => rows(app).and(app.getByLabel(orderNo ?? '-'));
  await row(above).scrollIntoViewIfNeeded();
  await row(sent).tap({ position: { x: 9, y: 9 } });
  await expect(open(app)).toHaveAttribute('aria-label', sent ?? '-');

  let answers = 0;
  await counter.alter(SEARCH, ({ data }) => {
    const added = (fulfill_no: string) => ({
      ...data[0],
      fulfill_order: { ...data[0].fulfill_order, fulfill_no },
    });
    // Only the first search after this point gets four copies of its first order on top, alike but
    // for their numbers. The row at place 25 thus moves to 29 in the list, and must still stay put
    // on the screen.
    if (++answers === 1) data.unshift(...['N4', 'N3', 'N2', 'N1'].map(added));
  });
  await counter.delay(SEARCH, 300);
  const before = (await row(above).boundingBox())?.y ?? 0;
  await button(app, '发货').tap();
  await expect(row(sent)).toHaveCount(0);
  await expect(row(above)).toBeInViewport();
  const after = (await row(above).boundingBox())?.y ?? 0;
  // Less than two pixels are allowed for rounding: 400 to 401.5 passes, 400 to 402 doesn't.
  expect(Math.abs(after - before)).toBeLessThan(2);
});
