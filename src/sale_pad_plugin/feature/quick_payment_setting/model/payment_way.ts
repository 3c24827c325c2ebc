import { int, listOf, model, snakeKeys, text } from '@/toolkit/model';

class CouponTypeDetailModel extends model('CouponTypeDetailModel', { code: int, name: text }) {}

/** What the shop takes: 1 is a yes, 0 a no, and null says nothing. */
export class PayToolSwitchDataModel extends model(
  'PayToolSwitchDataModel',
  snakeKeys({
    markPay: int,
    couponPay: int,
    cashPay: int,
    weixinPay: int,
    prepaidCardPay: int,
    aliPay: int,
    couponTypeDetails: listOf(() => CouponTypeDetailModel),
  }),
) {}
