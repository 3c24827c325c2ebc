/*
 * Moves transfers between two stores, from sending to receiving, and compares the quantities on
 * the screen with those sent to the server. The store is switched within a test, so one transfer
 * is seen from both sides. Some tests also make requests fail, leave goods out or change how they
 * are delivered. Since each step changes the state of the transfer, the order of the steps within
 * a test matters.
 */
import type { FrameLocator, Page } from '@playwright/test';
import type { CounterCalls } from '../counter/counter_calls';
import { answer, button, expect, lastSent, leave, test } from './counter';
import { type } from './fields';
import { find, rows, showOrders, tile } from './orders';

const SEND = 'korvex.retail.stock.sending.create.sync/1.1.0';
const RECEIVE = 'korvex.retail.scm.create.syncreceiving/1.0.0';
const SEARCH = 'korvex.retail.stock.search.sku.item/1.0.0/search';
const LIST = '//stock/allot_order_display';
const [HERE, THERE] = [41001, 41002];

/** Opens a transfer in the list, as a clerk of that store. */
async function openAs(store: number, billNo: string, counter: CounterCalls, app: FrameLocator) {
  // The store is changed before the list is opened again, so that the list is read for the new
  // store.
  await counter.set('store', store);
  await counter.back();
  await showOrders(counter, app, LIST);
  await rows(app).filter({ hasText: billNo }).click();
  await expect(button(app, `复制 ${billNo}`)).toBeVisible();
}

async function chooseUnit(app: FrameLocator, from: string, to: string) {
  await button(app, from).click();
  await app.getByRole('dialog').getByText(to, { exact: true }).click();
}

const changeMode = async (page: Page, app: FrameLocator, mode: string) => {
  await button(app, '修改单据信息').click();
  await button(app, mode).click();
  await button(app, '完成').click();
  // Declining the switch leaves the form open with the new mode still chosen, so the same button
  // can be pressed again and the switch accepted.
  await answer(page, '取消');
  await button(app, '完成').click();
  await answer(page, '切换');
};

test('what leaves one store comes to the other, and what is on the way can be taken back', async ({
  page,
  counter,
  app,
}) => {
  await openAs(HERE, 'DB0003', counter, app);
  await button(app, '调拨出库').click();
  await expect(app.getByText('2.0箱=48.0瓶')).toBeVisible();
  await chooseUnit(app, '箱', '瓶');
  // A case holds 24 bottles, as 2.0 cases are 48.0 bottles. 29 bottles are therefore 29 / 24 =
  // 1.208 cases, rounded.
  await type(app, app.getByRole('textbox', { name: '数量' }), '29');
  await chooseUnit(app, '瓶', '箱');
  await expect(app.getByText('1.208箱=29.0瓶')).toBeVisible();
  await counter.lose(SEND);
  await button(app, '确认出库').click();
  await expect(app.getByRole('alert')).toBeVisible();
  await button(app, '确认出库').click();
  const row = rows(app).filter({ hasText: 'DB0003' });
  await expect(row).toContainText('待调入');
  // The quantity sent is the 29.0 that was typed, not one worked out from the rounded cases: 1.208
  // times 24 would give 28.992.
  expect((await counter.sent(SEND))[0]).toMatchObject({ items: [{ stock_out_num_str: '29.0' }] });

  await row.click();
  await button(app, '撤回').click();
  await answer(page, '撤回');
  // Taking it back returns the transfer to waiting for dispatch, so the same one can be sent a
  // second time.
  await expect(row).toContainText('待调出');
  await row.click();
  await button(app, '调拨出库').click();
  await expect(app.getByText('288.0瓶')).toBeVisible();
  await button(app, '确认出库').click();
  await expect(row).toContainText('待调入');

  await openAs(THERE, 'DB0003', counter, app);
  await button(app, '调拨入库').click();
  await expect(app.getByText('总数 2.0')).toBeVisible();
  await button(app, '确认入库').click();
  await expect(row).toContainText('已完成');
  // The receiving store sees 2.0 cases, but the request speaks of bottles: 2 times 24 is 48.0. The
  // array must match in length too, so there is just one request.
  expect(await counter.sent(RECEIVE)).toMatchObject([{ items: [{ stock_num_str: '48.0' }] }]);
});

test('a scan gun sends and receives, with a reason for what has not come', async ({ page, counter, app }) => {
  await counter.set('SUPPLY/allot_discrepancy_config', true);
  void counter.open('//stock/allot_order_out', { bizBillNo: 'DB0010' });
  await changeMode(page, app, '扫码出库');
  await expect(app.getByText('请扫码添加商品')).toBeVisible();
  const sum = (text: string) => expect(app.getByText(text)).toBeVisible();
  // With the search slowed down, the three scans come in faster than their answers, and each must
  // still count.
  await counter.delay(SEARCH, 300);
  for (let count = 0; count < 3; count++) await counter.scan('6907120000214');
  await sum('共 1 种，总数 3.0');
  await counter.scan('EJ2401');
  // A serial number stands for one piece, so its second scan adds nothing: 3 and 1 make 4.0.
  await counter.scan('EJ2401');
  await sum('共 2 种，总数 4.0');
  await counter.scan('6907120000016');
  await expect(app.getByText('该商品在单据中不存在')).toBeVisible();
  await button(app, '确认出库').click();
  await expect(button(app, '确认出库')).toBeHidden();

  // From here on the clerk belongs to the receiving store and takes in the transfer that was just
  // sent.
  await counter.set('store', THERE);
  void counter.open('//stock/allot_order_in', { bizBillNo: 'DB0010' });
  await changeMode(page, app, '扫码入库');
  await counter.scan('EJ2401');
  await sum('共 1 种，总数 1.0');
  await button(app, '确认入库').click();
  const popup = app.getByRole('dialog');
  // The three pieces sent by barcode were not scanned on arrival, so they are reported as missing
  // and need a reason.
  await expect(popup.getByText('3块')).toBeVisible();
  await popup.getByRole('button', { name: '选择差异原因' }).click();
  await app.getByText('商品破损').click();
  await button(app, '更新').click();
  // The missing goods now count as a kind but with quantity 0, so the total stays at 1.0.
  await sum('共 2 种，总数 1.0');
  await button(app, '确认入库').click();
  await expect(button(app, '确认入库')).toBeHidden();
  // Two kinds become three items: one with the discrepancy, one with the serial number, and one
  // with quantity 0.0. The order and the number of items must match.
  await lastSent(counter, RECEIVE).toMatchObject({
    items: [{ discrepancy_type: 2 }, { serial_no: 'EJ2401' }, { stock_num_str: '0.0' }],
  });
});

