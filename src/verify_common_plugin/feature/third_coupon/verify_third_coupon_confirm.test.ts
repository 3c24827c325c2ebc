/*
 * Drives the confirm page and the coupon service through actions and calls, and checks what
 * reached the demo host. The first two tests follow verified codes on to their revocation, with
 * failed and lost answers. The others cover when a phone number is asked for, and when a tap sends
 * nothing or closes the page. `openPage` prepares host and page together, and `counter` makes a
 * named call fail or lose its answer.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { thirdCouponOf } from '@/counter/shop/verify/third_coupons';
import { lastVerification, type Verification, type Voucher, vouchers } from '@/counter/shop/verify/vouchers';
import { copyWith } from '@/toolkit/page_store';
import { startPage } from '@/toolkit/page_store/start_page';
import { wait } from '@/toolkit/wait';
import { ThirdCouponService } from '../scan_verify/service/third_coupon_service';
import { VerifyThirdCouponConfirmPage } from './verify_third_coupon_confirm_page';
import { VerifyThirdCouponConfirmAction as Action } from './verify_third_coupon_confirm_state';

const VERIFY = 'korvex.retail.thirdcoupon.verify.unified/1.0.0';
const REVERT = 'korvex.retail.third.coupon.operate.revert/1.0.0';

/** The page of a coupon with three codes, of which two can be verified at once. */
function openPage({ needsPhone = false, ...changes }: Record<string, unknown> = {}) {
  const counter = demoHost();
  // Has to be set before the page starts, because the page settles its phone step right after
  // that.
  counter.set('third_coupon_verify_complete_phone', needsPhone);
  const coupon = vouchers.rows.find(({ kind }) => kind === 'third') as Voucher;
  // `changes` use the host's own field names, such as `coupon_code`, since the page parses `data`
  // itself.
  const confirm = startPage(VerifyThirdCouponConfirmPage, { data: { ...thirdCouponOf(coupon), ...changes } });
  return { counter, coupon, confirm };
}

it('verifies two codes for the customer whose number was checked, and gives one of them back', async () => {
  const { counter, coupon, confirm } = openPage({ needsPhone: true });
  // The step begins as 'none' and changes a little later, so the test waits before it types.
  await vi.waitFor(() => expect(confirm.state.mobileStep).toBe('number'));
  const { middleMobileController, smsCodeController } = confirm.state;
  await confirm.dispatch(Action.onSendSms());
  expect(confirm.state.mobileStep).toBe('number');
  // These digits fill places 3 to 6 of the masked number; `mobile` puts the visible ends around
  // them.
  middleMobileController.text = '0013';
  await confirm.dispatch(Action.onSendSms());

  smsCodeController.text = '111111';
  await confirm.dispatch(Action.onCheckSmsCode());
  // A wrong code keeps the step at 'code' and empties the field for the next try.
  expect([confirm.state.mobileStep, smsCodeController.text]).toEqual(['code', '']);
  smsCodeController.text = '138000';
  // The right code also verifies the coupon, with no `onVerify` from here. Two checks at once must
  // still lead to a single request.
  await Promise.all([confirm.dispatch(Action.onCheckSmsCode()), confirm.dispatch(Action.onCheckSmsCode())]);
  // `mostOf` gives min(3, 2) = 2, so the first two of the three codes go out and one is left.
  expect(await counter.sent(VERIFY)).toMatchObject([
    {
      count: 2,
      kq_uid: 3001,
      coupon_list: [{ coupon_code: '260050000101' }, { coupon_code: '260050000102' }],
    },
  ]);
  expect(coupon.left).toBe(1);

  const recordId = lastVerification('third')?.id ?? 0;
  const revocation = { codes: ['260050000101'], orderNo: null, recordId };
  expect(await ThirdCouponService.revertThirdCoupon(revocation)).toMatchObject({ revertStatus: true });
  // One of the two codes went back: the other can still be revoked, and the coupon has 1 + 1 = 2
  // left.
  expect(await ThirdCouponService.requestThirdPartyVerifyDetail(recordId)).toMatchObject({
    canRevertCouponCodes: ['260050000102'],
    remainCount: 2,
  });
  counter.fail(REVERT);
  // A failed call doesn't throw; it resolves with `revertStatus` false and a message to show.
  expect(await ThirdCouponService.revertThirdCoupon(revocation)).toMatchObject({
    revertStatus: false,
    message: expect.stringContaining('网络'),
  });
});

