import { bool, codeOf, id, int, list, model, snakeKeys, text } from '@/toolkit/model';
import { ThirdPartyPlatform } from './third_party_platform';

export enum ThirdPartyCouponType {
  unknown = 0,
  cash = 1,
  goods = 2,
  times = 3,
}

export enum ThirdPartyVerifyStatus {
  success = 2,
  revoked = 9,
}

/** The ways of verifying, by their codes. */
const scenes: Record<number, string> = {
  0: '随单核销',
  1: 'App',
  2: 'PC',
  3: '门禁',
  4: '闸机',
};

export const ThirdPartyVerifyScene = {
  /** Verified together with an order. */
  withOrder: 0,
  descriptionOf: (code: number | null) => scenes[code ?? -1] ?? '未知',
};

/** A verified coupon of another platform; amounts in fen. A code that isn't listed leaves the rest readable. */
export class ThirdPartyVerifyDetailModel extends model(
  'ThirdPartyVerifyDetailModel',
  snakeKeys({
    recordId: id,
    verifyTime: int,
    platform: codeOf(ThirdPartyPlatform, null),
    couponName: text,
    verifyOperatorName: text,
    verifyCount: int,
    couponType: codeOf(ThirdPartyCouponType, null),
    verifyShopName: text,
    consumedCount: int,
    totalCount: int,
    remainCount: int,
    expireTime: text,
    originalPrice: int,
    singleUsePrice: int,
    canRevertCouponCodes: list(text.required),
    status: codeOf(ThirdPartyVerifyStatus, null),
    orderNo: text,
    unableRevertReason: text,
    verifyScene: int,
    timeCardTotalAmount: int,
  }),
) {}

export class RevertThirdCouponResult extends model(
  'RevertThirdCouponResult',
  snakeKeys({ revertStatus: bool, rollbackSuccessCount: int, rollbackFailCount: int, message: text }),
) {}
