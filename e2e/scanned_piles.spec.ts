/*
 * Sends scans to the stock order pages while the server is slow, a question is open or the keypad
 * is in use, and checks that each code ends up where it belongs. The tests open a page through the
 * counter, may hold back or lose a server call by its name, and read the outcome from the totals
 * on the page or from the requests that went out. Where lines or keys could move, a place is read
 * first and tapped or probed later without looking again, so a shift shows up as a wrong total or
 * a hit.
 */
import type { FrameLocator, Locator } from '@playwright/test';
import type { CounterCalls } from '../counter/counter_calls';
import { afterDoubleTap, button, expect, lastSent, test } from './counter';
import { placeOf } from './fields';
import { hastyHand } from './hasty_hand';
import { find, tile } from './orders';

const SEARCH = 'korvex.retail.stock.search.sku.item/1.0.0/search';
const STOCK = 'korvex.retail.stock.biz.stockinfo.api/1.0.0/queryitemstockinfo';
const CREATE = 'korvex.retail.stock.create.otherout/1.0.0';
const LOTS = 'korvex.retail.stock.lotinventory.query.alllotcodes/1.0.0';
/**
 * map returns string[], which forgets its length, so the cast tells the compiler that all five are
 * there. '016' becomes 6907120000016.
 */
const [APPLES, BANANAS, WATER, BEER, MILK] = ['016', '023', '153', '184', '122'].map(
  (end) => `6907120000${end}`,
) as [string, string, string, string, string];
const T_SHIRTS = 'QH700159';

/**
 * A locator is resolved anew at each use, so the same call serves to click the button and to see
 * that it has gone.
 */
const commit = (app: FrameLocator) => button(app, '确定出库');

test('a pile of goods goes out whole, though one of them asks for its kind', async ({ counter, app }) => {
  // The promise of open brings the page's result once it closes, so awaiting it here would hold up
  // the test before its first scan.
  void counter.open('//stock/other_out_order_edit');
  await expect(app.getByText('请添加商品')).toBeVisible();
  for (const code of [APPLES, T_SHIRTS, BANANAS]) await counter.scan(code);
  // The question has to be open before the second batch, or those codes would not arrive while it
  // is unanswered.
  await expect(app.getByRole('heading', { name: '选择商品规格' })).toBeVisible();
  // The server takes its time for the last one.
  await counter.delay(SEARCH, 2000);
  for (const code of [WATER, APPLES, BEER]) await counter.scan(code);
  await button(app, '确定').click();
  // Clicked at once, while a search may still be running. An order that did not wait for it would
  // go out with a line missing.
  await commit(app).click();
  await expect(commit(app)).toBeHidden();
  // Six codes make five lines. The apples were scanned before and after the question, so their
  // line has 2 and the others 1. An array in toMatchObject must also agree in length, so a lost or
  // doubled line fails too.
  const items = ['2', '1', '1', '1', '1'].map((stock_num_str) => ({ stock_num_str }));
  await lastSent(counter, CREATE).toMatchObject({ items });
});

test('an order goes out once, though somebody calls while it waits for a scan', async ({ counter, app }) => {
  void counter.open('//stock/other_out_order_edit');
  await counter.scan(APPLES);
  await expect(app.getByText('共 1 种，总数 1')).toBeVisible();
  await counter.delay(SEARCH, 3000);
  await counter.scan(BANANAS);
  // Set before the order is sent, because the loss is to strike the first attempt. That attempt
  // still counts as sent, which is why the second one makes 2.
  await counter.lose(CREATE);
  // The loading box may be there already on a busy machine.
  await app.getByText('确定出库', { exact: true }).dispatchEvent('click');
  void counter.open('//sale/vantu_call_up_page', { telephone: '13800138000' });
  await expect(button(app, '新建预订')).toBeVisible();
  // Reached while the other page is on top: the order waits for the slow search and goes out
  // without another tap.
  await expect.poll(async () => (await counter.sent(CREATE)).length).toBe(1);
  await counter.back();
  await commit(app).click();
  await expect.poll(async () => (await counter.sent(CREATE)).length).toBe(2);
  const [first, second] = await counter.sent(CREATE);
  // The whole content is compared, so the repeated attempt must carry the same lines and the same
  // marks as the lost one.
  expect(second).toEqual(first);
});

