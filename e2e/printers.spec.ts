/*
 * Walks through the printer pages as a clerk does, and checks what the page shows as well as what
 * reaches the host and the server. The tests share the fixtures: counter prepares answers,
 * failures and delays and plays the scanner, app finds the controls of the page under test, and
 * page reaches what lies around it, such as the menu, the host's dialogs and the printed papers.
 * An answer or delay has to be prepared before the click that asks for it, or the request goes out
 * without it.
 */
import type { Page } from '@playwright/test';
import { afterDoubleTap, button, expect, lastSent, leave, test } from './counter';

/**
 * The exact match is needed because 打印机设置 is also the beginning of 打印机设置（旧）. A substring match
 * would find both entries, and Playwright refuses to click when two elements match.
 */
const menu = (page: Page, name: string) =>
  page.getByRole('navigation').getByRole('button', { name, exact: true });
/** A button of what the host shows. */
const native = (page: Page, name: string) =>
  page.getByRole('dialog').last().getByRole('button', { name, exact: true });
const panelPrinters = (page: Page) => page.locator('details').filter({ hasText: '打印设备' });

test('a printer is connected, set to its paper and renamed; what fails changes nothing', async ({
  page,
  counter,
  app,
}) => {
  await menu(page, '打印机设置（旧）').click();
  const wide = app.getByRole('checkbox', { name: '80mm' });
  // The paper width cannot be set while no printer is connected, so the checkbox has to start out
  // disabled.
  await expect(wide).toHaveAttribute('aria-disabled', 'true');
  await counter.fail('retail_printer_setting_channel/change_printer_connect_status');
  await button(app, '点击连接').click();
  // Waits until the failed attempt is over. The button still reads 点击连接, so the failure has left
  // the printer unconnected, and the second click starts a fresh attempt.
  await expect(button(app, '点击连接')).not.toHaveAttribute('aria-busy');
  await button(app, '点击连接').click();
  await expect(button(app, '点击断开')).toBeVisible();

  // The host answers false to the first width change, so the tick must not stay. The same click
  // then succeeds, which shows that the refusal left the checkbox usable.
  await counter.answer('retail_printer_setting_channel/setting_printer_size', false);
  await wide.click();
  await expect(app.getByText('设置失败')).toBeVisible();
  await expect(wide).not.toBeChecked();
  await wide.click();
  await expect(wide).toBeChecked();

  await button(app, '打印机名称 后厨小票机').click();
  await page.getByRole('dialog').getByRole('textbox').fill('冷菜间');
  await native(page, '确定').click();
  await expect(button(app, '打印机名称 冷菜间')).toBeVisible();
  // The panel outside the app has to show both the new name and the new width, so the changes are
  // more than text on the page.
  await panelPrinters(page).locator('summary').click();
  await expect(panelPrinters(page)).toContainText('冷菜间 80mm');
});

test('a printer is bound by the code on it, or by what is typed', async ({ counter, app }) => {
  const typed = (name: string) => app.getByRole('textbox', { name });
  void counter.open('//device/scanner_printer_connect', { printerName: '易联云 58mm' });
  await expect(app.getByText('扫一扫')).toBeVisible();
  // Half a JSON object is taken from the camera but refused with a message. Scanning has to go on
  // after that, since the next code is expected to be accepted too. Polling covers the time until
  // the camera listens.
  await expect.poll(() => counter.camera('{"machineCode":')).toBe(true);
  await expect(app.getByText('设备不支持或码非法')).toBeVisible();
  await expect.poll(() => counter.camera('{"machineCode":"m1","msign":"s1"}')).toBe(true);
  await expect(typed('设备编码')).toHaveValue('m1');
  // The scan brought the key as well as the code, so the key can no longer be typed over.
  await expect(typed('密钥')).toBeDisabled();

  void counter.open('//device/scanner_printer_connect', { printerName: '飞鹅云 58mm' });
  await button(app, '手动输入').click();
  await typed('密钥').last().fill('k1');
  // While the fields are filled in by hand the camera must not take a code: k2 would replace the
  // typed k1.
  expect(await counter.camera('2225:k2')).toBe(false);
  await expect(typed('密钥').last()).toHaveValue('k1');
  await button(app, '返回').last().click();
  await afterDoubleTap();
  await expect.poll(() => counter.camera('a-b')).toBe(true);
  await expect(button(app, '取消扫码')).toBeHidden();
});

