/*
 * Plays a clerk's work on stock transfers in the browser, from asking and reviewing to approving
 * and closing. The tests act on the app's frame by the labels of its buttons, while `counter`
 * changes what surrounds the app: the store, scanned codes, and calls that fail, come late or lose
 * their answer. What counts is what the page shows and, in places, which requests were sent. The
 * steps of a test build on each other, as an order left by one step is what the next one opens.
 */
import type { FrameLocator } from '@playwright/test';
import { answer, button, expect, test } from './counter';
import { placeOf } from './fields';
import { hastyHand } from './hasty_hand';
import { find, rows, showOrders, tile } from './orders';

const LIST = '//stock/allot_order_display';
const CREATE = 'korvex.retail.stock.biz.stockallot.api.create/1.1.0';
const CHECK = 'korvex.retail.stock.biz.stockallot.api/1.0.0/check';
const UPDATE = 'korvex.retail.stock.biz.stockallot.api.update/1.1.0';
const CLOSE = 'korvex.retail.stock.biz.stockallot.api/1.0.0/close';
const DETAIL = 'korvex.retail.stock.biz.stockallot.api/1.0.0/queryone';
const SEARCH = 'korvex.retail.search.biz.stockallot.api/1.0.0/search';

/**
 * A string as name matches any part of a label, so the button is still found once the chosen store
 * stands in it, too.
 */
const side = (app: FrameLocator, way: '出' | '入') => app.getByRole('button', { name: `调${way}仓库/门店` });
/**
 * Tied to the start only, so a label may go on after the name. The name goes into the pattern as
 * it is and must hold no special characters of regular expressions.
 */
const radio = (app: FrameLocator, name: string) => app.getByRole('button', { name: new RegExp(`^${name}`) });

async function chooseStore(app: FrameLocator, way: '出' | '入', store: string) {
  await side(app, way).click();
  await app.getByRole('button', { name: `门店 青禾生活·${store}` }).click();
}

test('a transfer is asked for between two stores, and reviewed by the one that sends', async ({
  page,
  counter,
  app,
}) => {
  await counter.set('transferReview', 'byStore');
  void counter.open(LIST, {});
  await chooseStore(app, '出', '城西店');
  await radio(app, '申请调入').click();
  await expect(side(app, '出')).toContainText('城西店');
  // Only the sender was chosen above; the receiver has to come from the page itself.
  await expect(side(app, '入')).toContainText('湖滨店');
  await radio(app, '按成本价').click();
  await app.getByRole('button', { name: '期望送达时间' }).click();
  // What the next one begins with is a trifle.
  await counter.fail('qel_persistence_plugin/setInt');
  await button(app, '下一步').click();

  // Nobody sends what he doesn't have.
  await find(app, '竹炭牙膏');
  await expect(tile(app, '竹炭牙膏')).toContainText('库存不足，不可选择');
  await find(app, '矿泉水');
  await tile(app, '矿泉水').click();
  await button(app, '瓶').click();
  // Without `exact`, longer texts that contain 箱, such as 1箱=24瓶, would match as well.
  await app.getByRole('dialog').getByText('箱', { exact: true }).click();
  await expect(app.getByRole('main').getByText('1箱=24瓶')).toBeVisible();
  // The first submission ends in an alert, and the clerk submits the same form again.
  await counter.lose(CREATE);
  await button(app, '提交').click();
  await expect(app.getByRole('alert')).toBeVisible();
  await button(app, '提交').click();
  await expect(rows(app).first()).toContainText('待审核');
  // DB0002 in second place shows that one new transfer stands above it. A second one, made by the
  // repeated submission, would have pushed it to third place.
  await expect(rows(app).nth(1)).toContainText('DB0002');

  // The store is set before the list is opened again, so that the list is that of the other side.
  // 41002 reviews the transfer; 41001 asked for it.
  const openAs = async (store: number) => {
    await counter.set('store', store);
    await counter.back();
    await showOrders(counter, app, LIST);
  };
  await openAs(41002);
  await button(app, '编辑').click();
  // Has to come before the count of zero below, which a page that is not drawn yet would pass,
  // too.
  await expect(button(app, '保存')).toBeVisible();
  await expect(button(app, '箱')).toHaveCount(0);
  await button(app, '保存').click();
  await button(app, '审核驳回').click();
  await page.getByRole('dialog').getByRole('textbox').fill('周末再说');
  await answer(page, '确定');
  await expect(rows(app).first()).toContainText('已驳回');

  await openAs(41001);
  await expect(app.getByText('驳回原因：周末再说')).toBeVisible();
  await button(app, '编辑').click();
  await button(app, '提交').click();
  await expect(rows(app).first()).toContainText('待审核');

  await openAs(41002);
  await button(app, '审核通过').tap();
  await expect(rows(app).first()).toContainText('待调出');
  // One update comes from the reviewer who saves, the other from the asking store that submits
  // again after the refusal. An array in `toMatchObject` must also agree in length, so a third
  // update would fail here.
  expect(await counter.sent(UPDATE)).toMatchObject([
    { commit_status: 0, pending_check_edit: true },
    { commit_status: 1, pending_check_edit: false },
  ]);
});