// The count of the apples is lowered from 1 to 0, which makes the popup ask for it. Both codes
// come while the popup holds its own copy. It gives back 1, then the waiting codes add one apple
// and one banana: 2 kinds, 3 in all. Had the apple been counted first and then overwritten by the
// copy, the total would be 2.
test('codes wait behind what edits copies of the lines', async ({ counter, app }) => {
  void counter.open('//stock/other_out_order_edit');
  await counter.scan(APPLES);
  await expect(app.getByText('共 1 种，总数 1')).toBeVisible();
  await app.getByRole('button', { name: '减少' }).click();
  await commit(app).click();
  await expect(app.getByText('以下 1 个商品存在异常')).toBeVisible();
  for (const code of [APPLES, BANANAS]) await counter.scan(code);
  await app.getByRole('button', { name: '增加' }).last().click();
  await button(app, '更新').click();
  await expect(app.getByText('共 2 种，总数 3')).toBeVisible();
});

test('what is mended in a popup comes into the order, however it is closed', async ({ counter, app }) => {
  void counter.open('//stock/other_out_order_edit');
  await counter.scan(MILK);
  const lots = app.getByRole('button', { name: '请选择批号' });
  await lots.click();
  for (const lot of [/NN2401/, /NN2402/]) await button(app, lot).click();
  await button(app, '确定').click();
  await commit(app).click();
  const popup = app.getByRole('dialog');
  const more = popup.getByRole('button', { name: '增加' }).first();
  // Both clicks on this button must hit the same lot. It has 1 after 更新, and the second click
  // makes 2, which has to survive 关闭.
  await more.click();
  await popup.getByRole('button', { name: '更新' }).click();
  await expect(app.getByText('共 1 种，总数 1')).toBeVisible();
  await more.click();
  await popup.getByRole('button', { name: '关闭' }).click();
  await expect(popup).toHaveCount(0);
  // Takes away the lot that still has no count, since it would bring the popup up again. The one
  // left has 2.
  await button(app, '移除').last().click();
  await commit(app).click();
  await expect(commit(app)).toBeHidden();
  await lastSent(counter, CREATE).toMatchObject({ items: [{ stock_num_str: '2' }] });
});

test('one serial number goes into one line, also from the popup', async ({ counter, app }) => {
  void counter.open('//stock/other_in_order_edit');
  await expect(app.getByText('请添加商品')).toBeVisible();
  const box = app.getByPlaceholder('输入商品名称或条码');
  for (const name of ['蓝牙耳机', '智能手环']) {
    await box.fill(name);
    await box.press('Enter');
    await app.getByRole('button', { name: new RegExp(`^${name}`) }).click();
  }
  await expect(app.getByText('共 2 种，总数 0')).toBeVisible();
  const field = app.getByPlaceholder('请输入唯一码');
  await button(app, '录入唯一码').first().click();
  await field.fill('NEW-1');
  // Typed, but not added.
  await button(app, '确定').click();
  await expect(app.getByText('共 2 种，总数 1')).toBeVisible();

  await button(app, '确定入库').click();
  await expect(app.getByText('以下 1 个商品存在异常')).toBeVisible();
  // The popup shows one faulty line, and NEW-1 belongs to the other goods. The check for
  // duplicates therefore has to look at the whole order, not just at what the popup shows.
  await button(app, '录入唯一码').last().click();
  await field.fill('NEW-1');
  await button(app, '确定').click();
  await expect(app.getByText('与入库单中其他商品已添加的唯一码重复，请修改')).toBeVisible();
  await field.fill('NEW-2');
  await button(app, '确定').click();
  await button(app, '更新').click();
  await expect(app.getByText('共 2 种，总数 2')).toBeVisible();
});

