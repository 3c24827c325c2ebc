import type { Page } from '@playwright/test';
import type { CounterCalls } from '../counter/counter_calls';
import { button, expect, test } from './counter';

/** As on most tablets: the view gets smaller, and the host tells the keyboard's height, too. */
async function showKeyboard(page: Page, counter: CounterCalls) {
  const height = 300;
  await page.locator('iframe').evaluate((frame, left) => {
    frame.style.height = `${left}px`;
  }, 800 - height);
  await counter.keyboard({ is_show: true, height });
}

test('the first keyboard after the start takes its room from a form only once', async ({
  page,
  counter,
  app,
}) => {
  void counter.open('//goods/sku_creats', {});
  await app.getByLabel('商品名称').tap();
  await showKeyboard(page, counter);
  await expect(button(app, '计重')).toBeInViewport({ ratio: 1 });
});

test('with the keyboard open the first tap on 跳过 counts', async ({ page, counter, app }) => {
  await counter.set('third_coupon_verify_complete_phone', true);
  await page.getByTitle('//verify/verify_third_coupon', { exact: true }).click();
  await app.getByLabel('手机号中间四位').tap();
  await showKeyboard(page, counter);
  await button(app, '跳过').tap();
  await expect(app.getByText('已跳过验证')).toBeVisible();
});
