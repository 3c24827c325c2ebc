import { button, expect, test } from './counter';

test('a clerk sees who calls, and makes a member of the next caller', async ({ page, counter, app }) => {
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
  await press('来电');
  await expect(app.getByRole('heading', { name: phone })).toBeVisible();
  await button(app, '新建预订').dblclick({ delay: 120 });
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
