import { loads } from '@/common_plugin/load';
import { type Id, id, model } from '@/toolkit/model';
import { actionTypes, payload, reducerTable } from '@/toolkit/page_store';
import { ThirdPartyVerifyScene } from '../scan_verify/model/third_party_verify_detail_model';
import { ThirdCouponService } from '../scan_verify/service/third_coupon_service';

export const detail = loads('detail', (_, recordId: Id) =>
  ThirdCouponService.requestThirdPartyVerifyDetail(recordId),
);

export const ThirdPartyVerifyDetailAction = actionTypes('ThirdPartyVerifyDetailAction', {
  revoke: payload(),
  openOrder: payload(),
});

/** The record of a verified coupon of another platform. */
export class ThirdPartyVerifyDetailState extends model('ThirdPartyVerifyDetailPage', { recordId: id }) {
  detail = detail.idle();

  static of(args: Record<string, unknown>) {
    const state = ThirdPartyVerifyDetailState.fromJson(args);
    if (state.recordId !== null) state.detail = detail.initial(state.recordId);
    return state;
  }

  /** The order with which the coupon was verified: then it is revoked there. Null when there was none. */
  get orderNo() {
    const { verifyScene, orderNo } = this.detail.value ?? {};
    return (verifyScene === ThirdPartyVerifyScene.withOrder && orderNo?.trim()) || null;
  }
}

export const thirdPartyVerifyDetailReducers = reducerTable<ThirdPartyVerifyDetailState>(detail.reducers);
