import { id, int, model, shownListOf, text } from '@/toolkit/model';

/** The ways to pay, as host and checkout know them. */
export const PaymentType = {
  thirdPay: 'third_pay',
  cashPay: 'cash_pay',
  markPay: 'mark_pay',
  valueCardPay: 'value_card_pay',
  couponPay: 'coupon_pay',
  physicalCardPay: 'physical_card_pay',
} as const;

/** A button of the checkout: a way to pay, and what it is marked as or which coupon it takes. */
export class PaymentMethodModel extends model('PaymentMethodModel', {
  payType: text.required,
  title: text.required,
  subTypeId: id,
}) {
  get id() {
    return this.subTypeId === null ? this.payType : `${this.payType}_${this.subTypeId}`;
  }
}

/** What the host hands over, and gets back. */
export class QuickPayButtonConfig extends model('QuickPayButtonConfig', {
  quickPayConfig: shownListOf(() => PaymentMethodModel),
  businessTemplateType: int,
}) {}
