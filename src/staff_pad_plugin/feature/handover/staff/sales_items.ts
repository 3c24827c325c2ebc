import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import type { DetailItem } from '@/staff_common_plugin/feature/handover/model/detail_item';
import type {
  StaffShiftWorkSalesModel,
  StaffWorkPayModel,
} from '@/staff_common_plugin/feature/handover/model/staff_response_model';
import type { DayReportChildItem, DayReportDetailItem } from '../../../common/widget/day_report_item';

const yuan = AmountUtils.toIntervalAmountPrice;
const yuanOrDash = (fen: number | null) => (fen === null ? '-' : yuan(fen));

/** Ways of payment, as their keys begin: "cashPay", "cashRefund", "cashRecharge". */
const terminals = [
  'posBankCardDebit',
  'posBankCardCredit',
  'posForeignBankCardDcc',
  'posForeignBankCardEdc',
] as const;
const cards = ['giftCard', 'prePaidCard'] as const;
const cardParts = [
  'giftCardPrincipal',
  'giftCardGift',
  'prePaidPrincipal',
  'prePaidGift',
  'prePaidCardPrincipal',
] as const;
const platforms = ['mtCoupon', 'mtOneClick', 'dyCoupon'] as const;

/** What was sold, taken, refunded, topped up and discounted, each with its breakdown. */
export function generateSalesItems(sales: StaffShiftWorkSalesModel): DayReportChildItem[] {
  const items = [
    soldItem(sales),
    takenItem(sales),
    refundItem(sales),
    rechargeItem(sales),
    promotionItem(sales),
  ];
  return items.filter((item) => item !== null);
}

function soldItem({ staffShiftWorkPayModel: sold, showDetail }: StaffShiftWorkSalesModel) {
  const split = showDetail ? cardParts : cards;
  return (
    sold && {
      title: '销售金额（元）',
      value: yuanOrDash(sold.amount),
      count: sold.count ?? 0,
      showCount: true,
      itemName: '销售金额明细',
      details: [
        ...detailsOf(sold, 'Pay', [
          'cash',
          'wx',
          'pos',
          'ali',
          'symbol',
          ...split,
          'eCard',
          'combine',
          ...platforms,
        ]),
        ...otherCoupons(sold),
      ],
    }
  );
}

function takenItem(sales: StaffShiftWorkSalesModel) {
  const { staffShiftWorkActualPayModel: taken, staffShiftWorkPayModel: sold, showDetail } = sales;
  const split = showDetail ? cardParts : cards;
  return (
    taken && {
      title: '实收金额（元）',
      value: yuan(taken.amount),
      itemName: '实收金额明细',
      details: [
        ...detailsOf(taken, 'Pay', ['cash', 'wx', 'pos', ...terminals, 'ali', 'symbol']),
        ...detailsOf(taken, 'Pay', [...split, 'eCard', 'combine', ...platforms]),
        // The server counts these only among the sales.
        ...(sold ? otherCoupons(sold) : []),
      ],
    }
  );
}

function refundItem({ staffShiftWorkRefundModel: refunded, showDetail }: StaffShiftWorkSalesModel) {
  const split = showDetail ? cardParts : cards;
  return (
    refunded && {
      title: '退款金额（元）',
      value: yuan(refunded.amount),
      count: refunded.count ?? 0,
      showCount: true,
      itemName: '退款金额明细',
      details: detailsOf(refunded, 'Refund', [
        'cash',
        'wx',
        'pos',
        'ali',
        'symbol',
        ...split,
        'eCard',
        'combine',
      ]),
    }
  );
}

function rechargeItem({ staffShiftRechargeModel: toppedUp }: StaffShiftWorkSalesModel) {
  return (
    toppedUp && {
      title: '储值金额（元）',
      value: yuanOrDash(toppedUp.amount),
      count: toppedUp.count ?? 0,
      showCount: true,
      itemName: '储值金额明细',
      details: [
        ...detailsOf(toppedUp, 'Recharge', ['cash', 'wx', 'pos', ...terminals, 'ali', 'symbol']),
        ...detailsOf(toppedUp, 'Recharge', ['giftCard', 'eCard', 'prePaidCard', 'combine']),
      ],
    }
  );
}

function promotionItem({ staffShiftWorkPromotionModel: promotions }: StaffShiftWorkSalesModel) {
  return (
    promotions && {
      title: '优惠金额（元）',
      value: yuanOrDash(promotions.promotionPrice),
      itemName: '优惠金额明细',
      details: promotions.promotionDetailModel?.map((promotion) => ({
        iconUrl: '',
        name: promotion.promotionTypeDesc ?? '',
        amount: promotion.promotionAmount ?? 0,
        count: promotion.promotionCount ?? 0,
      })),
    }
  );
}

const otherCoupons = (sold: StaffWorkPayModel) => [
  ...detailsOf(sold, 'Pay', ['otherPlatformCoupon']),
  ...detailsOf(sold, 'PayPromotion', ['otherPlatformCoupon']),
];

/** A line for each of these ways that the server tells, also where it comes to nothing. */
const detailsOf = <Way extends string, Kind extends string>(
  model: { readonly [Key in `${Way}${Kind}`]: DetailItem | null },
  kind: Kind,
  ways: readonly Way[],
): DayReportDetailItem[] =>
  ways.flatMap((way) => {
    const item = model[`${way}${kind}`];
    return item ? [detailOf(item)] : [];
  });

const detailOf = ({ iconUrl, desc, amount, count, details }: DetailItem): DayReportDetailItem => ({
  iconUrl: iconUrl ?? '',
  name: desc ?? '',
  amount: amount ?? 0,
  count: count ?? 0,
  payDetails: details?.map((kind) => ({ name: kind.desc ?? '', amount: kind.amount ?? 0 })),
});