test('a transfer that failed is sent by hand, without the goods that were sold meanwhile', async ({
  page,
  counter,
  app,
}) => {
  await showOrders(counter, app, LIST);
  await expect(app.getByText('共有 3 个调拨单自动处理失败')).toBeVisible();
  await button(app, '查看详情').click();
  await expect(app.getByText('库存不足', { exact: true }).first()).toBeVisible();
  // The list of failures itself offers no dispatch; a transfer has to be picked first.
  await expect(button(app, '调拨出库')).toBeHidden();
  await app.getByRole('listitem').filter({ hasText: 'DB0010' }).click();
  await button(app, '调拨出库').click();
  // The refusal names one sku, which the dialog shows as the beer. Removing it lets the next
  // attempt go through with the rest.
  await counter.refuse(SEND, {
    code: 7,
    message: '库存不足',
    error_data: { totalSize: 1, errorItems: [{ skuId: 800018, errorMsg: '库存不足' }] },
  });
  await button(app, '确认出库').click();
  await expect(app.getByRole('dialog').getByText('精酿啤酒 330ml')).toBeVisible();
  await button(app, '移除商品').click();
  await answer(page, '移除');
  await button(app, '确认出库').click();
  await expect(app.getByRole('listitem').filter({ hasText: 'DB0010' })).toHaveCount(0);
  await leave(app, '失败单据');
  // The transfer sent by hand has left the failures, so 3 become 2 after returning to the list.
  await expect(app.getByText('共有 2 个调拨单自动处理失败')).toBeVisible();
});

test('a store offers goods to another one, in a list of its own', async ({ counter, app }) => {
  void counter.open('//stock/allot_send_order_display', {});
  await app.getByRole('button', { name: '调入仓库/门店' }).click();
  await app.getByRole('button', { name: '门店 青禾生活·城西店' }).click();
  await button(app, '自定义配销价').click();
  await button(app, '下一步').click();
  await find(app, '精酿啤酒');
  await tile(app, '精酿啤酒').click();
  await tile(app, '精酿啤酒').click();
  await expect(app.getByText('共 1 种，总数 2，').last()).toBeVisible();
  await button(app, '保存草稿').click();
  await expect(rows(app).first()).toContainText('待提交');
  const [asked] = await counter.sent('korvex.retail.transfer.search.out/1.0.0');
  // The list asks by the sending side, with the clerk's own store as the source.
  expect(asked).toMatchObject({ from_lpn_id: HERE });

  // A saved one can be changed, too.
  await button(app, '编辑').click();
  await button(app, '修改单据信息').click();
  await app.getByRole('textbox', { name: '备注' }).fill('周末前');
  await button(app, '完成').click();
  await expect(app.getByText('备注：周末前')).toBeVisible();
  await button(app, '提交').click();
  await expect(rows(app).first()).toContainText('待调出');
});

test('a carrier brings the goods, and the transfer says where they are', async ({ page, counter, app }) => {
  await counter.set('PERM_NEW_SUPPLY_CHAIN_ABILITY', 3);
  // The setting was changed while the page was already loaded; the reload starts it anew with that
  // value.
  await page.reload();
  void counter.open('//stock/allot_order_out', { bizBillNo: 'DB0003' });
  await button(app, '修改单据信息').click();
  await button(app, '物流发货').click();
  await button(app, '完成').click();
  // Delivery by carrier cannot be completed before the company and the tracking number are given.
  await expect(app.getByText('请补全物流信息')).toBeVisible();
  await app.getByRole('button', { name: '物流公司' }).click();
  // The carriers are offered in the outer page, not in the app's frame, hence page here and app
  // for the button before.
  await page.getByRole('button', { name: '同城速递' }).click();
  await app.getByRole('textbox', { name: '物流单号' }).fill('TC001');
  await button(app, '完成').click();
  await expect(app.getByText('发货方式：物流发货')).toBeVisible();
  await button(app, '确认出库').click();
  await expect(button(app, '确认出库')).toBeHidden();

  await openAs(HERE, 'DB0003', counter, app);
  await app.getByText('快件已到达').click();
  await expect(app.getByText('物流详情')).toBeVisible();
  // The newest event comes first, and the array form also demands that there are exactly two.
  await expect(app.getByRole('list').last().getByRole('listitem')).toHaveText([/已到达/, /已揽收/]);
});
