import { RetailLogChannel } from '@/common_plugin/service/channel/retail_log_channel';
import { callServer, ServiceError } from '@/qel_net_plugin';
import { keepSecret } from '@/toolkit/host_link';
import type { Id } from '@/toolkit/model';
import {
  RevertThirdCouponResult,
  ThirdPartyVerifyDetailModel,
} from '../model/third_party_verify_detail_model';

const REVERT = 'korvex.retail.third.coupon.operate.revert/1.0.0';
keepSecret(REVERT, 'coupon_codes');

interface Revocation {
  codes: readonly string[];
  orderNo: string | null;
  recordId: Id | null;
}

/** Verified coupons of other platforms. */
export const ThirdCouponService = {
  requestThirdPartyVerifyDetail: (recordId: Id) =>
    callServer('korvex.retail.thirdcoupon.get.verifydetail/1.0.0', { record_id: recordId }, (result) =>
      ThirdPartyVerifyDetailModel.fromJson(result),
    ),

  /** Gives codes back to the buyer. A failure is an answer, too: some codes may have been given back. */
  async revertThirdCoupon({ codes, orderNo, recordId }: Revocation): Promise<RevertThirdCouponResult> {
    const params = { coupon_codes: codes, record_id: recordId ?? 0, order_no: orderNo ?? '' };
    try {
      return await callServer(REVERT, params, (result) =>
        typeof result === 'boolean'
          ? new RevertThirdCouponResult({ revertStatus: result })
          : RevertThirdCouponResult.fromJson(result),
      );
    } catch (error) {
      const { message } = ServiceError.error(error);
      RetailLogChannel.error('VerifyService.revertThirdCoupon()', `撤销异常，error:${message}`);
      return new RevertThirdCouponResult({ revertStatus: false, message });
    }
  },
};
