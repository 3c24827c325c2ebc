/*
 * Covers the sale pages: incoming calls, goods that customers leave in keeping, the choice of
 * quick payments, and printing parts of an order again. Slow and failing answers are prepared
 * through counter, so the tests can look at a page while it waits and after it has gone wrong.
 * Pages opened with counter.open hand back their result when they close, which two tests await at
 * the end.
 */
import { button, expect, test } from './counter';

const CUSTOMER = 'korvex.retail.booking.query.userinfo/1.0.0';
const SWITCHES = 'korvex.retail.trade.core.api.service.pay.paytoolswitch.get/1.0.0';
const MARKS = 'korvex.retail.trade.symbolpayconfig.get/1.0.0';

test('a clerk sees who calls, and makes a member of the next caller', async ({ page, counter, app }) => {
  // The telephone controls share a parent with the number field, so the locator climbs from the
  // label to that parent.
  const telephone = page.getByLabel('电话号码').locator('..');
  const press = (name: string) => telephone.getByRole('button', { name }).click();
  await press('来电');
  await expect(app.getByRole('heading', { name: '陈静' })).toBeVisible();
  await expect(app.getByText('客户来电...')).toBeVisible();
  await expect(app.getByText('金卡会员')).toBeVisible();
  await expect(app.getByLabel('预订单')).toContainText(/待审核.*人.*待到店.*人/);
  await expect(button(app, '查看预订')).toBeVisible();
  await press('接通');
  await expect(app.getByText('00:02')).toBeVisible();
  await press('挂断');
  await expect(app.getByText('通话结束')).toBeVisible();
  await expect(app.getByRole('heading', { name: '陈静' })).toBeVisible();

  const phone = '15500001111';
  await page.getByLabel('电话号码').fill(phone);
  // With the answer held back for a second, the caller is known by number alone. 注册会员 may not be
  // offered yet, since it is not known whether the caller is a member already.
  await counter.delay(CUSTOMER, 1000);
  await press('来电');
  await expect(app.getByRole('heading', { name: phone })).toBeVisible();
  await expect(button(app, '注册会员')).toBeHidden();
  const book = button(app, '新建预订');
  const place = await book.boundingBox();
  await expect(button(app, '注册会员')).toBeVisible();
  // The booking button is measured before and after 注册会员 appears. If it moved, a tap begun in
  // between would hit something else.
  expect(await book.boundingBox()).toEqual(place);
  await book.dblclick({ delay: 120 });
  // The expected array has one entry, so the double click must report the booking once.
  expect(await counter.sent('retail_sale_telephone_channel/operationStatusKey')).toMatchObject([
    { operationStatus: 'newBooking', bookingPhone: phone },
  ]);
  await button(app, '注册会员').click();
  await page.getByLabel('姓名').fill('周宁');
  await page.getByRole('button', { name: '确定' }).click();
  await expect(app.getByRole('heading', { name: '周宁' })).toBeVisible();
  await expect(app.getByText('普通会员')).toBeVisible();
  await expect(button(app, '注册会员')).toBeHidden();
});

test('what customers have left in the store stands beside its good', async ({ counter, app }) => {
  const CUSTOMERS = 'korvex.retail.goodsstorage.query.detail/1.0.0';
  void counter.open('//sale/deposit_goods');
  const goods = (name: string) => app.getByRole('button', { name });
  const row = (name: string) => app.getByRole('listitem').filter({ hasText: name });
  await expect(goods('精酿啤酒')).toHaveAttribute('aria-current', 'true');
  await expect(row('陈静')).toBeVisible();

  await counter.delay(CUSTOMERS, 800);
  await goods('红富士苹果').click();
  // Two goods are tapped while both answers take 800 ms. The list has to belong to the second one,
  // whatever the first still brings.
  await goods('无糖乌龙茶').click();
  await expect(row('陈静')).toBeVisible();
  // The wait outlasts the 800 ms delay. Without it the check below could pass before a late answer
  // had the chance to put the wrong customer in the list.
  await new Promise((resolve) => setTimeout(resolve, 900));
  await expect(row('王海涛')).toBeHidden();

  await row('陈静').getByRole('button', { name: '存取记录' }).click();
  const records = app.getByRole('dialog', { name: '存取记录' });
  await expect(records.getByText('存件')).toBeVisible();
  await records.getByRole('button', { name: '返回' }).click();
  await expect(records).toBeHidden();
});

test('goods in keeping are found by name, by gun and by camera', async ({ counter, app }) => {
  const open = () => void counter.open('//sale/deposit_goods');
  const rows = app.getByRole('button', { name: /可取数量/ });
  const field = app.getByPlaceholder('请输入商品名称/条码');
  open();
  await field.fill('苹果');
  await field.press('Enter');
  await expect(rows).toHaveCount(1);
  await counter.back();
  // The first page must be gone before the next is opened, otherwise the field would be found
  // twice.
  await expect(field).toBeHidden();

  open();
  await field.click();
  await expect(app.getByText('历史搜索')).toBeVisible();
  // The word searched on the page closed before is offered again here, so the history outlives the
  // page.
  await button(app, '苹果').click();
  await expect(rows).toHaveText(/红富士苹果/);
  await counter.scan('6907120000184');
  await expect(rows).toHaveText(/精酿啤酒/);
  await button(app, '清空').click();
  // A fourth row proves that clearing brought back the wider list, as the searches before left a
  // single row.
  await expect(rows.nth(3)).toBeVisible();
  await button(app, '扫码').click();
  await expect.poll(() => counter.camera('没有这个条码')).toBe(true);
  await expect(app.getByText('没有搜索到相关商品')).toBeVisible();
  await expect(app.getByText('手机号')).toBeHidden();

  await field.click();
  await expect(button(app, '苹果')).toBeVisible();
  // Typed words enter the history, scanned codes do not.
  await expect(button(app, '6907120000184')).toBeHidden();
  await button(app, '取消').click();
  await expect(rows.nth(3)).toBeVisible();
  await field.click();
  // Here no search has been made, so cancelling just has to close the history.
  await button(app, '取消').click();
  await expect(app.getByText('历史搜索')).toBeHidden();
});

