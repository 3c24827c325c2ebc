/*
 * Plays the verification of coupons and vouchers by gun, camera and keyboard, and the return of a
 * part of them. The tests look for two things above all: that no code is used twice, whatever is
 * tapped, scanned again or lost on the way, and that a page left by one code doesn't stand for
 * another. For the first they count the requests that `counter.sent` has recorded, for the second
 * they check which texts are shown and which are gone. Those records add up over a test, so later
 * counts include earlier steps.
 */
import { afterDoubleTap, button, expect, test } from './counter';

const HOME = { source: 'home_menu', showMenu: true };
const STATUS = 'korvex.retailapp.verification.query.status/1.0.0';
const ERROR_SOUND = 'retail_scanner_channel/playVoiceError';

test('a clerk verifies one coupon after the other, each once, and finds a record', async ({
  page,
  counter,
  app,
}) => {
  const VERIFY = 'korvex.retail.ump.promocard.verify/1.0.0';
  void counter.open('//verify/verify_home', HOME);
  await expect(app.getByText('聚合核销')).toBeVisible();
  await counter.scan('2600100002');
  await page.getByRole('button', { name: '继续，不再提醒' }).click();
  await expect(app.getByText('兑换指定商品')).toBeVisible();
  // The second click of the pair must not verify again; the array of one request below checks
  // that.
  await app.getByRole('button', { name: '验证卡券' }).dblclick();
  await expect(app.getByText('核销成功（仅做核销记录不扣库）')).toBeVisible();
  expect(await counter.sent(VERIFY)).toMatchObject([{ code: '2600100002' }]);
  // The gun still points at it.
  await counter.scan('2600100002');
  // Polled, because the sound is a call that may come a little after the scan, with no change on
  // the page to wait for.
  await expect.poll(() => counter.sent(ERROR_SOUND)).toHaveLength(1);

  // The next one comes without the question, and is refused. That stays until the clerk has seen it.
  await counter.scan('2600100003');
  await expect(app.getByText('核销成功')).toBeHidden();
  // Where "完成" was lies "验证卡券" now.
  await app.getByRole('button', { name: '验证卡券' }).dispatchEvent('click');
  await afterDoubleTap();
  // Still the one request of the first coupon. Counted only after the time of a double tap, when a
  // click that was taken up would have shown.
  expect(await counter.sent(VERIFY)).toHaveLength(1);
  await counter.refuse(VERIFY, { code: 7, message: '券已过期' });
  await app.getByRole('button', { name: '验证卡券' }).click();
  await expect(app.getByText('失败原因：券已过期')).toBeVisible();
  await counter.scan('2600100002');
  // One sound is from the repeated scan above, the second from this scan, which must not replace
  // the refusal on the screen.
  await expect.poll(() => counter.sent(ERROR_SOUND)).toHaveLength(2);
  await app.getByRole('button', { name: '关闭' }).click();
  await expect(app.getByRole('button', { name: '核销记录' })).toBeVisible();

  await counter.back();
  void counter.open('//verify/verify_coupons_detail', { type: 'card', code: '2600100002' });
  await expect(app.getByText('鲜牛奶兑换券')).toBeVisible();
  await expect(app.getByText('林小满')).toBeVisible();
});

test('after codes that are refused the next one is taken up, wherever its refusals stand', async ({
  counter,
  app,
}) => {
  const [used, frozen, good] = ['2600400001', '2600300002', '2600300001'] as const;
  void counter.open('//verify/verify_home', HOME);
  await expect(app.getByText('聚合核销')).toBeVisible();
  await counter.scan(used);
  await expect(app.getByText('该码已核销')).toBeVisible();
  // The gun still points at the same one.
  await counter.scan(used);
  await expect(app.getByText('该码已核销')).toBeVisible();
  // The repeated scan was answered from what is on the screen, without asking for the status a
  // second time.
  expect(await counter.sent(STATUS)).toHaveLength(1);
  await counter.scan(frozen);
  await expect(app.getByText('核销失败')).toBeVisible();
  await expect(app.getByText('该码已核销')).toBeHidden();
  await button(app, '完成').click();

  // What the first one is comes after the second one's page, and must not cover that.
  await counter.delay(STATUS, 1000);
  await counter.scan(good);
  await counter.scan(frozen);
  await expect(app.getByText('核销失败')).toBeVisible();
  // 0001 is the end of `good`, 2600300001. The late answer is told in a message, while the page of
  // `frozen` stays.
  await expect(app.getByText('券码…0001未核销，请稍后重新扫码')).toBeVisible();
  expect(await counter.sent(ERROR_SOUND)).toHaveLength(2);
  await counter.scan(good);
  await expect(button(app, '盒子未开去开盒')).toBeVisible();
  // The page of the refused code had 完成; the one of the good code must not keep it.
  await expect(button(app, '完成')).toHaveCount(0);

  // The question about the good one was still open.
  await counter.scan(used);
  await expect(app.getByText('该码已核销')).toBeVisible();
  await counter.scan(good);
  await expect(app.getByText('该码已核销')).toBeHidden();
  await expect(button(app, '盒子未开去开盒')).toBeVisible();
});

