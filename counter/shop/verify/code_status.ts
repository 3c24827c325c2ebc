/*
 * Tells the app what a scanned code is, whether it can still be used and which page handles it.
 * `MEANINGS` holds what differs between the kinds of voucher, and `entryOf` joins it with the
 * state of the one voucher. Opening a blind box uses the same table, so its answer has the same
 * shape as the data of a scan.
 */
import { members } from '../member/members';
import { refuse, serverApis } from '../shop';
import { couponOf } from './coupons';
import { thirdCouponOf } from './third_coupons';
import { tikTokVoucherOf } from './tik_tok';
import { timesCardOf } from './times_cards';
import { type Voucher, type VoucherKind, vouchers } from './vouchers';

interface Meaning {
  type: string;
  text: string;
  /** The page for it, of ours or of the host. */
  router: string;
  /**
   * Left out where the page needs no details; `entryOf` then sends the name of the holder instead.
   */
  data?(voucher: Voucher): object;
}

/**
 * As a `Record` over `VoucherKind` it must have an entry for every kind, or it doesn't compile.
 */
const MEANINGS: Record<VoucherKind, Meaning> = {
  coupon: { type: 'coupon_code', text: '优惠券', router: '//verify/verify_coupons', data: couponOf },
  benefit: {
    type: 'benefit_card',
    text: '权益卡',
    router: '//member/benefit_card',
    data: ({ memberId }) => ({ buyerId: memberId }),
  },
  blind_box: {
    type: 'blind_box',
    text: '盲盒',
    router: '//verify/blind_box_prize',
    data: ({ code, title, type, isOpen = false, memberId }) => ({
      status: type,
      name: title,
      is_open: isOpen,
      voucher: code,
      user_id: memberId,
      grant_lpn_id: 41000,
      benefit_id: 7001,
      activity_id: 7000,
    }),
  },
  ticket: { type: 'self_fetch', text: '到店自提', router: '//order/self_fetch' },
  third: { type: 'third_party_coupon', text: '平台券', router: '', data: thirdCouponOf },
  times_card: {
    type: 'kq_times_card',
    text: '卡项',
    router: '//verify/verify_card_item_confirm',
    data: timesCardOf,
  },
  tiktok: {
    type: 'tiktok_coupon',
    text: '抖音团购券',
    router: '//verify/verify_tik_tok',
    data: tikTokVoucherOf,
  },
};

/** Why a code is good for nothing any more, with what the clerk can do about it. */
const usedUp = {
  title: '该码已核销',
  content: '请勿重复核销，可在核销记录中查看',
  buttons: [
    { hint_text: '查看核销记录', router: '//verify/verify_history', is_cancel: false },
    { hint_text: '知道了', router: '', is_cancel: true },
  ],
};

function entryOf(voucher: Voucher) {
  const { type, text, router, data } = MEANINGS[voucher.kind];
  // Partly used vouchers are still good: with 1 of 3 left the code can be verified, with 0 the
  // clerk gets `usedUp`.
  const isGood = voucher.left > 0;
  return {
    repetition_response: isGood ? { title: null, content: null, buttons: null } : usedUp,
    router_url: router,
    verify_code_type: type,
    verify_text: `${text}：${voucher.title}`,
    verify_status: isGood ? 'stay_verify' : 'already_verify',
    ext_info: data ? { data: data(voucher) } : { holder: members.find(voucher.memberId)?.name ?? '' },
  };
}

export default serverApis({
  'korvex.retailapp.verification.query.status/1.0.0': ({ code }) => {
    // Several vouchers can share a code, and each of them gives an entry. An empty list is never
    // sent; the code is refused instead.
    const found = vouchers.rows.filter((voucher) => voucher.code === code);
    return found.length > 0 ? found.map(entryOf) : refuse(1300, '核销码不存在，请核对后重试');
  },

  'korvex.retail.ump.blindbox.apply.open/1.0.0': ({ voucher }) => {
    // The kind is checked as well, since a voucher of another kind may have the same code.
    const box = vouchers.rows.find(({ code, kind }) => kind === 'blind_box' && code === voucher);
    if (!box) refuse(1300, '盲盒不存在');
    // Changed on the stored voucher and before the answer is built, so that this answer and later
    // scans both say it is open.
    box.isOpen = true;
    return MEANINGS.blind_box.data?.(box);
  },
});
