/*
 * Turns the sales figures of a shift into the items of the report, in a fixed order: sales,
 * takings, refunds, top-ups, discounts. A part that is null gives no item. Totals are made into
 * text in yuan here, while the lines of the breakdown keep their amounts as numbers. The lists of
 * ways below choose the fields that are read, and their order is the order of the lines.
 */
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import type { DetailItem } from '@/staff_common_plugin/feature/handover/model/detail_item';
import type {
  PromotionDetailModel,
  StaffShiftWorkSalesModel,
} from '@/staff_common_plugin/feature/handover/model/staff_response_model';
import type { DayReportChildItem, DayReportDetailItem } from '../../../common/widget/day_report_item';

const yuan = AmountUtils.toYuanByFen;
/**
 * Keeps a sum that is not known apart from one of zero, which is still shown as an amount.
 */
const yuanOrDash = (fen: number | null) => (fen === null ? '-' : yuan(fen));

/** Ways of payment, as their keys begin: "cashPay", "cashRefund", "cashRecharge". */
const cashToPos = ['cash', 'wx', 'pos'] as const;
const aliAndSymbol = ['ali', 'symbol'] as const;
/**
 * Listed for takings and top-ups only; sales and refunds go without them.
 */
const terminals = [
  'posBankCardDebit',
  'posBankCardCredit',
  'posForeignBankCardDcc',
  'posForeignBankCardEdc',
] as const;
const cards = ['giftCard', 'prePaidCard'] as const;
/**
 * Takes the place of `cards` when the server asks for detail.
 */
const cardParts = [
  'giftCardPrincipal',
  'giftCardGift',
  'prePaidPrincipal',
  'prePaidGift',
  'prePaidCardPrincipal',
] as const;
/**
 * Top-ups use this list whatever `showDetail` says.
 */
const rechargeCards = ['giftCard', 'eCard', 'prePaidCard', 'combine'] as const;
/**
 * Read from sales and takings, not from refunds or top-ups.
 */
const platforms = ['mtCoupon', 'mtOneClick', 'dyCoupon'] as const;

/** What was sold, taken, refunded, topped up and discounted, each with its breakdown. */
export function generateSalesItems(sales: StaffShiftWorkSalesModel): DayReportChildItem[] {
  const { staffShiftWorkPayModel: sold, staffShiftWorkActualPayModel: taken } = sales;
  const { staffShiftWorkRefundModel: refunded, staffShiftRechargeModel: toppedUp } = sales;
  const { staffShiftWorkPromotionModel: promotions, showDetail } = sales;
  // Either the cards or their parts, never both, or the same money would be listed twice.
  const others = [...aliAndSymbol, ...(showDetail ? cardParts : cards), 'eCard', 'combine'] as const;
  // The server counts these only among the sales; they are takings, too.
  const otherCoupons = sold
    ? detailsOf(sold, '', ['otherPlatformCouponPay', 'otherPlatformCouponPayPromotion'])
    : [];
  // Each entry is an item or null, by whether its part was sent. Takings and discounts have no
  // count in their heading, so they leave out `counted`.
  const items = [
    sold && {
      title: '销售金额（元）',
      value: yuanOrDash(sold.amount),
      ...counted(sold),
      itemName: '销售金额明细',
      details: [...detailsOf(sold, 'Pay', [...cashToPos, ...others, ...platforms]), ...otherCoupons],
    },
    taken && {
      title: '实收金额（元）',
      value: yuan(taken.amount),
      itemName: '实收金额明细',
      details: [
        ...detailsOf(taken, 'Pay', [...cashToPos, ...terminals, ...others, ...platforms]),
        ...otherCoupons,
      ],
    },
    refunded && {
      title: '退款金额（元）',
      value: yuan(refunded.amount),
      ...counted(refunded),
      itemName: '退款金额明细',
      details: detailsOf(refunded, 'Refund', [...cashToPos, ...others]),
    },
    toppedUp && {
      title: '储值金额（元）',
      value: yuanOrDash(toppedUp.amount),
      ...counted(toppedUp),
      itemName: '储值金额明细',
      details: detailsOf(toppedUp, 'Recharge', [
        ...cashToPos,
        ...terminals,
        ...aliAndSymbol,
        ...rechargeCards,
      ]),
    },
    promotions && {
      title: '优惠金额（元）',
      value: yuanOrDash(promotions.promotionPrice),
      itemName: '优惠金额明细',
      details: promotions.promotionDetailModel?.map(promotionOf),
    },
  ];
  // Drops null alone, so a part without figures has to be null, not undefined.
  return items.filter((item) => item !== null);
}

/**
 * Spread into an item to show its count; one that the server leaves null shows as 0.
 */
const counted = ({ count }: { count: number | null }) => ({ count: count ?? 0, showCount: true });

/** A line for each of these ways that the server tells, also where it comes to nothing. */
const detailsOf = <Way extends string, Kind extends string>(
  model: { readonly [Key in `${Way}${Kind}`]: DetailItem | null },
  kind: Kind,
  ways: readonly Way[],
): DayReportDetailItem[] =>
  ways.flatMap((way) => {
    // The key is put together from both: 'cash' with 'Refund' reads `cashRefund`. The type of
    // `model` demands such a key for each way, so the compiler refuses a way that the model lacks.
    const item = model[`${way}${kind}`];
    return item ? [detailOf(item)] : [];
  });

/**
 * Missing amounts and counts become 0, so the line stays. Without `details` the `payDetails` stay
 * undefined, which differs from an empty list.
 */
const detailOf = ({ iconUrl, desc, amount, count, details }: DetailItem): DayReportDetailItem => ({
  iconUrl: iconUrl ?? '',
  name: desc ?? '',
  amount: amount ?? 0,
  count: count ?? 0,
  payDetails: details?.map((kind) => ({ name: kind.desc ?? '', amount: kind.amount ?? 0 })),
});

/**
 * Brings a discount into the same shape as a payment line; it has no further breakdown.
 */
const promotionOf = (promotion: PromotionDetailModel): DayReportDetailItem => ({
  iconUrl: '',
  name: promotion.promotionTypeDesc ?? '',
  amount: promotion.promotionAmount ?? 0,
  count: promotion.promotionCount ?? 0,
});
