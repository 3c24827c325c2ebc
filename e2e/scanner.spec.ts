/*
 * Holds codes in front of a simulated camera and checks that the page receives them while it is
 * scanning, and that the camera view goes when the page does. beforeEach opens the scanner page
 * and waits for the camera, so the tests start with a running one. counter.camera tells whether a
 * code was read, which lets them wait for a pause or a restart instead of guessing at times.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './counter';

const view = 'com.korvex.mobile.plugin.qel_scan_plugin/scannerview';
const camera = (page: Page) => page.getByRole('region', { name: '摄像头画面' });

test.beforeEach(async ({ page, counter, app }) => {
  void counter.open('//sample/scanner');
  await expect(app.getByText('扫一扫客户商品条码')).toBeVisible();
  await expect(camera(page)).toBeVisible();
});

test('every code that is held in front of the camera reaches the page', async ({ page, counter, app }) => {
  // 'early' may be read several times before the pause takes hold, so it is kept out of the count.
  const codes = app.getByRole('list', { name: '扫到' }).getByRole('listitem').filter({ hasNotText: 'early' });
  await app.getByRole('button', { name: '暂停' }).click();
  const picture = () =>
    page.screenshot({ animations: 'disabled', clip: { x: 700, y: 300, width: 500, height: 300 } });
  // Until the camera has heard of the pause, it still reads.
  await expect.poll(() => counter.camera('early')).toBe(false);
  const before = await picture();
  await app.getByRole('button', { name: '继续' }).click();
  // The poll ends with the first code that is read, so it adds one entry, and the next call adds
  // the second.
  await expect.poll(() => counter.camera('6907120000016')).toBe(true);
  await counter.camera('6907120000016');
  await expect(codes).toHaveText(['6907120000016', '6907120000016']);
  // The label lies behind the app, and is seen through its page.
  expect((await picture()).equals(before)).toBe(false);

  await counter.lifecycle('inactive');
  expect(await counter.camera('unseen')).toBe(false);
  await counter.lifecycle('resumed');
  await app.getByRole('button', { name: '打开货架' }).click();
  await expect(app.getByRole('heading', { name: '货架' })).toBeVisible();
  await counter.back();
  await counter.camera('6907120000023');
  await expect(codes).toHaveCount(3);
});

test('the camera goes when its page closes, whoever closes it', async ({ page, counter, app }) => {
  await app.getByRole('button', { name: '取消扫码' }).click();
  await expect(camera(page)).toHaveCount(0);
  await expect(app.getByText('取消扫码')).toHaveCount(0);

  void counter.open('//sample/scanner');
  await expect(camera(page)).toHaveCount(1);
  await counter.back();
  await expect(camera(page)).toHaveCount(0);
  await expect(app.getByText('取消扫码')).toHaveCount(0);
  const methods = (await counter.calls(view)).map(({ method }) => method);
  // Each create has its remove, so neither way of closing leaves a camera behind or removes it
  // twice.
  expect(methods).toEqual(['create', 'remove', 'create', 'remove']);
});

test('a tablet without a camera says so', async ({ page, counter, app }) => {
  // The page from beforeEach already has its camera, so it is closed first and opened again
  // without one.
  await counter.back();
  await counter.set('backCamera', false);
  void counter.open('//sample/scanner');
  await expect(app.getByRole('alert')).toContainText('此设备没有可用的摄像头');
  await counter.set('backCamera', true);
  await app.getByRole('button', { name: '重试' }).click();
  await expect(camera(page)).toBeVisible();
  await expect(app.getByRole('alert')).toHaveCount(0);
});
