/*
 * Starts pages with arguments as the host may hand them over and checks the ids in their state:
 * texts become numbers, and what stands for no id becomes null.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store/start_page';
import { CardItemVerifyConfirmPage } from '../feature/card_item/card_item_verify_confirm_page';
import { CardItemVerifyDetailPage } from '../feature/card_item/card_item_verify_detail_page';
import { VerifyCouponsDetailPage } from '../feature/coupon/verify_coupons_detail_page';
import { ThirdPartyVerifyDetailPage } from '../feature/third_coupon/third_party_verify_detail_page';
import { VerifyThirdCouponConfirmPage } from '../feature/third_coupon/verify_third_coupon_confirm_page';

it.each([VerifyCouponsDetailPage, ThirdPartyVerifyDetailPage, CardItemVerifyDetailPage])(
  'finds a record by its id as a text',
  (page) => {
    demoHost();
    expect(startPage<{ recordId: unknown }>(page as never, { recordId: '9001' }).state.recordId).toBe(9001);
    // Null and not 0, since `closeWithoutRecord` knows a missing id by null alone.
    expect(startPage<{ recordId: unknown }>(page as never, { recordId: '' }).state.recordId).toBeNull();
  },
);

it.each([VerifyThirdCouponConfirmPage, CardItemVerifyConfirmPage])('takes store -1 for none', (page) => {
  demoHost();
  // No coupon is handed over, so these pages also have to start without one.
  const storeOf = (storeLpnId: unknown) =>
    startPage<{ storeLpnId: unknown }>(page as never, { storeLpnId }).state.storeLpnId;
  // `storeArgument` parses before it compares, so -1 means none as a number and as a text.
  expect([-1, '-1', '41002'].map(storeOf)).toEqual([null, null, 41002]);
});
