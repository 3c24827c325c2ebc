import { bool, codeOf, id, int, listOf, model, modelOf, snakeKeys, text } from '@/toolkit/model';

export enum BlindBoxStatus {
  statyVerify = 0,
  frozen = 1,
  alreadyVerify = 2,
  invalid = 3,
}

export class BlindBoxGoods extends model(
  'BlindBoxGoods',
  snakeKeys({
    rootOnlineGoodsId: id,
    rootOnlineSkuId: id,
    goodsId: id,
    skuId: id,
    stockNum: int,
    productName: text,
    pictureUrl: text,
    spec: text,
    price: int,
    isSelected: bool,
    skuNo: text,
    unit: text,
    pricingStrategy: int,
  }),
) {}

/** A prize that is drawn when the box is opened, and then fetched in the store. */
export class VerifyBlindBox extends model(
  'VerifyBlindBox',
  snakeKeys({
    status: codeOf(BlindBoxStatus),
    name: text,
    isOpen: bool,
    voucher: text,
    userId: id,
    grantLpnId: id,
    benefitId: id,
    activityId: id,
    blindBoxGoodsList: listOf(() => BlindBoxGoods),
    selectGoods: modelOf(() => BlindBoxGoods),
  }),
) {}
