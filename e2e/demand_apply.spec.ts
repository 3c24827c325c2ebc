/*
 * Plays a store's applications for goods from the first popup to handing in: a draft that is
 * edited, a change of template, a refusal for lack of stock, a payment, and an old order repeated.
 * The tests start from the same list of orders and check the totals on the screen, the first one
 * also what was sent. Steps within a test build on each other, so a quantity changed early shows
 * up in later totals.
 */
import type { FrameLocator } from '@playwright/test';
import { afterDoubleTap, answer, button, expect, test } from './counter';
import { choose, find, rows, showOrders, tile } from './orders';

const ORDERS = '//stock/demand_apply_order_display';
const CREATE = 'korvex.retail.stock.biz.goods.apply.api.task/1.0.0/create';
const UPLOAD = 'korvex.retail.stock.biz.goodsapply.api.commit.updated/1.0.0/items';
const TEMPLATE_GOODS = 'korvex.retail.supplychain.goodsapply.template.item.product.query.all/1.0.0';

/** Fills in the popup with which a new application begins. */
async function begin(app: FrameLocator) {
  await app.getByRole('button', { name: '期望送达时间' }).last().click();
  await button(app, '自定义配销价').click();
  await button(app, '下一步').click();
}

async function chooseTemplate(app: FrameLocator, name: string) {
  await button(app, '修改单据信息').click();
  await app.getByRole('button', { name: '要货模板' }).click();
  await app.getByText(name, { exact: true }).last().click();
}

const column = (app: FrameLocator, title: string) => app.getByText(title, { exact: true });

test('a store asks for boxes, changes that, and hands it in', async ({ counter, app }) => {
  void counter.open(ORDERS, {});
  await begin(app);
  await find(app, '矿泉水');
  await tile(app, '矿泉水').click();
  // Both taps have to count, one for each piece; without the pause the second could be dropped as
  // part of a double tap.
  await afterDoubleTap();
  await tile(app, '矿泉水').click();
  await button(app, '瓶').click();
  await app.getByText('箱', { exact: true }).click();
  await expect(app.getByText('2箱=48瓶')).toBeVisible();
  // A box holds 24 bottles, so 2 boxes make 48. At 2.00 a bottle that is 96.00 retail, and at 25.2
  // a box it is 50.4 for the application.
  const sum = '共 1 种，总数 48，合计零售金额 96.00 元，合计申请配销金额 50.4 元';
  await expect(app.getByText(sum)).toBeVisible();

  await find(app, '棉袜');
  await tile(app, '棉袜').click();
  const more = app.getByRole('dialog').getByRole('button', { name: '增加' });
  // One of each of two variants, which count as kinds of their own: 1 + 2 = 3 kinds and 48 + 2 =
  // 50 pieces. They add 19.80 to the 96.00.
  await more.nth(0).click();
  await more.nth(1).click();
  await expect(app.getByText('共 3 种，总数 50，零售金额合计 115.80 元')).toBeVisible();
  await button(app, '确定').click();
  await button(app, '保存草稿').click();
  await expect(app.getByText('共 3 种，申请 50')).toBeVisible();
  const sent = (await counter.sent(UPLOAD)) as { items: string }[];
  // One request carries all three goods. `items` is JSON within the request, hence the parsing;
  // `goodsApplyNumStr` counts in the chosen unit, 2 boxes, and `applyNumStr` in bottles, 48.
  expect(sent.map(({ items }) => JSON.parse(items).length)).toEqual([3]);
  expect(JSON.parse(sent[0]?.items ?? '')[0]).toMatchObject({ goodsApplyNumStr: '2', applyNumStr: '48' });

  await button(app, '编辑').click();
  await expect(app.getByText('2箱=48瓶')).toBeVisible();
  await app.getByRole('button', { name: '增加' }).first().click();
  await button(app, '修改单据信息').click();
  await app.getByLabel('备注').fill('周五要');
  await button(app, '完成').click();
  await expect(app.getByText('备注：周五要')).toBeVisible();
  await button(app, '提交').click();
  await expect(app.getByText('3箱')).toBeVisible();
  await expect(rows(app).first()).toContainText('待总部审核');
  const last = (await counter.sent(UPLOAD)).at(-1) as { items: string };
  // Only the goods that changed are sent: an array in `toMatchObject` must have the same length,
  // so the two variants may not be in it. 3 boxes of 24 make 72.
  expect(JSON.parse(last.items)).toMatchObject([{ operateType: 2, applyNumStr: '72' }]);
});

