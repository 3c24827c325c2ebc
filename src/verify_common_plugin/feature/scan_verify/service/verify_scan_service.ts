/*
 * Finds out what a scanned code stands for, looks up a coupon on another platform, opens a blind
 * box and reads verification records by id or by code. The status query collects the shop's kind,
 * its store and the session from the account before it sends the code. The two record queries
 * leave the store to `appendStoreLpnId`, which takes the account's first.
 */
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { RetailLogChannel } from '@/common_plugin/service/channel/retail_log_channel';
import { callServer } from '@/qel_net_plugin';
import { keepSecret, lastFour } from '@/toolkit/host_link';
import type { Id } from '@/toolkit/model';
import { type CouponsType, VerifyCouponsDetail } from '../model/verify_coupons_detail';
import { VerifyResultModel } from '../model/verify_result_model';
import { VerifyThirdCouponModel } from '../model/verify_third_coupon_model';
import { appendStoreLpnId, storeFor } from './append_store_lpn_id';

const TAG = 'VerifyScanService';
const STATUS = 'korvex.retailapp.verification.query.status/1.0.0';
const THIRD_COUPON = 'korvex.retail.third.coupon.query.info/1.0.0';
const OPEN_BOX = 'korvex.retail.ump.blindbox.apply.open/1.0.0';
const RECORD_BY_CODE = 'korvex.retail.ump.promocard.get.code/1.0.0';

keepSecret(STATUS, 'code');
keepSecret(THIRD_COUPON, 'coupon_code');
keepSecret(OPEN_BOX, 'voucher');
keepSecret(RECORD_BY_CODE, 'verify_code');

interface Permissions {
  verifyBenefit: boolean;
  cashOrderTake: boolean;
}

/** Asks what a code is, and what has been verified. */
export const VerifyScanService = {
  async queryVerifyCodeInfo(code: string, { verifyBenefit, cashOrderTake }: Permissions) {
    // The three lookups don't need each other, so they run at once. If one rejects, the query ends
    // before the request is sent, and the error log below isn't reached.
    const [simplenessShop, store, session] = await Promise.all([
      RetailAccount.isWangShop(),
      storeFor(),
      RetailAccount.sessionId(),
    ]);
    const params = {
      code,
      verify_benefit: verifyBenefit,
      cash_order_take: cashOrderTake,
      simpleness_shop: simplenessShop ?? false,
      from_verify_tool: false,
      storeLpnId: store,
      source_type: 0,
      app_session_id: session,
      query_third_coupon: true,
    };
    // The log gets `lastFour` of the code, not the code itself, which `keepSecret` lists for this
    // path.
    RetailLogChannel.info(TAG, `queryVerifyCodeInfo: code is ${lastFour(code)}`);
    try {
      // The answer is put under a `data` key first, because the model is read from that shape. The
      // `await` is needed for the `catch` to see a rejected call.
      return await callServer(STATUS, params, (data) => VerifyResultModel.fromJson({ data }));
    } catch (error) {
      // Notes the failure without its details; the caller still gets the error and has to handle
      // it.
      RetailLogChannel.error(TAG, 'queryVerifyCodeInfo: error');
      throw error;
    }
  },

  /** The coupon of an activity on another platform. */
  veryfyThirdCoupon: (code: string, platform: number) =>
    callServer(
      THIRD_COUPON,
      { coupon_code: code, platform, with_range_goods: true, kq_third_activity_id: code },
      (data) => VerifyThirdCouponModel.fromJson({ data }),
    ),

  // Resolves without a value, so success is known only by the absence of an error.
  openBlindBox: (benefitId: Id, grantLpnId: Id, userId: Id, voucher: string) =>
    callServer(
      OPEN_BOX,
      { voucher, benefit_id: benefitId, grant_lpn_id: grantLpnId, user_id: userId },
      () => {},
    ),

  /** The record of a verified coupon, by its id. */
  async couponVerifyDetail(couponType: CouponsType, recordId: Id) {
    const params = await appendStoreLpnId({ coupon_type: couponType, record_id: recordId });
    return callServer('korvex.retail.ump.promocard.get/1.0.0', params, (result) =>
      VerifyCouponsDetail.fromJson(result),
    );
  },

  // For callers that hold the code but no record id. The code is secret here, which is why this
  // path has a constant that `keepSecret` can name, unlike the one above.
  async couponVerifyDetailByCode(couponType: CouponsType, code: string) {
    const params = await appendStoreLpnId({ coupon_type: couponType, verify_code: code });
    return callServer(RECORD_BY_CODE, params, (result) => VerifyCouponsDetail.fromJson(result));
  },
};
