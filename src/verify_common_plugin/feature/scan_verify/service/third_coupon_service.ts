import { RetailLogChannel } from '@/common_plugin/service/channel/retail_log_channel';
import { mayBeDone, UnansweredError } from '@/common_plugin/service/unanswered';
import { callServer, ServiceError } from '@/qel_net_plugin';
import { keepSecret } from '@/toolkit/host_link';
import type { Id } from '@/toolkit/model';
import {
  RevertThirdCouponResult,
  ThirdPartyVerifyDetailModel,
  ThirdPartyVerifyStatus,
} from '../model/third_party_verify_detail_model';

const REVERT = 'korvex.retail.third.coupon.operate.revert/1.0.0';
keepSecret(REVERT, 'coupon_codes');

interface Revocation {
  codes: readonly string[];
  orderNo: string | null;
  recordId: Id | null;
}

/** The codes whose revocation nobody has answered, by their record: they may have been given back. */
const unanswered = new Map<Id | null, readonly string[]>();

/** Verified coupons of other platforms. */
export const ThirdCouponService = {
  requestThirdPartyVerifyDetail: (recordId: Id) =>
    callServer('korvex.retail.thirdcoupon.get.verifydetail/1.0.0', { record_id: recordId }, (result) =>
      ThirdPartyVerifyDetailModel.fromJson(result),
    ),

  /** Gives codes back to the buyer. A failure is an answer, too: some codes may have been given back. */
  async revertThirdCoupon({ codes, orderNo, recordId }: Revocation): Promise<RevertThirdCouponResult> {
    const params = { coupon_codes: codes, record_id: recordId ?? 0, order_no: orderNo ?? '' };
    const answer = callServer(REVERT, params, (result) =>
      typeof result === 'boolean'
        ? new RevertThirdCouponResult({ revertStatus: result })
        : RevertThirdCouponResult.fromJson(result),
    );
    try {
      const result = await mayBeDone(answer, '是否已撤销，以核销记录为准');
      if (result.revertStatus) unanswered.delete(recordId);
      return result;
    } catch (error) {
      if (error instanceof UnansweredError) unanswered.set(recordId, codes);
      const { message } = ServiceError.error(error);
      RetailLogChannel.error('VerifyService.revertThirdCoupon()', `撤销异常，error:${message}`);
      return new RevertThirdCouponResult({ revertStatus: false, message });
    }
  },

  /**
   * Whether the record's last revocation has worked after all, though its answer got lost: others can still be revoked,
   * but none of its codes. It is told once; after that the clerk means the codes that are left.
   */
  hasRevoked(recordId: Id | null, { canRevertCouponCodes, status }: ThirdPartyVerifyDetailModel) {
    const codes = unanswered.get(recordId);
    const left = canRevertCouponCodes ?? [];
    // No code is left either once the platform takes nothing back any more: then the buyer has not got his money.
    const isGone = left.length > 0 || status === ThirdPartyVerifyStatus.revoked;
    if (!codes || !isGone || codes.some((code) => left.includes(code))) return false;
    return unanswered.delete(recordId);
  },
};
