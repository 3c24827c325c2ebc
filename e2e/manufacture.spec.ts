/*
 * Takes manufacture orders through making, copying, changing and finishing, by product or as a
 * whole. The tests find a product's line by its name, type amounts into it and then compare what
 * the page shows with the requests the counter has recorded. Stock and orders carry over from step
 * to step within a test, so later numbers rest on earlier bookings. Several tests make a call
 * fail, lag or answer differently at a chosen moment, and there the order of the set-up lines
 * matters.
 */
import type { FrameLocator, Locator } from '@playwright/test';
import { afterDoubleTap, answer, button, expect, lastSent, test } from './counter';
import { placeOf, type } from './fields';
import { hastyHand } from './hasty_hand';
import { find, popup, rows, showOrders, tile } from './orders';

const LIST = '//stock/manufacture_order_display';
const CREATE = 'korvex.retail.stock.create.manufactureorder/1.0.1';
const MODIFY = 'korvex.retail.stock.modify.manufactureorder/1.0.0';
const PART = 'korvex.retail.stock.manufactureorder.update.part/1.0.0';
const DETAIL = 'korvex.retail.stock.biz.manufacture.api/1.0.0/queryone';
const STOCK = 'korvex.retail.stock.biz.stockinfo.api/1.0.0/queryitemstockinfo';
const RECIPE = 'korvex.retail.stock.query.bompage/1.0.0';

/** A line of an order, or of one of its materials. */
const line = (app: FrameLocator, name: string) =>
  app
    .getByRole('listitem')
    .filter({ hasText: name })
    .filter({ has: app.getByRole('textbox') });

/**
 * Also finds a field that is hidden from the accessibility tree. A line of an order to be finished
 * has two that match: the good amount is first, the lost one last.
 */
const amount = (of: Locator) => of.getByRole('textbox', { name: '数量', includeHidden: true });

test('apples become plates, once, and the next order begins as the last one did', async ({
  page,
  counter,
  app,
}) => {
  void counter.open(LIST, {});
  await button(app, '下一步').click();
  await find(app, '水果拼盘');
  await expect(tile(app, '水果拼盘')).toContainText('库存：5 盒');
  await tile(app, '水果拼盘').click();
  // There aren't apples for so many: the plates go with them.
  await type(app, amount(line(app, '水果拼盘')), '500');
  await button(app, '提交').click();
  await button(app, '移除商品').click();
  await answer(page, '移除');
  await expect(app.getByText('请添加商品')).toBeVisible();
  await tile(app, '水果拼盘').click();
  await type(app, amount(line(app, '水果拼盘')), '10');
  const apples = line(app, '红富士苹果');
  // 10 plates take 2 of the apples, 0.2 each, so the 500 from before would have taken 100. Typing
  // 2.5 changes what is really used, while the 2 is still sent beside it.
  await expect(amount(apples)).toHaveValue('2');
  await type(app, amount(apples), '2.5');
  // 10 plates at 19.9 each. The apples don't count towards the sum.
  await expect(app.getByText('合计零售金额：199.00元')).toBeVisible();
  await counter.lose(CREATE);
  await button(app, '提交').click();
  await expect(app.getByRole('alert')).toBeVisible();
  await button(app, '提交').click();
  await expect(rows(app).first()).toContainText('JG0004');
  await expect(rows(app).first()).toContainText('加工完成');
  // Three requests were sent: the one for 500 plates, skipped here, the one whose answer was lost,
  // and its repetition. The last two have to be equal in every field.
  const [, first, second] = (await counter.sent(CREATE)) as Record<string, unknown>[];
  expect(second).toEqual(first);
  expect(first).toMatchObject({ materials: [{ stand_out_stock: '2', actual_out_stock_str: '2.5' }] });

  await button(app, '新建加工单').click();
  await button(app, /^计划加工/).click();
  const end = app.getByRole('button', { name: '加工结束时间' });
  await end.click();
  await app.getByRole('spinbutton', { name: '年' }).press('ArrowUp');
  const nextYear = String(new Date().getFullYear() + 1);
  await expect(end).toContainText(nextYear);
  // Pressing the chosen kind once more must not reset the end time that was set.
  await button(app, /^计划加工/).click();
  await expect(end).toContainText(nextYear);
  await button(app, '下一步').click();
  await expect(app.getByText('制单类型: 计划加工')).toBeVisible();
  await find(app, '水果拼盘');
  // 5 in stock and 10 made give 15. The order that was sent twice was booked once.
  await expect(tile(app, '水果拼盘')).toContainText('库存：15 盒');
  await app.getByRole('button', { name: '返回' }).click();
  await button(app, '确定').click();
  await button(app, '新建加工单').click();
  await expect(button(app, /^计划加工/)).toHaveAttribute('aria-pressed', 'true');
});

