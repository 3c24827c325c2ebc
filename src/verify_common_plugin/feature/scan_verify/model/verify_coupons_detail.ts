import { codeOf, id, int, model, modelOf, snakeKeys, text } from '@/toolkit/model';

/** How a coupon was verified. */
export enum VerifyType {
  unkown = 0,
  scan = 1,
  input = 2,
  invoke = 3,
}

export const verifyTypeTexts: Record<VerifyType, string> = {
  [VerifyType.unkown]: '未知',
  [VerifyType.scan]: '扫码验证',
  [VerifyType.input]: '手动输入',
  [VerifyType.invoke]: '验证工具核销',
};

export enum PreferentialMode {
  kims = 1,
  discount = 2,
  exchange = 3,
  meetGive = 4,
}

export enum CouponsType {
  card = 0,
  code = 1,
}

/** "card" or "code", as coupons say what they are. */
export const couponsTypeOf = (type: string | null | undefined): CouponsType | null =>
  type === 'card' ? CouponsType.card : type === 'code' ? CouponsType.code : null;

export class VoucherIdentity extends model('VoucherIdentity', snakeKeys({ couponId: id, couponType: int })) {}

/** The record of a verified coupon; amounts in fen. A code that isn't listed leaves the rest readable. */
export class VerifyCouponsDetail extends model(
  'VerifyCouponsDetail',
  snakeKeys({
    verifyType: codeOf(VerifyType, null),
    description: text,
    createdAt: int,
    remark: text,
    verifyCode: text,
    title: text,
    preferentialMode: codeOf(PreferentialMode, null),
    tradeNo: text,
    /** Fen, or tenths of a discount. */
    value: int,
    /** 1 is a success. */
    state: int,
    thresholdAmount: int,
    adminAccount: text,
    /** 2: the threshold is a number of pieces. */
    thresholdType: int,
    thresholdPiece: int,
    voucherIdentity: modelOf(() => VoucherIdentity),
    verifyNum: int,
  }),
) {}
