/*
 * Checks that a booking whose answer is late isn't made twice. A case opens a page, fills it in
 * and hands back the button that sends it; the loop below presses that button, lets the page's
 * clock run past a minute, presses again and counts what was sent. The two tests at the end use
 * the same helpers, one for a button that has to go and one for a lookup that comes before the
 * booking. The clock runs through the page of the host, so waiting costs little real time.
 */
import type { FrameLocator, Locator, Page } from '@playwright/test';
import type { CounterCalls } from '../counter/counter_calls';
import { button, expect, test } from './counter';
import { find, rows, showOrders, tile } from './orders';

interface Shop {
  page: Page;
  counter: CounterCalls;
  app: FrameLocator;
}

const FIVE_SECONDS = 5000;

/** Presses, and waits for more than a minute. The answer takes 75 seconds. */
async function sendInVain({ page, counter }: Shop, api: string, send: Locator) {
  // The page has opened before its clock is taken over, and the delay is set before the press, or
  // the request would go out without it.
  await send.waitFor();
  await page.clock.install();
  await counter.delay(api, 15 * FIVE_SECONDS);
  await send.click();
  // 13 steps of 5 seconds make 65, so 10 of the 75 seconds are still to come when this returns.
  await pass(page, 13);
}

/** In steps, so that app and host hear each other. */
async function pass(page: Page, steps: number) {
  for (let step = 0; step < steps; step++) await page.clock.runFor(FIVE_SECONDS);
}

interface Case {
  books: string;
  /** Fills the page in, and gives the button that sends it. */
  fill(shop: Shop): Promise<Locator>;
  /** What the clerk changes before he sends it again. */
  change?(app: FrameLocator): Promise<void>;
}

const more = (app: FrameLocator) => button(app, '增加').click();

const cases: Record<string, Case> = {
  'a new goods': {
    books: 'korvex.item.component.add.product/1.0.0',
    async fill({ counter, app }) {
      // Not awaited: the promise of `open` settles when the page closes, and this one has to stay
      // open to be filled in.
      void counter.open('//goods/sku_creats');
      await app.getByLabel('商品名称').fill('桂花糕');
      await app.getByRole('button', { name: /^价格/ }).click();
      for (const key of ['8', '确定']) await button(app, key).click();
      return button(app, '保存');
    },
  },
  'a print rule': {
    books: 'korvex.retail.peripheral.create.printrule/1.0.0',
    async fill({ counter, app }) {
      void counter.open('//device/transfer_table_print_rule_add');
      await app.getByRole('textbox', { name: '规则名' }).fill('转台');
      await button(app, /打印设备/).click();
      await app.getByRole('checkbox', { name: '后厨小票机' }).click();
      await button(app, '完成').click();
      return button(app, '保存');
    },
  },
  'a customer who buys cards': {
    books: 'korvex.cardvoucher.buyCardTagService.create.createTag/1.0.0',
    async fill({ counter, app }) {
      void counter.open('//prepay/card_edit');
      await app.getByRole('button', { name: /购卡客户/ }).click();
      const search = app.getByPlaceholder('请输入购卡客户');
      await search.fill('青山小学');
      await search.press('Enter');
      return button(app, '创建购卡客户');
    },
  },
  'a loss from the quick page': {
    books: 'korvex.retail.stock.create.lossout/1.0.0',
    async fill({ counter, app }) {
      void counter.open('//stock/shotcut/loss_out_order_create', { skuNo: 'S800001' });
      await more(app);
      return button(app, '确定');
    },
    change: more,
  },
  'a loss that is reported at the till': {
    books: 'korvex.item.stock.report.loss.add/1.0.0',
    async fill({ counter, app }) {
      const apples = { channelItemId: '6700001', channelId: 1 };
      void counter.open('//goods/shop_stock_edit', { ...apples, initialTab: 'lossStock' });
      await more(app);
      await button(app, '质量问题').click();
      return button(app, '确认报损');
    },
    change: more,
  },
  'a stock order': {
    books: 'korvex.retail.stock.create.otherout/1.0.0',
    async fill({ counter, app }) {
      void counter.open('//stock/other_out_order_edit');
      await find(app, '黑巧克力');
      await tile(app, '黑巧克力').click();
      return button(app, '确定出库');
    },
    change: (app) => tile(app, '黑巧克力').click(),
  },
};

for (const [name, { books, fill, change }] of Object.entries(cases))
  test(`${name}: the clerk is asked before a late answer makes it two`, async ({ page, counter, app }) => {
    const shop = { page, counter, app };
    const send = await fill(shop);
    await sendInVain(shop, books, send);
    // Some cases send the same again, others raise a quantity first. The question has to come
    // either way, so it can't depend on equal content.
    await change?.(app);
    await send.click();
    // The dialog belongs to the host's page, not to the app's frame. Both wordings pass, with 可能
    // and without.
    await expect(page.getByRole('dialog').getByText(/^上次提交(可能)?已成功$/)).toBeVisible();
    // 65 and 30 seconds make 95, so the answer due at 75 has come before the requests are counted.
    // The dialog is left unanswered, and the one request is that of the first press.
    await pass(page, 6);
    expect(await counter.sent(books)).toHaveLength(1);
  });

test('a voucher whose answer is late uses no second one', async ({ page, counter, app }) => {
  await page.getByTitle('//verify/verify_third_coupon', { exact: true }).click();
  const verify = button(app, '验证核销');
  // Nothing is pressed twice here: the button itself has to go.
  await sendInVain({ page, counter, app }, 'korvex.retail.thirdcoupon.verify.unified/1.0.0', verify);
  await expect(verify).toBeHidden();
});

test('an order that is left while its lines are still looked up is not booked', async ({
  page,
  counter,
  app,
}) => {
  await showOrders(counter, app, '//stock/other_out_order_display');
  await rows(app).filter({ hasText: '样品' }).getByRole('button').click();
  await button(app, '编辑').click();
  // Pressing 确定出库 first looks up the lines, and this lookup is what hangs. The order is left
  // meanwhile, and once the answer has come no update may follow it.
  const LINES = 'korvex.retail.stock.sending.stock.out.item.page/1.0.0/query';
  await sendInVain({ page, counter, app }, LINES, button(app, '确定出库'));
  await counter.back();
  await button(app, '确定').click();
  await pass(page, 6);
  expect(await counter.sent('korvex.retail.scm.update.inoutorder/1.0.0')).toEqual([]);
});
