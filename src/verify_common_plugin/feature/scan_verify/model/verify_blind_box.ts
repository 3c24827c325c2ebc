import { any, bool, codeOf, id, model, snakeKeys, text } from '@/toolkit/model';

export enum BlindBoxStatus {
  statyVerify = 0,
  frozen = 1,
  alreadyVerify = 2,
  invalid = 3,
}

/** A prize that is drawn when the box is opened, and then fetched in the store. */
export class VerifyBlindBox extends model(
  'VerifyBlindBox',
  snakeKeys({
    status: codeOf(BlindBoxStatus),
    name: any,
    isOpen: bool,
    voucher: text,
    userId: id,
    grantLpnId: id,
    benefitId: id,
    activityId: any,
    blindBoxGoodsList: any,
    selectGoods: any,
  }),
) {}
