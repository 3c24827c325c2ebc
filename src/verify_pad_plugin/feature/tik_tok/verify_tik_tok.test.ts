/*
 * Tests the way from the confirm action through the dialog to the request and the page that opens
 * after it. `verify` starts the page with a voucher of the demo shop and dispatches the action;
 * the tests then read what was sent to the dialog, to the verification and to the page container.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { tikTokVoucherOf } from '@/counter/shop/verify/tik_tok';
import { type Voucher, vouchers } from '@/counter/shop/verify/vouchers';
import { startPage } from '@/toolkit/page_store/start_page';
import { VerifyTikTokPage } from './verify_tik_tok_page';
import { VerifyTikTokAction } from './verify_tik_tok_state';

const VERIFY = 'korvex.retail.douyin.verify/1.0.0';
const DIALOG = 'qelkitplugins_ui/showNormalDialogView';
const PAGES = 'page_container/open';

/** Asks for three vouchers, and answers whether that is meant. */
function verify(answer: string, reply?: object) {
  const counter = demoHost();
  const voucher = vouchers.rows.find(({ kind }) => kind === 'tiktok') as Voucher;
  const page = startPage(VerifyTikTokPage, { code: voucher.code, data: tikTokVoucherOf(voucher) });
  // The press and the reply are laid in before the dispatch, whose dialog and request need them.
  counter.press(answer);
  if (reply) counter.answer(VERIFY, reply);
  // Handed back without waiting: only the cancelled run is awaited to its end, the others are
  // followed by what they send.
  const done = page.dispatch(VerifyTikTokAction.confirmVerifyCoupon('3'));
  return { counter, done };
}

it('sends nothing when the clerk cancels', async () => {
  const { counter, done } = verify('取消');
  await done;
  expect(await counter.sent(DIALOG)).toMatchObject([{ title: '本次核销3张，确认核销吗？' }]);
  expect(await counter.sent(VERIFY)).toEqual([]);
});

const success = { name: '//verify/verify_tik_tok_success', args: { code: '2600700001' } };

// With no reply given, the demo host's own answer counts as a full success. A status "0" does too,
// even as text and beside a title that is a number.
it.each([
  [success, undefined],
  [success, { verify_status: '0', title: 1, expire_time: '2026-05-01' }],
  [{ name: '//verify/verify_tik_tok_error' }, { verify_status: 2, success_count: 2, fail_count: 1 }],
])('leads to %j after the answer %j', async (page, reply) => {
  const { counter } = verify('确认', reply);
  await vi.waitFor(async () => expect(await counter.sent(PAGES)).toMatchObject([page]));
  expect(await counter.sent(VERIFY)).toMatchObject([{ coupon_count: '3' }]);
});