test('what has no price yet can be made, and shows it once there is one', async ({ counter, app }) => {
  let hasPrice = false;
  // `hasPrice` is read at each call, so the same handler first hides the goods' stock and price
  // and later lets them through. The list it returns takes the place of the reply; handlers that
  // return nothing change the reply itself.
  await counter.alter(STOCK, (infos) => (hasPrice ? infos : []));
  void counter.open('//stock/manufacture_order_edit');
  await find(app, '水果拼盘');
  await tile(app, '水果拼盘').click();
  await expect(line(app, '水果拼盘')).toContainText('零售价：0元');
  hasPrice = true;
  await afterDoubleTap();
  await tile(app, '水果拼盘').click();
  await expect(line(app, '水果拼盘')).toContainText('零售价：19.9元');
  // Two taps, two plates: 2 × 19.9 = 39.80. The new price also counts for the plate that was added
  // at 0.
  await expect(app.getByText('合计零售金额：39.80元')).toBeVisible();
});

test('each size has its recipes, and comes in with date and materials or not at all', async ({
  page,
  counter,
  app,
}) => {
  void counter.open('//stock/manufacture_order_edit', {});
  await find(app, '水果蛋糕');
  await tile(app, '水果蛋糕').click();
  const small = line(app, '6 寸').last();
  await type(app, amount(small), '5');
  await small.getByRole('button', { name: /^PF/ }).click();
  await app.getByRole('option', { name: /葡萄夹心/ }).click();
  await button(app, '确定').click();
  await expect(app.getByText('请选择生产日期').last()).toBeVisible();
  await small.getByRole('button', { name: '请选择日期' }).click();
  await button(app, '确定').last().click();
  await counter.fail(RECIPE);
  // The date is set, but the recipe's materials can't be loaded, so the panel stays open and
  // nothing is added. The next press succeeds, and only then do the grapes show up.
  await button(app, '确定').click();
  await expect(app.getByText('查询配方明细失败，请重试')).toBeVisible();
  await button(app, '确定').click();
  await expect(amount(line(app, '阳光玫瑰葡萄'))).toHaveValue('1');

  await tile(app, '水果蛋糕').click();
  // What is typed here counts once it is confirmed. The panel shows 8, and closing it without 确定
  // brings back the 5.
  await type(app, amount(small), '8');
  await expect(app.getByText('共 1 种，总数8')).toBeVisible();
  await afterDoubleTap();
  // A tap beside the panel loses nothing.
  await page.mouse.click(300, 400);
  await button(app, '关闭').click();
  await expect(button(app, '确定')).toBeHidden();
  await expect(amount(small)).toHaveValue('5');
});

test('one product is finished by itself, and a copy offers only what its group makes', async ({
  page,
  counter,
  app,
}) => {
  await showOrders(counter, app, LIST);
  const plates = line(app, '水果拼盘');
  await type(app, amount(plates).first(), '8');
  await type(app, amount(plates).last(), '2');
  await plates.getByRole('button', { name: '加工完成' }).click();
  await expect(rows(app).first()).toContainText('部分完成');
  // One product goes out by itself, with 8 good and 2 lost. The order is finished only when the
  // juice is done, too.
  expect(await counter.sent(PART)).toMatchObject([{ items: [{ amount_str: '8', loss_amount_str: '2' }] }]);
  await expect(app.getByRole('listitem').filter({ hasText: 'S800184' })).toContainText('加工完成');
  await line(app, '鲜榨橙汁').getByRole('button', { name: '加工完成' }).click();
  await expect(rows(app).first()).toContainText('加工完成');

  await button(app, '复制').click();
  await expect(app.getByText('生产组: 鲜切水果组')).toBeVisible();
  await expect(app.getByText('制单类型: 完工入库')).toBeVisible();
  // Only the good ones come into stock: 5 + 8 = 13, without the 2 that were lost.
  await expect(tile(app, '水果拼盘')).toContainText('库存：13 盒');
  await expect(tile(app, '鲜榨橙汁')).toBeVisible();
  await expect(tile(app, '水果蛋糕')).toBeHidden();
  await app.getByRole('button', { name: '返回' }).click();
  await button(app, '确定').click();

  await rows(app).filter({ hasText: 'JG0002' }).getByRole('button').click();
  await button(app, '重新加工').last().click();
  await expect(rows(app).filter({ hasText: 'JG0002' })).toContainText('加工完成');
  await rows(app).filter({ hasText: 'JG0001' }).getByRole('button').click();
  await button(app, '作废').click();
  await answer(page, '作废');
  await expect(app.getByText('请输入作废原因')).toBeVisible();
  // Without a reason the order isn't voided. It keeps its state and can still be edited and sent.
  await expect(rows(app).filter({ hasText: 'JG0001' })).toContainText('待加工');
  await button(app, '编辑').click();
  await expect(amount(line(app, '红富士苹果'))).toHaveValue('4.1');
  await button(app, '提交').click();
  await expect(button(app, '提交')).toBeHidden();
  await lastSent(counter, MODIFY).toMatchObject({ biz_bill_no: 'JG0001' });
});

