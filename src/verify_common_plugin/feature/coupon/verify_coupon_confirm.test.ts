/*
 * Follows a coupon from the confirmation page to the arguments of the result page, against a demo
 * host that answers, refuses or loses the requests. openCoupon prepares the lookup, waits for the
 * coupon and hands out a helper that presses the button and returns what the result page was
 * given. The last test starts the result page directly.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store/start_page';
import { VerifyCouponConfirmPage } from './verify_coupon_confirm_page';
import { VerifyCouponConfirmAction as Action } from './verify_coupon_confirm_state';
import { VerifyCouponResultPage } from './verify_coupon_result_page';

const VERIFY = 'korvex.retail.ump.promocard.verify/1.0.0';
const BATCH = 'korvex.retail.ump.promocard.verify.batchVerify/1.0.0';
const code = '2600100001';

async function openCoupon(changes: object = {}) {
  const counter = demoHost();
  // The answer has to be in place before the page starts, since starting it triggers the lookup.
  counter.answer('korvex.retail.ump.promocard.get.byverifycode/1.0.0', {
    type: 'card',
    name: '券',
    ...changes,
  });
  const confirm = startPage(VerifyCouponConfirmPage, { code, source: 'input', storeLpnId: '41002' });
  await vi.waitFor(() => expect(confirm.state.couponInfo.value).not.toBeNull());
  /** What the result page is told. */
  const result = async () => {
    // The action stays pending while the result page is open, so its promise is kept and awaited
    // only after back(). Awaiting it at once would wait for a page that nothing closes.
    const verified = confirm.dispatch(Action.onverifyCoupon());
    await vi.waitFor(async () => expect(await counter.sent('page_container/open')).toHaveLength(1));
    await counter.back();
    await verified;
    return ((await counter.sent('page_container/open')) as [{ args: object }])[0].args;
  };
  return { counter, confirm, result };
}

it('verifies the code for the store that it was given', async () => {
  const { counter, result } = await openCoupon();
  expect(await result()).toMatchObject({ verifyCode: code, verifyId: 9004 });
  // The store was passed as the text 41002 and is sent as a number.
  expect(await counter.sent(VERIFY)).toEqual([{ code, verify_mode: 2, store_lpn_id: 41002 }]);
});

// Null, true or a bare text still count as a success, but with id 0. Only verify_log_id supplies a
// real id, here read from text.
it.each([
  [null, 0],
  [true, 0],
  ['9004', 0],
  [{ verify_log_id: '9004', activity_type: 'x' }, 9004],
])('takes the answer %j for a success', async (answer, verifyId) => {
  const { counter, result } = await openCoupon({ at_least: '100', valid_day_of_weeks: [1] });
  counter.answer(VERIFY, answer);
  expect(await result()).toMatchObject({ verifyId });
});

it('verifies several at once without their code', async () => {
  const { counter, confirm, result } = await openCoupon({
    support_batch_verify: true,
    group_id: 6001,
    buyer_id: 3001,
  });
  counter.answer(BATCH, {});
  confirm.dispatch(Action.updateVerifyNum(3));
  // A success without a record is a success.
  expect(await result()).toMatchObject({ verifyId: 0 });
  // The batch names the coupon by its group and the holder instead of the code: group_id 6001 goes
  // out as activity_id and buyer_id 3001 as user_id.
  expect(await counter.sent(BATCH)).toEqual([
    { verify_mode: 2, verify_num: 3, activity_id: 6001, user_id: 3001, store_lpn_id: 41002, coupon_type: 0 },
  ]);
});

it('tells why a coupon was refused', async () => {
  const { counter, result } = await openCoupon();
  counter.refuse(VERIFY, { code: 7, message: '券已过期' });
  // The exact comparison matters: a refusal must carry no verifyId, since an id of any value makes
  // the result page show a success.
  expect(await result()).toEqual({ errorMsg: '券已过期' });
});

it('does not say that a coupon is still good when the answer got lost', async () => {
  const { counter, result } = await openCoupon();
  // Unlike a refusal, a lost answer leaves open whether the coupon was used, so the message refers
  // to the verification records.
  counter.lose(VERIFY);
  expect(await result()).toEqual({ errorMsg: expect.stringContaining('是否已核销，以核销记录为准') });
});

it('is a success exactly with an id, and reads the record only of a real one', async () => {
  const counter = demoHost();
  const couponInfo = { type: 'card' };
  const shown = (args: object) => startPage(VerifyCouponResultPage, { ...args }).state;
  // Id 0 must count as a success, so testing the id for truthiness would be wrong.
  expect([shown({ verifyId: 0, couponInfo }).isSuccess, shown({ errorMsg: '' }).isSuccess]).toEqual([
    true,
    false,
  ]);
  const state = shown({ verifyId: 9001, couponInfo });
  // A real id starts the load of the record together with the state. The page was given no store
  // here, yet the request names 41001.
  expect(state.verifyInfo.isLoading).toBe(true);
  await vi.waitFor(async () =>
    expect(await counter.sent('korvex.retail.ump.promocard.get/1.0.0')).toEqual([
      { coupon_type: 0, record_id: 9001, store_lpn_id: 41001 },
    ]),
  );
});
