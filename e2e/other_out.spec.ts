/*
 * These tests take goods out of stock for other reasons than a sale: a new order, a saved draft,
 * and goods with variants and lots. They tap through the page as a clerk would, let single
 * requests fail through `counter`, and then compare what was sent with what the page shows. Stock
 * and recorded requests carry over within a test, so the steps depend on their order: the
 * toothpaste taken out in the first half of a test is missing in the second.
 */
import { answer, button, expect, test } from './counter';
import { find, rows, showOrders, tile } from './orders';

const SEARCH = 'korvex.retail.product.spus/1.0.0/search';
const CREATE = 'korvex.retail.stock.create.otherout/1.0.0';
const UPDATE = 'korvex.retail.scm.update.inoutorder/1.0.0';
const LINES = 'korvex.retail.stock.sending.stock.out.item.page/1.0.0/query';

test('a new order is begun, sent once, and stands on top of its list', async ({ counter, app }) => {
  void counter.open('//stock/other_out_order_display', {});
  // Without a reason the order isn't begun; the page asks for one instead.
  await button(app, '开始出库').click();
  await expect(app.getByText('请选择出库原因').last()).toBeVisible();
  await app.getByRole('button', { name: '出库原因' }).click();
  await app.getByText('其他出库-样品').click();
  await button(app, '开始出库').click();
  await expect(app.getByText('出库原因：样品')).toBeVisible();

  // Only one is left.
  await find(app, '留兰香牙膏 120g');
  // Three taps on a good with a stock of one must leave the total at 1.
  for (const _ of [1, 2, 3]) await tile(app, '留兰香牙膏 120g').click();
  await expect(app.getByText('共 1 种，总数 1，')).toBeVisible();
  // The first sending ends in an alert but is recorded all the same, which is why two requests can
  // be compared below.
  await counter.lose(CREATE);
  await button(app, '确定出库').click();
  await expect(app.getByRole('alert')).toBeVisible();
  await button(app, '确定出库').click();
  await expect(rows(app).first()).toContainText('样品');
  await expect(rows(app).first()).toContainText('已出库');
  const [first, second] = (await counter.sent(CREATE)) as { business_time: string; idempotent_no: string }[];
  expect(first?.business_time).toMatch(/ 00:00:00$/);
  // The repeat has to carry the number of the first try, so that both can be known as one order.
  expect(second?.idempotent_no).toBe(first?.idempotent_no);

  await button(app, '新建其他出库单').click();
  await app.getByRole('button', { name: '出库原因' }).click();
  await app.getByText('赠送', { exact: true }).last().click();
  await button(app, '开始出库').click();
  await find(app, '留兰香牙膏 120g');
  // The one piece went out with the order above, so the tile now refuses it.
  await expect(tile(app, '留兰香牙膏 120g')).toContainText('库存不足，无法出库');
});

test('a draft is there as it was saved, or not at all', async ({ page, counter, app }) => {
  await showOrders(counter, app, '//stock/other_out_order_display');
  await rows(app).filter({ hasText: '样品' }).getByRole('button').click();
  // Else the order that is shown here could meet the refusal.
  await expect(button(app, '编辑')).toBeVisible();
  await counter.refuse(LINES, { code: 500, message: '系统繁忙' });
  await button(app, '编辑').click();
  await expect(app.getByText('系统繁忙').last()).toBeVisible();
  // While the lines are missing there must be no button to send the draft, or it could go out
  // incomplete.
  await expect(button(app, '确定出库')).toBeHidden();
  // The refusal held for one call, so the second try gets the lines.
  await button(app, '重试').click();
  await expect(app.getByText('共 3 种，总数 15，')).toBeVisible();

  // Others have bought the apples meanwhile.
  const errorItems = [{ skuId: 800001, errorMsg: '库存不足' }];
  await counter.refuse(UPDATE, { code: 400, message: '部分商品异常', error_data: { errorItems } });
  await button(app, '确定出库').click();
  await expect(app.getByText('异常商品')).toBeVisible();
  await button(app, '移除商品').click();
  await answer(page, '移除');
  // The refused good had a quantity of 1: three kinds and 15 pieces become two kinds and 14.
  await expect(app.getByText('共 2 种，总数 14，')).toBeVisible();
  await button(app, '确定出库').click();
  await expect(rows(app).filter({ hasText: '样品' })).toContainText('已出库');
  // A removed line isn't just left out: the last update names it with `operate_type` 3.
  expect((await counter.sent(UPDATE)).at(-1)).toMatchObject({ items: [{ sku_id: 800001, operate_type: 3 }] });
});