test('a part is neither booked nor forgotten where a colleague has booked one meanwhile', async ({
  counter,
  app,
}) => {
  await showOrders(counter, app, LIST);
  const plates = line(app, '水果拼盘');
  const finish = plates.getByRole('button', { name: '加工完成' });
  await type(app, amount(plates).first(), '3');
  // Set after the order has been shown, so the page still holds the old amount. It looks the order
  // up again before it books, and finds the colleague's 5 there.
  await counter.alter(DETAIL, ({ products: [first] }) => void Object.assign(first, { good_amount_str: '5' }));
  await finish.click();
  await expect(popup(app)).toContainText('水果拼盘');
  await expect(popup(app)).toContainText('现已入库 5，本次的 3 未再提交');
  await button(app, '知道了').click();
  // The 3 is still in its field and goes out without being typed again. The single request counted
  // below shows that the first press booked nothing.
  await finish.click();
  await lastSent(counter, PART).toMatchObject({ items: [{ amount_str: '3' }] });
  expect(await counter.sent(PART)).toHaveLength(1);
});

test('an order that cannot be loaded after a part is finished gives way to 重试, and then shows that part', async ({
  counter,
  app,
}) => {
  await showOrders(counter, app, LIST);
  const plates = line(app, '水果拼盘');
  await type(app, amount(plates).first(), '5');
  await counter.delay(PART, 500);
  await plates.getByRole('button', { name: '加工完成' }).click();
  // The failures may be set only once the booking is on its way. The page also looks the order up
  // before it books, and a failure set earlier would hit that call instead. The delay of 500 ms
  // leaves time for this.
  await lastSent(counter, PART).toBeDefined();
  for (const _ of [1, 2]) await counter.fail(DETAIL);
  await button(app, '重试').click();
  const finished = app.getByRole('listitem').filter({ hasText: 'S800184' });
  await expect(finished).toContainText(/10\s*-\s*5\s*0\s*加工完成/);
  // 重试 loads the order again and doesn't repeat the booking.
  expect(await counter.sent(PART)).toHaveLength(1);
});

test('who taps on and on books a part once, of one product or of all', async ({ counter, app }) => {
  await showOrders(counter, app, LIST);
  const plates = line(app, '水果拼盘');
  await type(app, amount(plates).first(), '5');
  const finishAll = app.getByRole('main').last().getByRole('button', { name: '加工完成' }).last();
  // `parts` is 0 for the button of one product and 1 for that of the whole order, so one request
  // is expected after the first round and two after the second.
  for (const [parts, finish] of [plates.getByRole('button', { name: '加工完成' }), finishAll].entries()) {
    // Waits until the loading box has gone.
    await finish.hover();
    // The place is measured once, and all eight taps go there, whatever the page shows under them
    // by then.
    const place = await placeOf(finish);
    await hastyHand(app)(...Array(8).fill(place));
    expect(await counter.sent(PART)).toHaveLength(parts + 1);
    await afterDoubleTap();
  }
});

test('who finishes one product after the other finds the next in its place', async ({
  page,
  counter,
  app,
}) => {
  const others = Array.from({ length: 12 }, (_, at) => ({ sku_id: at + 1, product_name: `果盘 ${at + 1}` }));
  await counter.alter(DETAIL, ({ products }) => {
    // Twelve copies of the first product, with ids and names of their own, go before the real
    // ones, so the list is long enough to scroll. The copies are made before `unshift` moves
    // anything, so `products[0]` is the original.
    products.unshift(...others.map((other) => ({ ...products[0], ...other })));
  });
  await showOrders(counter, app, LIST);
  const next = line(app, '鲜榨橙汁').getByRole('button', { name: '加工完成' });
  // The wheel turns what lies under the pointer, so the pointer goes to the list first.
  await line(app, '果盘').first().hover();
  await expect(async () => {
    await page.mouse.wheel(0, 1000);
    await next.hover({ timeout: 1000 });
  }).toPass();
  const place = await next.boundingBox();
  // Two lookups, two delays: the one before the booking is answered at once, the one after it is
  // held for a second. In that second the old order still shows.
  await counter.delay(DETAIL, 0);
  await counter.delay(DETAIL, 1000);
  await line(app, '水果拼盘').getByRole('button', { name: '加工完成' }).click();
  await lastSent(counter, PART).toBeDefined();
  // The order is as it was before.
  await page.mouse.click((place?.x ?? 0) + 10, (place?.y ?? 0) + 10);
  await expect(line(app, '水果拼盘')).toBeHidden();
  expect(await next.boundingBox()).toEqual(place);
  expect(await counter.sent(PART)).toHaveLength(1);
});

test('one product is made at once', async ({ counter, app }) => {
  const closed = counter.open('//stock/shotcut/manufacture_order_create', { skuNo: 'S800184' });
  await app.getByRole('button', { name: '增加' }).click();
  await button(app, '补单').click();
  // Two clicks 120 ms apart, and one order. `closed` settles with what the page tells the host on
  // closing.
  await button(app, '确定').dblclick({ delay: 120 });
  expect(await closed).toEqual({ refresh: true });
  expect(await counter.sent(CREATE)).toMatchObject([
    { remark: '补单', products: [{ plan_in_stock_str: '1' }] },
  ]);
});