for (const [route, place] of [
  ['//stock/other_in_order_edit', 'below'],
  ['//stock/check_daily_order_edit', 'above'],
] as const) {
  test(`the keypad stays under the finger while scans bring lines ${place}`, async ({
    page,
    counter,
    app,
  }) => {
    void counter.open(route);
    await expect(app.getByText('请添加商品')).toBeVisible();
    for (const code of [APPLES, BANANAS]) await counter.scan(code);
    await expect(app.getByText(/共 2 种，总数 2/)).toBeVisible();
    await app
      .getByRole('listitem')
      .filter({ hasText: '红富士苹果' })
      .getByRole('textbox', { name: '数量' })
      .tap();
    await afterDoubleTap();
    // Read once, before the scans. The taps below go to these coordinates whatever is there by
    // then, so a keypad that moved would give another digit or none.
    const [two, zero, five] = [
      await placeOf(button(app, '2')),
      await placeOf(button(app, '0')),
      await placeOf(button(app, '5')),
    ];
    for (const [key, code] of [
      [two, '6907120000030'],
      [zero, '6907120000047'],
    ] as const) {
      // The delay lets the tap follow the scan before its line has come, so lines arrive between
      // one key and the next.
      await counter.delay(SEARCH, 300);
      await counter.scan(code);
      await page.touchscreen.tap(...key);
    }
    await expect(app.getByText(/共 4 种/)).toBeVisible();
    await page.touchscreen.tap(...five);
    await page.keyboard.press('Enter');
    // The digits go behind the 1 of the scan: 1, 2, 0, 5 make 1205 apples. The other three goods
    // have 1 each, which gives 1208.
    await expect(app.getByText(/共 4 种，总数 1208/)).toBeVisible();
  });
}

/** Waits for the next line: does a finger that aims at a field now press anything there? */
const aimAt = (field: Locator) =>
  field.evaluateHandle((element) => {
    // The place is kept as it is now. Later the question is what lies there, not where the field
    // has gone. Nine pixels in from the corner is inside the field and not on its edge.
    const { left, top } = element.getBoundingClientRect();
    const look = () => !!document.elementFromPoint(left + 9, top + 9)?.closest('input, button');
    const isHit = new Promise<boolean>((resolve) => {
      // The observer is called before the browser has drawn the change. Looking in the next frame
      // gives the page time to put its scroll position right first.
      const lines = new MutationObserver(() => requestAnimationFrame(() => resolve(look())));
      lines.observe(element.closest('ul') as Element, { childList: true });
    });
    // The promise is wrapped in an object because evaluateHandle would otherwise wait for it, and
    // the line that settles it is brought only after aimAt has returned.
    return { isHit };
  });

/**
 * Has to be goods that are not in the list yet. A known code could just raise a count, the list
 * would get no new child, and the promise of aimAt would never settle.
 */
const scanOne = (counter: CounterCalls) => counter.scan('S800015');
/**
 * Brings a line by tapping its tile, with the stock answer held back until the loading box is seen
 * and 200 ms more have passed.
 */
async function tapOneLate(counter: CounterCalls, app: FrameLocator) {
  // The server answers only some time after the tap.
  await counter.alter(STOCK, async () => {
    await expect(app.getByRole('alertdialog', { name: '加载中' })).toBeVisible();
    await new Promise((resolve) => setTimeout(resolve, 200));
  });
  await find(app, '蓝牙耳机');
  await tile(app, '蓝牙耳机').tap();
}