test('goods go out by taps, in lots and in several kinds', async ({ counter, app }) => {
  void counter.open('//stock/other_out_order_edit');
  await expect(app.getByText('请添加商品')).toBeVisible();

  await button(app, '百货').click();
  await find(app, '纯棉T恤');
  await tile(app, '纯棉T恤').click();
  // The locator is searched anew at each use, so an index counts the buttons that are on the page
  // at that moment.
  const more = app.getByRole('button', { name: '增加' });
  await more.nth(1).click();
  await button(app, '黑色').click();
  await more.nth(2).click();
  await button(app, '白色').click();
  // One black and one white piece are two kinds, and count in the total while the panel is still
  // open.
  await expect(app.getByText('共 2 种，总数 2，合计零售金额 119.80 元')).toBeVisible();
  // What is scanned meanwhile waits behind the panel.
  await counter.scan('6907120000016');
  await button(app, '确定').click();
  await expect(app.getByText('共 3 种，总数 3')).toBeVisible();
  await expect(app.getByText('白色,M')).toBeVisible();
  await expect(tile(app, '纯棉T恤')).toHaveAttribute('aria-pressed', 'true');

  // The category is still chosen after the search.
  await app.getByText('取消').click();
  await expect(button(app, '百货')).toHaveAttribute('aria-pressed', 'true');
  await expect.poll(() => counter.sent(SEARCH)).toHaveLength(4);
  // The first search is skipped. The search by name must go without a category, and after 取消 the
  // fourth request has to equal the second, which shows that the chosen category came back.
  const [, byCategory, byName, again] = await counter.sent(SEARCH);
  expect(byName).toMatchObject({ name_or_code: '纯棉T恤' });
  expect(byName).not.toHaveProperty('category_ids');
  expect(again).toEqual(byCategory);

  await button(app, '食品').click();
  await tile(app, '鲜牛奶 950ml').click();
  await button(app, /NN2401/).click();
  await button(app, /NN2402/).click();
  await button(app, '确定').click();
  // The milk adds a kind but no pieces, since neither of its lots has a quantity yet.
  await expect(app.getByText('共 4 种，总数 3')).toBeVisible();

  // Both lots have nothing yet: they are mended, or taken out, before anything is sent.
  await button(app, '确定出库').click();
  const popup = app.getByText('以下 1 个商品存在异常，无法提交，请修改后再次提交');
  await expect(popup).toBeVisible();
  // The last button but one belongs to lot NN2401, which gets one piece; the other lot is then
  // taken out.
  await more.nth(-2).click();
  await button(app, '移除').last().click();
  await button(app, '更新').click();
  await expect(popup).toBeHidden();
  expect(await counter.sent(CREATE)).toHaveLength(0);
  await button(app, '确定出库').dblclick({ delay: 120 });
  await expect(app.getByText('确定出库')).toBeHidden();
  // An array has to match in length: one request in spite of the double tap, with four items. The
  // empty objects accept whatever the two shirts hold.
  expect(await counter.sent(CREATE)).toMatchObject([
    { items: [{}, {}, { sku_id: 800001 }, { lot_code: 'NN2401', stock_num_str: '1' }] },
  ]);
});