it('knows after a lost answer whether the codes were given back, until an answer to them comes', async () => {
  const counter = demoHost();
  // Both are called without the service in front of them, so neither may depend on `this`.
  const { hasRevoked, revertThirdCoupon } = ThirdCouponService;
  const record = lastVerification('third') as Verification;
  record.codes = ['a', 'b', 'c'];
  const { id } = record;
  const revoke = (...codes: string[]) => revertThirdCoupon({ codes, orderNo: null, recordId: id });
  const readRecord = () => ThirdCouponService.requestThirdPartyVerifyDetail(id);
  const isRevoked = async () => hasRevoked(id, await readRecord());

  // One of the codes is gone, but not both.
  counter.fail(REVERT);
  await revoke('gone', 'a');
  expect(await isRevoked()).toBe(false);
  // The platform takes nothing back any more: the buyer has not got his money.
  const tooLate = copyWith(await readRecord(), { canRevertCouponCodes: [], unableRevertReason: '已过期' });
  // An empty list alone doesn't prove a revocation: here a reason is given why nothing can be
  // taken back.
  expect(hasRevoked(id, tooLate)).toBe(false);
  // Unlike with `fail`, the host does carry out the revocation; just the answer goes missing.
  counter.lose(REVERT);
  await revoke('a');
  // That it can't be given back again says nothing of the first time.
  expect(await revoke('a')).toMatchObject({ message: '券码不可撤销' });
  // What is remembered belongs to one record id, so another id finds nothing.
  expect(hasRevoked(id + 1, await readRecord())).toBe(false);
  // The success is told once: asking again gives false.
  expect([await isRevoked(), await isRevoked()]).toEqual([true, false]);

  counter.fail(REVERT);
  await revoke('b');
  expect(await revoke('b')).toMatchObject({ revertStatus: true });
  // The second try was answered, so nothing is left to find out, although 'b' is gone from the
  // record.
  expect(await isRevoked()).toBe(false);
});

it.each([
  [{}, 'none'],
  [{ needsPhone: true, masked_mobile: null }, 'none'],
  [{ needsPhone: true, member_info: {} }, 'none'],
  [{ needsPhone: true, masked_mobile: '+85212****78' }, 'unsupported'],
])('asks nobody for a number who needs none: %j', async (changes, step) => {
  const { counter, confirm } = openPage(changes);
  // 'none' is also the step at the start, so the page gets time to change it before the test
  // looks.
  await wait(20);
  expect(confirm.state.mobileStep).toBe(step);
  await confirm.dispatch(Action.onVerify());
  expect(await counter.sent(VERIFY)).toHaveLength(1);
});

it('leaves the page, where another tap could use up more codes, when the answer is lost', async () => {
  const { counter, confirm } = openPage();
  counter.lose(VERIFY);
  await confirm.dispatch(Action.onVerify());
  // The single toast also shows that no success message followed the error.
  expect(await counter.toasts()).toEqual([expect.stringContaining('是否已核销，以核销记录为准')]);
});

// Each row trips a different check of `problemOf`. A count of 0 makes `mostOf` 0, one sub-coupon
// is too few for 2, and with a null title the coupon can't be read at all.
it.each([
  [{ count: 0 }, '可核销张数不足'],
  [{ coupon_code: '' }, '核销参数缺失'],
  [{ third_sub_coupon_info: [{}] }, '子券数量不足（共1张，需核销2 张）'],
  [{ title: null }, '卡券信息为空'],
])('sends nothing for the coupon %j', async (changes, message) => {
  const { counter, confirm } = openPage(changes);
  await confirm.dispatch(Action.onVerify());
  expect(await counter.sent(VERIFY)).toEqual([]);
  expect(await counter.toasts()).toEqual([message]);
});
