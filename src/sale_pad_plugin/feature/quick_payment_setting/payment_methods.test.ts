/*
 * Checks which payment methods are offered, and which stay in an earlier choice, as the shop's
 * switches change. Most cases start from a shop that takes everything and override single
 * switches. The last test covers the width of the place that fills up a row of cards.
 */
import { expect, it } from 'vitest';
import { MarkPayModel } from './model/mark_pay_model';
import { PayToolSwitchDataModel } from './model/payment_way';
import { PlatformCouponItem } from './model/platform_coupon_pay_model';
import { PaymentMethodModel } from './model/quick_pay_button_config';
import { couponMethods, leftOf, markedMethods, standardMethods } from './payment_methods';
import { receiptSpan } from './receipt_span';

const ALL_ON = {
  weixin_pay: 1,
  ali_pay: 1,
  cash_pay: 1,
  prepaid_card_pay: 1,
  mark_pay: 1,
  coupon_pay: 1,
  coupon_type_details: [{ code: 1 }],
};
const switched = (changes: object) => PayToolSwitchDataModel.fromJson({ ...ALL_ON, ...changes });
const marks = [new MarkPayModel({ symbolTypeId: 12, symbolTypeName: '标记付款-员工餐' })];
/**
 * Holds an outdated online title, a mark that still exists (12) and one that doesn't (13), so that
 * renaming and dropping both show in the results.
 */
const chosen = [
  ['third_pay', '旧名'],
  ['cash_pay', '现金'],
  ['mark_pay', '餐补', 12],
  ['mark_pay', '已删除', 13],
  ['value_card_pay', '余额收款'],
  ['coupon_pay', '下午茶', 8001],
].map(([payType, title, subTypeId = null]) => PaymentMethodModel.fromJson({ payType, title, subTypeId }));
const titles = (methods: readonly PaymentMethodModel[]) => methods.map(({ title }) => title).join(' ');

// Each case gives its name, the changed switches, what is left of the choice and what is offered.
// A null switch keeps cash in the choice, because only 0 removes it, but doesn't offer it, because
// that takes a 1.
it.each<[string, object, string, string]>([
  [
    'all is on',
    {},
    '微信/支付宝 现金 员工餐 余额收款 下午茶',
    '微信/支付宝 现金 余额收款 实体卡 员工餐 卡券支付 早餐',
  ],
  [
    'only one online payment is on',
    { ali_pay: 0 },
    '微信 现金 员工餐 余额收款 下午茶',
    '微信 现金 余额收款 实体卡 员工餐 卡券支付 早餐',
  ],
  [
    'nothing is said',
    { weixin_pay: null, ali_pay: null, cash_pay: null, prepaid_card_pay: null, mark_pay: null },
    '现金 员工餐 余额收款 下午茶',
    '员工餐 卡券支付 早餐',
  ],
  [
    'cash, cards and marks are off',
    { cash_pay: 0, prepaid_card_pay: 0, mark_pay: 0 },
    '微信/支付宝 下午茶',
    '微信/支付宝 卡券支付 早餐',
  ],
  [
    'no kind of coupon is taken',
    { coupon_type_details: [] },
    '微信/支付宝 现金 员工餐 余额收款',
    '微信/支付宝 现金 余额收款 实体卡 员工餐',
  ],
])('leaves of a choice, and offers, what the shop takes when %s', (_, changes, left, offered) => {
  const switches = switched(changes);
  // Not the coupon that was chosen: 8001 still stays in the choice, since coupons are not checked
  // by id.
  const coupons = [new PlatformCouponItem({ id: 8002, title: '早餐' })];
  expect(titles(leftOf(chosen, switches, marks))).toBe(left);
  expect(
    titles([
      ...standardMethods(switches),
      ...markedMethods(switches, marks),
      ...couponMethods(switches, coupons),
    ]),
  ).toBe(offered);
});

it('takes nothing out of a choice as long as the shop has said nothing', () => {
  expect(leftOf(chosen, null, null)).toEqual(chosen);
});

// Without its id the new mark has the id 'mark_pay', the same as the chosen one, and would pass
// its name '样品试用' on to it.
it('renames nothing after a mark without an id', () => {
  const nameless = marks.concat(new MarkPayModel({ symbolTypeName: '样品试用' }));
  const tapped = PaymentMethodModel.fromJson({ payType: 'mark_pay', title: '员工餐' });
  expect(titles(leftOf([tapped], null, nameless))).toBe('员工餐');
});

// Three places make a row: 4 cards leave 1 in the last row and so 2 places, while 0 or 3 cards
// leave a whole row of 3.
it.each([
  [0, 3],
  [1, 2],
  [2, 1],
  [3, 3],
  [4, 2],
  [5, 1],
])('fills the row behind %i cards with one of %i places', (methods, places) =>
  expect(receiptSpan(methods)).toBe(places),
);
