/*
 * Puts the coupon confirmation and result pages into the gallery with sample data. The sample
 * coupon and record are written straight into the states, and each view is wrapped in a page that
 * has neither effects nor loads, so its buttons start no verification.
 */
import type { ReactNode } from 'preact/compat';
import { PageView, page, type ViewProps } from '@/toolkit/page_store';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { VerifyCouponDetail } from '../scan_verify/model/verify_coupon_detail';
import { VerifyCouponsDetail } from '../scan_verify/model/verify_coupons_detail';
import { VerifyCouponConfirmState } from './verify_coupon_confirm_state';
import { VerifyCouponConfirmView } from './verify_coupon_confirm_view';
import { VerifyCouponResultView } from './verify_coupon_result_page';
import { VerifyCouponResultState } from './verify_coupon_result_state';

/**
 * Four coupons are held but at most three can go at once, so the limit lies below the quantity.
 * Months count from 0 in Date.UTC: 11 is December.
 */
const coupon = VerifyCouponDetail.fromJson({
  type: 'card',
  name: '满50减10元现金券',
  preferential_type: 1,
  value: 1000,
  promotion_desc: '全场商品可用',
  term_begin_at: Date.UTC(2026, 0, 1),
  term_end_at: Date.UTC(2026, 11, 31),
  quantity: 4,
  max_verify_quantity: 3,
  support_batch_verify: true,
});

const record = VerifyCouponsDetail.fromJson({
  title: '满50减10元现金券',
  preferential_mode: 1,
  value: 1000,
  verify_num: 3,
  trade_no: 'V9004',
  created_at: Date.UTC(2026, 4, 1),
  verify_type: 1,
  admin_account: '林小满',
});

function confirming() {
  const state = new VerifyCouponConfirmState({});
  // The state is built from empty arguments, so the coupon is set as if its load had finished.
  state.couponInfo.value = coupon;
  return Object.assign(state, { code: '2600100001' });
}

function verified() {
  // An id of 0 makes this a success without a record to fetch; the record is then filled in by
  // hand, together with the request it would answer.
  const state = new VerifyCouponResultState({ verifyId: 0, couponInfo: coupon });
  Object.assign(state.verifyInfo, { asked: { couponType: 0, recordId: 9004 }, value: record });
  return state;
}

/**
 * The page is made once, outside the returned component; made inside, it would be a new page on
 * each render. The comma after State keeps the type parameter from being read as a tag.
 */
const framed = <State,>(view: (props: ViewProps<State>) => ReactNode, initState: () => State) => {
  const shown = page<State>({ initState, view });
  return () => (
    <div style={{ height: 560, border: '1px solid var(--kq-line)' }}>
      <PageView page={shown} />
    </div>
  );
};

/** The pages of other devices: on the tablet no route leads to them. */
export default {
  title: 'Coupon pages',
  states: {
    'several at once': framed(VerifyCouponConfirmView, confirming),
    verified: framed(VerifyCouponResultView, verified),
    refused: framed(VerifyCouponResultView, () => new VerifyCouponResultState({ errorMsg: '券已过期' })),
  },
} satisfies GalleryEntry;
