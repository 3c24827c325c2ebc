/*
 * Checks the traffic between a page and the host both ways: scans, cards, calls and modes that are
 * pushed to the page, and questions that the page asks. The sample page lists what it hears under
 * 收到 and shows the latest answer under 回复, and most checks read one of these two. The heading is
 * awaited before each test, so that nothing is sent to a page that isn't there yet.
 */
import type { FrameLocator } from '@playwright/test';
import { afterDoubleTap, expect, test } from './counter';

/** What the page on top has heard of the devices. */
const heard = (app: FrameLocator) => app.getByRole('list', { name: '收到' }).getByRole('listitem');
const ask = (app: FrameLocator, name: string) => app.getByRole('button', { name, exact: true }).click();

test.beforeEach(async ({ counter, app }) => {
  void counter.open('//sample/devices');
  await expect(app.getByRole('heading', { name: '设备与主程序' })).toBeVisible();
});

test('100 scans 5 ms apart all arrive, in order, equal codes included', async ({ page, app }) => {
  // Codes come in threes: indexes 0 to 2 give 6900, 3 to 5 give 6901, and index 99 gives 6933.
  // Dropping equal neighbours would shorten the list.
  const codes = Array.from({ length: 100 }, (_, index) => String(6900 + Math.floor(index / 3)));
  // The loop runs inside the page, as a round trip from the test for each scan would stretch the 5
  // ms. For the same reason no scan is awaited.
  await page.evaluate(async (all) => {
    for (const code of all) {
      // biome-ignore lint/suspicious/noExplicitAny: the counter's own page defines it
      void (window as any).counter.scan(code);
      await new Promise((resolve) => setTimeout(resolve, 5));
    }
  }, codes);
  await expect(heard(app)).toHaveText(codes.map((code) => `扫码 ${code}`));
});

test('a code goes to the page on top, and to nobody in the background', async ({ page, counter, app }) => {
  await counter.scan('1');
  // The next page is the same one that was just opened, so asking for it too soon would be taken
  // for a double tap.
  await afterDoubleTap();
  await ask(app, '再打开一页');
  // Two are open, but `getByRole` passes over hidden elements, so only the top one is counted, and
  // its list is still empty.
  await expect(app.getByRole('heading', { name: '设备与主程序' })).toHaveCount(1);
  await expect(heard(app)).toHaveCount(0);
  await counter.scan('2');
  await counter.lifecycle('inactive');
  // False means that nobody took the code. It isn't kept for later either: after resuming, the
  // list goes from 2 straight to 3.
  expect(await counter.scan('lost')).toBe(false);
  await counter.lifecycle('resumed');
  await counter.scan('3');
  await expect(heard(app)).toHaveText(['扫码 2', '扫码 3']);

  await counter.lifecycle('inactive');
  // Going back while inactive must still hand the scanner to the page below, which knows nothing
  // of 2 and 3.
  await counter.back();
  await counter.lifecycle('resumed');
  await expect(heard(app)).toHaveText(['扫码 1']);
  await counter.scan('4');
  await expect(heard(app)).toHaveText(['扫码 1', '扫码 4']);

  await ask(app, '选择会员');
  await page.getByRole('dialog', { name: '选择会员' }).waitFor();
  // A page of the host lies on top now, so 5 must not reach the app's list. Leaving it without a
  // choice answers null.
  await counter.scan('5');
  await counter.back();
  await expect(app.getByLabel('回复')).toHaveText('选择会员：null');
  await counter.scan('6');
  await expect(heard(app)).toHaveText(['扫码 1', '扫码 4', '扫码 6']);
});

test('card reader, telephone line and the modes of the host reach the page', async ({ counter, app }) => {
  await counter.card('6000100200300401');
  await counter.telephone({ status: 2, callDuration: 0, phoneNumber: '13800138000' });
  // Both have to be in the list before the modes change, as the whole order is compared below.
  await expect(heard(app)).toHaveCount(2);
  await counter.set('offline', true);
  await counter.set('halfScreenModal', true);
  await counter.set('halfScreenModal', false);
  await expect(heard(app)).toHaveText([
    '刷卡 6000100200300401',
    '电话 {"status":2,"callDuration":0,"phoneNumber":"13800138000"}',
    '离线 true',
    '半屏 true',
    '半屏 false',
  ]);
  const lines = (await counter.calls('retail_log_channel')).map(({ args }) => JSON.stringify(args));
  // The log may show the last four digits of the card only: one line has twelve stars and 0401,
  // and none has a longer end of the number.
  expect(lines.filter((line) => line.includes('************0401'))).toHaveLength(1);
  expect(lines.filter((line) => line.includes('300401'))).toHaveLength(0);
});