test('a store chooses its columns, and takes all goods of a template or none', async ({
  page,
  counter,
  app,
}) => {
  // In such a store, too.
  await counter.set('shopJoinType', 0);
  void counter.open(ORDERS, {});
  await begin(app);
  await chooseTemplate(app, '饮料补货');
  await button(app, '完成').click();
  await answer(page, '切换');
  await expect(app.getByText('0箱=0瓶')).toBeVisible();

  await button(app, '自定义列设置').click();
  for (const title of ['配销价', '毛利率']) await app.getByRole('switch', { name: title }).click();
  // Beside the panel.
  await app.locator('body').click({ position: { x: 20, y: 400 } });
  await button(app, '保存').click();
  await expect(app.getByText('表头')).toBeHidden();
  await expect(column(app, '毛利率')).toBeAttached();
  const price = app.getByText('25.2元/箱');
  // One is in the list behind.
  await expect(price).toHaveCount(2);

  // All four goods of the template are still at 0, so all are listed. Giving one of them a box
  // leaves three, and that box is the 1箱=24瓶 expected further down.
  await button(app, '提交').click();
  await expect(app.getByText('以下 4 个商品存在异常')).toBeVisible();
  const mended = app.getByRole('dialog');
  await expect(mended.getByText('毛利率', { exact: true })).toBeAttached();
  await mended.getByRole('button', { name: '增加' }).first().click();
  await button(app, '更新').click();
  await expect(app.getByText('以下 3 个商品存在异常')).toBeVisible();
  await button(app, '关闭').click();

  // The goods of the new template can't be loaded, so the old template has to stay whole, its name
  // as well as the quantity already entered.
  await counter.fail(TEMPLATE_GOODS);
  await chooseTemplate(app, '水果蔬菜');
  await button(app, '完成').click();
  await answer(page, '切换');
  await expect(app.getByRole('alert')).toBeVisible();
  await button(app, '关闭').click();
  await expect(app.getByText('要货模板：饮料补货')).toBeVisible();
  await expect(app.getByText('1箱=24瓶')).toBeVisible();

  await button(app, '修改单据信息').click();
  await button(app, '按成本价').click();
  await button(app, '完成').click();
  // At cost price the application shows no price of its own any more, which leaves the one in the
  // list behind, and its sum becomes a dash.
  await expect(price).toHaveCount(1);
  await expect(app.getByText('合计申请配销金额 - 元')).toBeVisible();
});

test('what the supplier cannot allocate is refused by name, and payments follow', async ({
  page,
  counter,
  app,
}) => {
  await counter.set('allocatableStockLimit', true);
  await counter.set('shopJoinType', 2);
  void counter.open(ORDERS, {});
  // The refusal leaves the popup open, so `begin` can go on in it with the other kind of price.
  await button(app, '按成本价').click();
  await expect(app.getByText('不支持加盟门店按成本价要货')).toBeVisible();
  await begin(app);
  for (const name of ['红富士苹果', '矿泉水']) {
    await find(app, name);
    await tile(app, name).click();
  }
  await app.getByRole('textbox', { name: '数量', includeHidden: true }).first().click();
  // The first key removes the 1 that the tap on the tile put there, and the others make 601. With
  // the one 矿泉水 the total is 602, and after the removal of the apples 1 is left.
  for (const key of ['删除', '6', '0', '1']) await button(app, key).click();
  await page.keyboard.press('Enter');
  await expect(app.getByText('共 2 种，总数 602')).toBeVisible();
  await button(app, '提交').click();
  await expect(app.getByText('要货数量超过总部可分配库存')).toBeVisible();
  await expect(app.getByRole('dialog').getByText('红富士苹果')).toBeVisible();
  await button(app, '移除商品').click();
  await answer(page, '移除');
  await expect(app.getByText('共 1 种，总数 1，')).toBeVisible();
  await button(app, '提交').click();
  await expect(rows(app).first()).toContainText('待总部审核');

  await rows(app).filter({ hasText: 'YH0003' }).getByRole('button').click();
  await button(app, '付款申请').click();
  await answer(page, '提交');
  await expect(rows(app).filter({ hasText: 'YH0003' })).toContainText('付款中');
  // Once the payment is under way, it can't be applied for a second time.
  await expect(button(app, '付款申请')).toBeHidden();
});

test('last month is asked for again, for another day', async ({ counter, app }) => {
  await showOrders(counter, app, ORDERS);
  await choose(app, '全部状态', '已完成');
  await button(app, '再次要货').click();
  await app.getByRole('button', { name: '期望送达时间' }).last().click();
  await button(app, '下一步').click();
  await expect(app.getByText('共 120 种')).toBeVisible();
  // The first try ends in an alert, but the page keeps its 120 kinds, so the same button can be
  // pressed again. The exact count of 3 would also show an order that was made twice.
  await counter.lose(CREATE);
  await button(app, '提交').click();
  await expect(app.getByRole('alert')).toBeVisible();
  await button(app, '提交').click();
  await choose(app, '已完成', '待审核');
  await expect(rows(app)).toHaveCount(3);
  await expect(rows(app).first()).toContainText('共 120 种');
});