for (const [route, lines, place, bringOne] of [
  ['//stock/check_daily_order_edit', 2, 'a scan on top', scanOne],
  ['//stock/other_in_order_edit', 9, 'a scan at the end', scanOne],
  ['//stock/other_in_order_edit', 9, 'a late answer at the end', tapOneLate],
] as const) {
  test(`a finger on its way to a line hits no other that ${place} has moved there`, async ({
    counter,
    app,
  }) => {
    void counter.open(route);
    await expect(app.getByText('请添加商品')).toBeVisible();
    // The code has room for one digit at its end, so the table may ask for 9 lines at most.
    for (let end = 1; end <= lines; end++) await counter.scan(`S80000${end}`);
    await expect(app.getByText(new RegExp(`共 ${lines} 种`))).toBeVisible();
    const finger = await aimAt(app.getByRole('listitem').getByRole('textbox', { name: '数量' }).last());
    await bringOne(counter, app);
    expect(await finger.evaluate(({ isHit }) => isHit)).toBe(false);
  });
}

// The code is scanned between the digits 5 and 7. The digits must still reach the amount of the
// apples, 1 and then 5, 7, 5, which makes 1575. The question has to wait until Enter, and must
// then come before the tap on the last button takes effect.
for (const [route, code, question, done] of [
  ['//stock/other_in_order_edit', T_SHIRTS, '选择商品规格', '确定入库'],
  ['//stock/check_daily_order_edit', MILK, '选择批号', '完成盘点'],
] as const) {
  test(`the next digit answers no question about a scan, which comes before "${done}"`, async ({
    counter,
    app,
  }) => {
    void counter.open(route, { lotSupport: true });
    await expect(app.getByText('请添加商品')).toBeVisible();
    await counter.scan(APPLES);
    const finish = await placeOf(button(app, done));
    await app.getByRole('textbox', { name: '数量' }).tap();
    await afterDoubleTap();
    const [five, seven] = [await placeOf(button(app, '5')), await placeOf(button(app, '7'))];
    await hastyHand(app)(five, { scan: code }, seven, five, 'Enter', finish);
    await expect(app.getByText(/总数 1575/)).toBeVisible();
    // tap waits until the heading is visible and not covered, so this also proves that the
    // question is open on top.
    await app.getByRole('heading', { name: question }).tap();
  });
}

test('a scan counts on top of what is typed on the keypad, and a typed lot is added', async ({
  page,
  counter,
  app,
}) => {
  void counter.open('//stock/other_in_order_edit');
  await counter.scan(APPLES);
  await expect(app.getByText('共 1 种，总数 1')).toBeVisible();
  // includeHidden keeps the field within reach by its role while something open hides it from the
  // accessibility tree.
  const amount = app.getByRole('textbox', { name: '数量', includeHidden: true });
  await amount.click();
  await button(app, '2').click();
  await counter.scan(APPLES);
  // The 2 goes behind the scanned 1 and makes 12, and the next scan adds one to that, though Enter
  // has not been pressed.
  await expect(amount).toHaveValue('13');
  await page.keyboard.press('Enter');
  await expect(app.getByText('共 1 种，总数 13')).toBeVisible();

  await counter.scan(MILK);
  await app.getByRole('button', { name: '请输入或选择批号' }).click();
  await button(app, '添加批号').click();
  const lot = app.getByPlaceholder('请输入批号');
  await expect(lot).toBeFocused();
  await lot.fill('A 1');
  await button(app, '确定').click();
  await expect(app.getByText('批号格式错误')).toBeVisible();
  // The next one is typed, or all are confirmed, before the server has answered.
  await counter.delay(LOTS, 600);
  await lot.fill('A1');
  await lot.press('Enter');
  // A1 is still being checked here, so its late answer must not clear the field or replace what
  // has been typed since.
  await lot.fill('A2');
  await expect(button(app, /^A1/)).toBeVisible();
  await counter.delay(LOTS, 600);
  await lot.press('Enter');
  await lot.fill('A3');
  // A3 was never entered with Enter and A2 is still with the server, yet all three have to be
  // there afterwards.
  await button(app, '确定').click();
  for (const name of ['A1', 'A2', 'A3']) await expect(button(app, name)).toBeVisible();
});