test('a manager chooses and sorts the quick payments', async ({ page, counter, app }) => {
  const method = (payType: string, title: string) => ({ payType, title, subTypeId: null });
  const quickPayConfig = [
    method('third_pay', '微信'),
    method('value_card_pay', '余额收款'),
    method('coupon_pay', '卡券支付'),
  ];
  await counter.delay(SWITCHES, 700);
  await counter.fail(MARKS);
  // The promise is kept rather than awaited, because it settles with the saved choice once the
  // page closes.
  const saved = counter.open('//sale/quick_pay_config', { quickPayConfig });
  const chosen = app.getByRole('region', { name: '快捷收款' });
  const offered = app.locator('[aria-pressed]');
  // None moves away under the finger, as another answer comes.
  await expect(offered.first()).toBeVisible();
  expect(await offered.count()).toBe(4 + 1 + 29);
  await expect(app.getByRole('alert')).toContainText('加载标记支付失败');
  await button(app, '重试').click();
  // Three of the five places are taken already. 现金 and 员工餐 fill them, and 实体卡 as the sixth is
  // refused with a message.
  for (const name of ['现金', '员工餐', '实体卡']) await offered.filter({ hasText: name }).click();
  await expect(app.getByText('最多支持 5 个快捷支付方式')).toBeVisible();

  // A payment can also stand among the offered ones under the same name, so the button must lie
  // within the chosen region.
  const card = (name: string) => button(app, name).and(chosen.getByRole('button'));
  await card('微信/支付宝').hover();
  await page.mouse.down();
  const { x = 0, y = 0, width = 0, height = 0 } = (await card('卡券支付').boundingBox()) ?? {};
  // The pointer travels in ten steps, so the page gets moves to follow as in a real drag. Dropped
  // on the third card, the first one takes its place and the other two move up.
  await page.mouse.move(x + width / 2, y + height / 2, { steps: 10 });
  await page.mouse.up();
  const cards = chosen.getByRole('listitem');
  // The final 收款 is a fixed entry of the region. It is missing from the saved titles below.
  await expect(cards).toHaveText(['余额收款', '卡券支付', '微信/支付宝', '现金', '员工餐', '收款']);

  await expect(offered).toHaveCount(4 + 4 + 1 + 29);
  await offered.last().scrollIntoViewIfNeeded();
  // Reaching the end of the list loads six more entries, 29 becoming 35 in the last group.
  await expect(offered).toHaveCount(4 + 4 + 1 + 35);
  await button(app, '保存快捷收款').click();
  const titles = ((await saved) as { quickPayConfig: { title: string }[] }).quickPayConfig.map(
    ({ title }) => title,
  );
  expect(titles).toEqual(['余额收款', '卡券支付', '微信/支付宝', '现金', '员工餐']);
});

test('the menu opens the quick payments as they were saved, without what is switched off', async ({
  page,
  counter,
  app,
}) => {
  const open = () => page.getByRole('navigation').getByRole('button', { name: '快捷支付设置' }).click();
  const offered = app.locator('[aria-pressed]');
  const cards = app.getByRole('region', { name: '快捷收款' }).getByRole('listitem');
  await open();
  await offered.filter({ hasText: '实体卡' }).click();
  await button(app, '保存快捷收款').click();
  await expect(cards).toHaveCount(0);
  await open();
  await expect(cards).toHaveText(['现金', '实体卡', '收款']);
  await button(app, '保存快捷收款').click();
  await expect(cards).toHaveCount(0);
  await counter.set('cash_pay', false);
  await open();
  // A payment that was saved and then switched off disappears from the chosen ones and from those
  // on offer.
  await expect(cards).toHaveText(['实体卡', '收款']);
  await expect(offered.filter({ hasText: '现金' })).toHaveCount(0);
});

test('parts of an order are printed again, once and in the chosen order', async ({ counter, app }) => {
  const PRINT = 'RetailSaleChannel/subOrderPrint';
  // The id is greater than 2^53, so parsing it as a JavaScript number would round it. The rules
  // are therefore written as text, and have to come back as the same text. Both have the title 后厨,
  // so the description has to tell them apart.
  const rules = ['{"id":9007199254740993123,"title":"后厨","desc":"一楼"}', '{"title":"后厨","desc":"二楼"}'];
  const closed = counter.open('//sale/sub_print_rule_select', { subOrderConfig: `[${rules.join()}]` });
  await button(app, '打印').click();
  await expect(app.getByText('请选择补打小票类型')).toBeVisible();
  const rule = (desc: string) => app.getByRole('button', { name: desc });
  await rule('二楼').click();
  await expect(rule('一楼')).toHaveAttribute('aria-pressed', 'false');
  await rule('一楼').click();

  await counter.fail(PRINT);
  await button(app, '打印').click();
  await expect(app.getByText('网络连接失败，请检查网络后重试')).toBeVisible();
  await expect(app.locator('[aria-pressed=true]')).toHaveCount(2);
  await button(app, '打印').dblclick({ delay: 120 });
  await closed;
  // 二楼 was tapped before 一楼, so the request lists the rules in reverse of how they were given.
  const sent = { selected_sub_orde_rule: `[${[...rules].reverse().join()}]` };
  // One request failed and one succeeded. A third would mean that the double click had printed
  // twice, and a different second one that the failure had lost the choice.
  expect(await counter.sent(PRINT)).toEqual([sent, sent]);
});
