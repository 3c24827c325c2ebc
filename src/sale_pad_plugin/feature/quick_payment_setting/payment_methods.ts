import type { Id } from '@/toolkit/model';
import type { MarkPayModel } from './model/mark_pay_model';
import type { PayToolSwitchDataModel } from './model/payment_way';
import type { PlatformCouponItem } from './model/platform_coupon_pay_model';
import { PaymentMethodModel, PaymentType } from './model/quick_pay_button_config';

type Methods = readonly PaymentMethodModel[];
type Switches = PayToolSwitchDataModel | null;

const { thirdPay, cashPay, markPay, valueCardPay, couponPay, physicalCardPay } = PaymentType;
const MARK_PREFIX = /^标记付款-/;

const method = (payType: string, title: string, subTypeId: Id | null = null) =>
  new PaymentMethodModel({ payType, title, subTypeId });

/** Both are taken by one button. */
const thirdPayTitle = ({ weixinPay, aliPay }: PayToolSwitchDataModel) =>
  [weixinPay === 1 && '微信', aliPay === 1 && '支付宝'].filter(Boolean).join('/');

const takesCoupons = (switches: PayToolSwitchDataModel) =>
  switches.couponPay === 1 && !!switches.couponTypeDetails?.length;

/** What the shop says nothing about is neither offered nor taken away, but for coupons and online payment. */
function isOff(switches: Switches, payType: string) {
  if (!switches) return false;
  switch (payType) {
    case thirdPay:
      return !thirdPayTitle(switches);
    case cashPay:
      return switches.cashPay === 0;
    case markPay:
      return switches.markPay === 0;
    case couponPay:
      return !takesCoupons(switches);
    default:
      return switches.prepaidCardPay === 0;
  }
}

export function standardMethods(switches: Switches): Methods {
  if (!switches) return [];
  const third = thirdPayTitle(switches);
  return [
    ...(third ? [method(thirdPay, third)] : []),
    ...(switches.cashPay === 1 ? [method(cashPay, '现金')] : []),
    ...(switches.prepaidCardPay === 1
      ? [method(valueCardPay, '余额收款'), method(physicalCardPay, '实体卡')]
      : []),
  ];
}

export const markedMethods = (switches: Switches, marks: readonly MarkPayModel[] | null): Methods =>
  isOff(switches, markPay) || !marks
    ? []
    : marks.map(({ symbolTypeName, symbolTypeId }) =>
        method(markPay, (symbolTypeName ?? '').replace(MARK_PREFIX, ''), symbolTypeId),
      );

/** In front of them stands the button for all other coupons. */
export function couponMethods(switches: Switches, coupons: readonly PlatformCouponItem[]): Methods {
  if (isOff(switches, couponPay)) return [];
  const methods = coupons.map(({ id, title }) => method(couponPay, title ?? '未知平台券', id));
  const hasGeneral = !switches || methods[0]?.id === couponPay;
  return hasGeneral ? methods : [method(couponPay, '卡券支付'), ...methods];
}

/** What is left of a choice when the shop no longer takes all of it, by the names that it has now. */
export function leftOf(chosen: Methods, switches: Switches, marks: readonly MarkPayModel[] | null): Methods {
  const third = standardMethods(switches).filter(({ payType }) => payType === thirdPay);
  // Marks without an id could be any of those that were chosen.
  const marked = markedMethods(switches, marks).filter(({ subTypeId }) => subTypeId !== null);
  const named = new Map([...third, ...marked].map((one) => [one.id, one]));
  const isUnknownMark = ({ payType, subTypeId, id }: PaymentMethodModel) =>
    payType === markPay && subTypeId !== null && marks !== null && !named.has(id);
  return chosen
    .filter((one) => !isOff(switches, one.payType) && !isUnknownMark(one))
    .map((one) => named.get(one.id) ?? one);
}