test('what is switched in the panel changes what pages are told', async ({ page, app }) => {
  const answer = app.getByLabel('回复');
  await ask(app, '店员');
  await expect(answer).toHaveText('店员："林小满"');
  await page.getByText('店铺设置').click();
  await page.getByLabel('当前店员').selectOption('周安');
  await page.getByLabel('当前门店').selectOption('青禾生活·南山店');
  await page.getByLabel('批次管理').check();
  // Asked a second time, the page must get the new name, not an answer remembered from before the
  // switch.
  await ask(app, '店员');
  await expect(answer).toHaveText('店员："周安"');
  await ask(app, '门店');
  await expect(answer).toContainText('{"id":41003,"name":"青禾生活·南山店","type":"offline"');
  await ask(app, '批次管理');
  await expect(answer).toHaveText('批次管理：true');
});

test('the host shows a modal, a choice, a toast and a ticket', async ({ page, app }) => {
  const answer = app.getByLabel('回复');
  await ask(app, '右侧弹窗');
  await expect(app.getByRole('heading', { name: '商品：茶' })).toBeVisible();
  await ask(app, '选择');
  await expect(answer).toHaveText('右侧弹窗：{"picked":"茶"}');

  // The same label as in the modal just closed, but now it is the sample page's own button, which
  // opens a choice of the host.
  await ask(app, '选择');
  await page.getByRole('dialog', { name: '纸张宽度' }).getByRole('button', { name: '80mm' }).click();
  await expect(answer).toHaveText('选择："80mm"');
  await ask(app, '提示');
  await expect(page.getByRole('status')).toHaveText('✓ 已保存');

  await ask(app, '交班');
  await expect(answer).toHaveText('交班："打印成功"');
  await expect(page.getByRole('article', { name: '交班小票' })).toContainText('林小满');
  await ask(app, '兑换礼品卡');
  await expect(page.getByText('礼品卡 50 元')).toBeVisible();
});

test('a page of the host answers with what was chosen or scanned on it', async ({ page, counter, app }) => {
  const answer = app.getByLabel('回复');
  await ask(app, '选择会员');
  await page.getByLabel('查找会员').fill('8004');
  await page.getByRole('button', { name: '孙悦' }).click();
  await expect(answer).toHaveText('选择会员：{"buyerId":"3005","mobile":"13800138004","name":"孙悦"}');

  await ask(app, '扫一扫');
  await page.getByRole('dialog', { name: '扫一扫' }).waitFor();
  // The camera's code is taken only while the scanning page is open, which is why the dialog is
  // awaited first; after closing, the same call gives false.
  expect(await counter.camera('880010001')).toBe(true);
  await expect(answer).toHaveText('扫一扫：{"input_content":"880010001"}');
  await ask(app, '扫一扫');
  await page.getByRole('dialog').getByRole('button', { name: '关闭' }).click();
  await expect(answer).toHaveText('扫一扫：null');
  expect(await counter.camera('880010001')).toBe(false);
});

test('a host that fails, or answers something else, keeps no page waiting', async ({ counter, app }) => {
  const answer = app.getByLabel('回复');
  await counter.fail('retail_account_channel/getAccountModel');
  await ask(app, '店员');
  await expect(answer).toContainText('网络连接失败');
  // A number where an account is expected counts as an error of reading, told apart from a failed
  // request.
  await counter.answer('retail_account_channel/getAccountModel', 7);
  await ask(app, '店员');
  await expect(answer).toContainText('ReadError');
  await counter.fail('retail_printer_setting_channel/test_Print');
  await ask(app, '测试打印');
  // Here the failure itself becomes the answer false, instead of an error message.
  await expect(answer).toHaveText('测试打印：false');
});