test('a closed blind box is opened, and a code of the camera is looked up', async ({
  page,
  counter,
  app,
}) => {
  void counter.open('//verify/verify_home', HOME);
  await app.getByRole('button', { name: '扫码' }).click();
  // The scanner's dialog lies in the page around the app's frame, and has to be open before the
  // camera can hand over a code.
  await page.getByRole('dialog', { name: '扫一扫' }).waitFor();
  await counter.camera('2600300001');
  await app.getByRole('button', { name: '盒子未开去开盒' }).click();
  await expect(page.getByLabel('主程序页面 //verify/blind_box_prize')).toBeVisible();
  expect(await counter.sent('korvex.retail.ump.blindbox.apply.open/1.0.0')).toHaveLength(1);
});

test('a coupon of another platform is verified with the customer’s number, and given back in part', async ({
  page,
  counter,
  app,
}) => {
  const REVERT = 'korvex.retail.third.coupon.operate.revert/1.0.0';
  await counter.set('third_coupon_verify_complete_phone', true);
  await page.getByTitle('//verify/verify_third_coupon', { exact: true }).click();
  await expect(app.getByText('共 3 张，本次消耗 2 张，剩余 1 张')).toBeVisible();
  await app.getByLabel('手机号中间四位').fill('0013');
  // Keeps the request for the code under way for 300 ms, so that the Backspace below comes while
  // it runs.
  await counter.delay('korvex.retail.verification.get.captcha/1.0.0', 300);
  await app.getByRole('button', { name: '发送验证码' }).click();
  // The number stays the one that gets the code.
  await page.keyboard.press('Backspace');
  const code = app.getByLabel('验证码', { exact: true });
  await code.pressSequentially('111111');
  // Six digits are sent without a button. The empty field shows that the wrong code was refused
  // and a new one can be typed.
  await expect(code).toHaveValue('');
  await afterDoubleTap();
  await code.pressSequentially('13800');
  // With five of six digits Enter must not send anything. The 0 typed next completes 138000, which
  // then goes off by itself.
  await page.keyboard.press('Enter');
  await page.keyboard.type('0');
  await expect(page.getByRole('status')).toHaveText('✓ 核销成功');

  await page.getByTitle('//verify/third_party_verify_detail', { exact: true }).click();
  await expect(app.getByText('本次核销2张（剩余1张） / 共3张')).toBeVisible();
  const revoke = app.getByRole('button', { name: '撤销核销，原路退款' });
  await revoke.click();
  const dialog = app.getByRole('dialog', { name: '撤销核销' });
  // Lowers the number to give back from 2 to 1.
  await dialog.getByRole('button', { name: '减少' }).click();
  await counter.lose(REVERT);
  await dialog.getByRole('button', { name: '确认' }).click();
  await expect(dialog.getByText('是否已撤销，以核销记录为准')).toBeVisible();
  await dialog.getByRole('button', { name: '返回重试' }).click();
  // The revocation had worked although its answer was lost: 1 left before and 1 given back make 2.
  await expect(app.getByText('本次核销2张（剩余2张） / 共3张')).toBeVisible();

  await revoke.click();
  await expect(app.getByText('上次撤销已成功')).toBeVisible();
  // The second tap on the button only told how the last attempt ended. Nothing was sent, so
  // nothing was given back twice.
  expect(await counter.sent(REVERT)).toHaveLength(1);
  await revoke.click();
  await dialog.getByRole('button', { name: '确认' }).click();
  // Now a new revocation is made for the one that remains of the two, and all 3 are left.
  await expect(app.getByText('本次核销2张（剩余3张） / 共3张')).toBeVisible();
});

test('after a voucher that failed the next coupon is asked about as before', async ({
  page,
  counter,
  app,
}) => {
  void counter.open('//verify/verify_home', HOME);
  await expect(app.getByText('聚合核销')).toBeVisible();
  await counter.scan('2600700001');
  // This answer leaves the voucher unverified, which brings up 重新核销.
  await counter.answer('korvex.retail.douyin.verify/1.0.0', { verify_status: 1 });
  await button(app, '确定核销').click();
  await page.getByRole('dialog').getByRole('button', { name: '确认' }).click();
  await button(app, '重新核销').click();
  await expect(button(app, '重新核销')).toBeHidden();
  await counter.scan('2600100002');
  // The question has to come again for the coupon; what was confirmed for the voucher doesn't
  // count for it.
  await expect(page.getByRole('button', { name: '继续，不再提醒' })).toBeVisible();
  await page.getByRole('button', { name: '取消' }).click();
  // The clerk would take the voucher's failure for that of the coupon.
  await counter.scan('2600100001');
  // Waits until the start page has gone, as the check below would pass on it without proving
  // anything.
  await expect(app.getByText('聚合核销')).toBeHidden();
  await expect(app.getByText('核销失败')).toBeHidden();
});

test('a voucher whose answer got lost uses no second one', async ({ page, counter, app }) => {
  const VERIFY = 'korvex.retail.douyin.verify/1.0.0';
  await page.getByTitle('//verify/verify_tik_tok', { exact: true }).click();
  await counter.lose(VERIFY);
  const verify = app.getByRole('button', { name: '确定核销' });
  await verify.click();
  await page.getByRole('dialog').getByRole('button', { name: '确认' }).click();
  await expect(app.getByText('是否已核销，以核销记录为准')).toBeVisible();
  // The button has to be idle again first. Otherwise the next click might be ignored as one made
  // during the request, and the test would show nothing about the lost answer.
  await expect(verify).not.toHaveAttribute('aria-busy');
  // `force` leaves out Playwright's own checks of the button, so that the click is made in any
  // case and the page has to turn it down.
  await verify.click({ force: true });
  await expect(app.getByText('请返回后重新扫码')).toBeVisible();
  expect(await counter.sent(VERIFY)).toHaveLength(1);
});
