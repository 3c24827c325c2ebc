import { loads } from '@/common_plugin/load';
import { RetailLogChannel } from '@/common_plugin/service/channel/retail_log_channel';
import { type Id, idOrText } from '@/toolkit/model';
import { actionTypes, pageState, payload } from '@/toolkit/page_store';
import { ThirdPartyVerifyScene } from '../scan_verify/model/third_party_verify_detail_model';
import { ThirdCouponService } from '../scan_verify/service/third_coupon_service';

export const detail = loads('detail', (_, recordId: Id) =>
  ThirdCouponService.requestThirdPartyVerifyDetail(recordId).catch(
    RetailLogChannel.failed('third_party_verify_detail.effect._getVerifyDetail()', 'error:'),
  ),
);

export const ThirdPartyVerifyDetailAction = actionTypes('ThirdPartyVerifyDetailAction', {
  revoke: payload(),
  openOrder: payload(),
});

/** The record of a verified coupon of another platform. */
export class ThirdPartyVerifyDetailState extends pageState('ThirdPartyVerifyDetailPage', {
  recordId: idOrText.lenient,
}) {
  detail = this.recordId === null ? detail.idle() : detail.initial(this.recordId);

  /** The order with which the coupon was verified: then it is revoked there. Null when there was none. */
  get orderNo() {
    const { verifyScene, orderNo } = this.detail.value ?? {};
    return (verifyScene === ThirdPartyVerifyScene.withOrder && orderNo?.trim()) || null;
  }
}
