import type { Page } from '@playwright/test';
import { afterDoubleTap, button, expect, test } from './counter';
import { placeOf } from './fields';

/** The app's view is 800 pixels high until the tablet's system takes some of them. */
const setViewHeight = (page: Page, height: number) =>
  page.locator('iframe').evaluate((frame, px) => {
    frame.style.height = `${px}px`;
  }, height);

test('the first keyboard after the start takes its room from a form only once', async ({
  page,
  counter,
  app,
}) => {
  void counter.open('//goods/sku_creats', {});
  await app.getByLabel('商品名称').tap();
  await setViewHeight(page, 500);
  await counter.keyboard({ is_show: true, height: 300 });
  await expect(button(app, '计重')).toBeInViewport({ ratio: 1 });
});

test('a keyboard that covers the page below a system bar hides no button', async ({ page, counter, app }) => {
  void counter.open('//goods/sku_creats', {});
  const save = button(app, '保存');
  const [, bottom] = await placeOf(save);
  await setViewHeight(page, 752);
  await app.getByLabel('商品名称').tap();
  await counter.keyboard({ is_show: true, height: 300 });
  await expect.poll(async () => bottom - (await placeOf(save))[1]).toBe(348);
});

test('with the keyboard open the first tap on 跳过 counts', async ({ page, counter, app }) => {
  await counter.set('third_coupon_verify_complete_phone', true);
  await page.getByTitle('//verify/verify_third_coupon', { exact: true }).click();
  await app.getByLabel('手机号中间四位').tap();
  await setViewHeight(page, 500);
  await counter.keyboard({ is_show: true, height: 300 });
  await button(app, '跳过').tap();
  await expect(app.getByText('已跳过验证')).toBeVisible();
});

test('验证核销 does not come under the finger that has tapped 跳过', async ({ page, counter, app }) => {
  await counter.set('third_coupon_verify_complete_phone', true);
  await page.getByTitle('//verify/verify_third_coupon', { exact: true }).click();
  await setViewHeight(page, 600);
  // The system's back has closed the keyboard, and left the focus in the field.
  await app.getByLabel('手机号中间四位').tap();
  await afterDoubleTap();
  const [x, y] = await placeOf(button(app, '跳过'));
  // That may have scrolled it to where the field was, and no clerk scrolls and taps as quickly as that.
  await afterDoubleTap();
  await page.touchscreen.tap(x, y);
  await expect(app.getByText('已跳过验证')).toBeVisible();
  const { y: top = 0 } = (await button(app, '验证核销').boundingBox()) ?? {};
  expect(top).toBeGreaterThan(y);
});