test('who taps on and on approves one transfer, not the next one, too', async ({ counter, app }) => {
  await counter.set('transferReview', 'byStore');
  await showOrders(counter, app, LIST);
  const order = rows(app).filter({ hasText: 'DB0007' });
  await order.click();
  await expect(button(app, '复制 DB0007')).toBeVisible();
  await button(app, '编辑').click();
  await button(app, '提交').click();
  await expect(order).toContainText('待审核');
  await order.click();
  await expect(button(app, '复制 DB0007')).toBeVisible();

  // Measured while the button is there. From then on the taps go to this place, whatever lies
  // under it.
  const approve = await placeOf(button(app, '审核通过'));
  const next = button(app, '复制 DB0002');
  const hurry = hastyHand(app);
  // Taps at least once, then goes on until the detail of DB0002 has taken the place of the
  // approved order.
  do await hurry(approve);
  while (!(await next.isVisible()));
  // Two more taps at the same place, now that the next order is open: these are the ones that
  // could approve it.
  await hurry(approve, approve);
  await expect(order).toContainText('待调出');
  expect(await counter.sent(CHECK)).toHaveLength(1);
});

test('goods of several kinds come from the sender that the clerk has chosen last', async ({
  page,
  counter,
  app,
}) => {
  void counter.open(LIST, {});
  await radio(app, '申请调出').click();
  await radio(app, '自定义配销价').click();
  await chooseStore(app, '入', '城西店');
  await app.getByRole('button', { name: '期望送达时间' }).click();
  await button(app, '下一步').click();
  const sum = (text: string) => app.getByText(text).last();
  await find(app, '棉袜');
  await tile(app, '棉袜').click();
  // Each kind has an amount and a price.
  const more = (kind: number) =>
    app
      .getByRole('dialog')
      .getByRole('button', { name: '增加' })
      .nth(2 * kind);
  // Kinds count from 0. The amounts of the second and third are raised by the buttons 2 and 4;
  // button 3 would raise a price.
  await more(1).click();
  await more(2).click();
  await button(app, '确定').click();
  await expect(sum('共 2 种，总数 2，')).toBeVisible();
  await counter.scan('QH700158');
  await more(0).click();
  await button(app, '确定').click();
  await expect(sum('共 3 种，总数 3，')).toBeVisible();
  await expect(app.locator('[aria-posinset="1"] [data-selected]')).toBeVisible();

  await button(app, '修改单据信息').click();
  await radio(app, '申请调入').click();
  await chooseStore(app, '出', '城西店');
  await radio(app, '自定义配销价').click();
  await button(app, '完成').click();
  // Cancelling must leave the form open with its new choices, as the next 完成 has to ask the same
  // question again.
  await answer(page, '取消');
  await button(app, '完成').click();
  await answer(page, '切换');
  // The three kinds picked for the former sender are gone after the switch; the stock found below
  // is shown for the new one.
  await expect(app.getByText('请添加商品')).toBeVisible();
  await find(app, '矿泉水');
  await expect(tile(app, '矿泉水')).toContainText('库存：47 瓶');
  await button(app, '返回').click();
  await button(app, '确定').click();

  // As the last one began.
  await button(app, '新建库存调拨').click();
  await expect(side(app, '出')).toContainText('湖滨店');
});

test('a transfer goes with its job; the one that is tapped while the list is late stays', async ({
  page,
  counter,
  app,
}) => {
  await showOrders(counter, app, LIST);
  const order = app.getByRole('main').last();
  const open = (billNo: string) => expect(button(app, `复制 ${billNo}`)).toBeVisible();
  await open('DB0002');
  // Holds the list back for two seconds, so that the tap on DB0003 falls between the approval and
  // the new list.
  await counter.delay(SEARCH, 2000);
  await button(app, '审核通过').tap();
  await expect(app.getByText('审核成功')).toBeVisible();
  await expect(order.getByRole('button')).toHaveCount(0);
  await rows(app).filter({ hasText: 'DB0003' }).getByRole('button').tap();
  await open('DB0003');
  // This state shows that the late list has arrived. Only then does the check after it prove that
  // DB0003 stayed open.
  await expect(rows(app).first()).toContainText('待调出');
  await open('DB0003');

  // What cannot be shown as it is now isn't shown at all.
  await counter.lose(CLOSE);
  for (const _ of [1, 2]) await counter.fail(DETAIL);
  await button(app, '作废').tap();
  await answer(page, '确定');
  // An array asks for exactly these buttons: nothing but 重试 may be left, so no action can be taken
  // on an outdated order.
  await expect(order.getByRole('button')).toHaveText(['重试']);
  await button(app, '重试').tap();
  await open('DB0003');
  await expect(order).toContainText('已作废');
});