test('a photographed printer gets its tickets, and shows them', async ({ page, counter, app }) => {
  const addByPhoto = async (what: string) => {
    void counter.open('//device/pad_take_photo_add_printer', {});
    await page.getByRole('button', { name: what, exact: true }).click();
  };
  await addByPhoto('云打印机');
  await button(app, '一键设定打印规则').click();
  await app.getByRole('checkbox', { name: '购物小票' }).click();
  await app.getByRole('checkbox', { name: '分单拆分小票' }).click();
  await button(app, '确定').click();
  // An expected array has to match in length too, so both ticks must arrive as types 1 and 2 in a
  // single request.
  await expect
    .poll(() => counter.sent('korvex.retail.peripheral.create.onekeyrule/1.0.0'))
    .toMatchObject([{ ticket_type_list: [{ type: 1 }, { type: 2 }] }]);
  await button(app, '打印小票看看').click();
  await expect(app.getByText('打印任务执行完毕，请在打印机出口查收小票')).toBeVisible();
  await expect(page.getByRole('article', { name: '购物小票' })).toBeVisible();
  await expect(page.getByRole('article', { name: '分单拆分小票' })).toBeVisible();
  await button(app, '关闭').last().click();
  await expect(app.getByRole('heading', { name: '云打印机添加成功' })).toBeHidden();

  await addByPhoto('云打印机（曾绑定过规则）');
  await panelPrinters(page).locator('summary').click();
  await panelPrinters(page).getByText('旧云小票机').click();
  await button(app, '自动关联已有规则').click();
  await button(app, '打印小票看看').click();
  await expect(app.getByRole('heading', { name: '打印失败' })).toBeVisible();
  await expect(app.getByText('打印机离线').first()).toBeVisible();
});

test('a printer gets its name, its brand and its rules in one call', async ({ page, counter, app }) => {
  await menu(page, '打印设置').click();
  await button(app, '新建规则').click();
  // The delay is set before leaving the form, because the return to the list asks for the rules
  // again. One second gives the loading cover time to be seen.
  await counter.delay('korvex.retail.print.list.receiptRule/1.0.0', 1000);
  await leave(app, '新建小票规则');
  // Rules move when the list comes after a change: until then nobody ticks one for another.
  await expect(app.getByRole('alertdialog', { name: '加载中' })).toBeVisible();
  await button(app, '打印测试').click();
  await expect(page.getByRole('article', { name: '小票测试页' })).toContainText('80mm');
  await button(app, '打印机名称 前台小票机').click();
  await page.getByRole('dialog').getByRole('textbox').fill('收银台');
  await native(page, '确定').click();
  // An empty answer means that no brand was picked. The second click can find its button under the
  // name 佳博 only if the first one changed nothing.
  await counter.answer('retail_printer_setting_channel/showSelectDialog', {});
  await button(app, '品牌型号 佳博').click();
  await button(app, '品牌型号 佳博').click();
  await native(page, 'SPRT').click();
  await app.getByRole('checkbox', { name: '外卖' }).click();
  // Switching to another kind of ticket must keep the tick already made under the first, as both
  // rules are expected in the request.
  await app.getByRole('radio', { name: '转台小票' }).click();
  await app.getByRole('checkbox', { name: '水果转台' }).click();
  await button(app, '保存').dblclick({ delay: 60 });
  await expect(button(app, '保存')).toBeHidden();
  const SAVE = 'korvex.retail.peripheral.operate.saveandlink/1.0.0';
  await lastSent(counter, SAVE).toBeDefined();
  const [request, ...others] = await counter.sent(SAVE);
  // The double click on 保存 may send a single request, so nothing may be left over after the first.
  expect(others).toEqual([]);
  const linked = (request as { link_rule_ids: number[] }).link_rule_ids;
  expect(linked).toEqual(expect.arrayContaining([7014, 7021]));
  expect(linked).not.toContain(7033);

  await menu(page, '打印机设置').click();
  await expect(button(app, '设备名称 收银台')).toBeVisible();
  await app.getByRole('radio', { name: '转台小票' }).click();
  await button(app, '配置规则').click();
  await app.getByRole('checkbox', { name: '一号桌转台' }).click();
  await button(app, '完成').click();
  await expect(button(app, '大厅转台')).toBeVisible();
  await expect(button(app, '一号桌转台')).toBeHidden();
  await app.getByRole('radio', { name: '分单小票' }).click();
  await expect(button(app, '后厨分单')).toBeVisible();
});
