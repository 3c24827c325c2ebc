/*
 * Describes one work shift: who worked, and what was sold, refunded, topped up and counted in
 * cash. StaffResponseModel is the root; its receiptDetail leads through the sales model to the
 * figures for each way of payment. The helper ways saves writing these out: ways('cashPay',
 * 'wxPay') gives an object with those two keys, each holding a DetailItem or null. Its cast is
 * needed because Object.fromEntries forgets the exact key names. Keys are not converted to snake
 * case here, so a property's name is also its key in the reply, and renaming one would break the
 * reading.
 */
import { bool, int, listOf, type ModelType, model, modelOf, type Rule, text } from '@/toolkit/model';
import { DetailItem } from './detail_item';

/** A payment way under each of these keys. */
const ways = <Key extends string>(...keys: Key[]) =>
  Object.fromEntries(keys.map((key) => [key, modelOf(() => DetailItem)])) as Record<
    Key,
    Rule<DetailItem | null>
  >;

/** Money taken, by way of payment. */
export class StaffWorkPayModel extends model('StaffWorkPayModel', {
  amount: int,
  count: int,
  ...ways(
    'cashPay',
    'wxPay',
    'posPay',
    'posBankCardDebitPay',
    'posBankCardCreditPay',
    'posForeignBankCardDccPay',
    'posForeignBankCardEdcPay',
    'aliPay',
    'symbolPay',
    'giftCardPay',
    'eCardPay',
    'prePaidCardPay',
    'combinePay',
    'mtCouponPay',
    'mtOneClickPay',
    'mtCouponPayPromotion',
    'dyCouponPay',
    'dyCouponPayPromotion',
    'otherPlatformCouponPay',
    'otherPlatformCouponPayPromotion',
    'giftCardPrincipalPay',
    'giftCardGiftPay',
    'prePaidPrincipalPay',
    'prePaidGiftPay',
    'prePaidCardPrincipalPay',
  ),
}) {}

/**
 * Money given back, by way of payment. It is coarser than the payments: refunds through posRefund
 * are not divided by kind of card, and there are no keys for platform coupons. Code that pairs a
 * payment with its refund cannot expect a partner for every key.
 */
export class StaffShiftWorkRefundModel extends model('StaffShiftWorkRefundModel', {
  amount: int,
  count: int,
  ...ways(
    'cashRefund',
    'wxRefund',
    'posRefund',
    'aliRefund',
    'symbolRefund',
    'giftCardRefund',
    'eCardRefund',
    'prePaidCardRefund',
    'combineRefund',
    'giftCardPrincipalRefund',
    'giftCardGiftRefund',
    'prePaidPrincipalRefund',
    'prePaidGiftRefund',
    'prePaidCardPrincipalRefund',
  ),
}) {}

/** Stored-value top-ups. */
export class StaffShiftRechargeModel extends model('StaffShiftRechargeModel', {
  amount: int,
  count: int,
  ...ways(
    'cashRecharge',
    'wxRecharge',
    'posRecharge',
    'posBankCardDebitRecharge',
    'posBankCardCreditRecharge',
    'posForeignBankCardDccRecharge',
    'posForeignBankCardEdcRecharge',
    'aliRecharge',
    'symbolRecharge',
    'giftCardRecharge',
    'eCardRecharge',
    'prePaidCardRecharge',
    'combineRecharge',
  ),
}) {}

/**
 * One kind of promotion, with its text ready for display.
 */
export class PromotionDetailModel extends model('PromotionDetailModel', {
  promotionAmount: int,
  promotionCount: int,
  promotionTypeDesc: text,
}) {}

/**
 * promotionDetailModel is a list in spite of its singular name. The price and the count for all
 * promotions together are sent beside it and not added up here.
 */
export class StaffShiftWorkPromotionModel extends model('StaffShiftWorkPromotionModel', {
  promotionPrice: int,
  promotionTotalCount: int,
  promotionDetailModel: listOf(() => PromotionDetailModel),
}) {}

/**
 * The paid and the actually paid amounts share one model, so a new way of payment has to be added
 * only once for both. Each of the five parts may be null. The keys for principal and bonus that
 * showDetail concerns exist in payments and refunds, but top-ups have none.
 */
export class StaffShiftWorkSalesModel extends model('StaffShiftWorkSalesModel', {
  staffShiftWorkPayModel: modelOf(() => StaffWorkPayModel),
  staffShiftWorkActualPayModel: modelOf(() => StaffWorkPayModel),
  staffShiftWorkRefundModel: modelOf(() => StaffShiftWorkRefundModel),
  staffShiftRechargeModel: modelOf(() => StaffShiftRechargeModel),
  staffShiftWorkPromotionModel: modelOf(() => StaffShiftWorkPromotionModel),
  /** Gift cards and stored value are shown as principal and bonus. */
  showDetail: bool.required,
}) {}

/**
 * A cash figure has no icon, description or details, so it does not use DetailItem.
 */
export class CashItemModel extends model('CashItemModel', { amount: int, count: int }) {}

/**
 * All three figures are required, so code that shows the cash need not check them for null.
 */
export class StaffShiftWorkCashModel extends model('StaffShiftWorkCashModel', {
  totalCash: modelOf(() => CashItemModel).required,
  realCash: modelOf(() => CashItemModel).required,
  refundCash: modelOf(() => CashItemModel).required,
}) {}

/**
 * The ratio arrives ready made as an integer. Nothing is divided here, so a shift without orders
 * needs no special case.
 */
export class StaffShiftWorkMemberModel extends model('StaffShiftWorkMemberModel', {
  memberOrderCount: int,
  newMemberNum: int,
  memberOrderCountRatio: int,
}) {}

/** Coupons of other platforms: the total, or one channel of it. */
export class StaffShiftWorkCouponModel extends model('StaffShiftWorkCouponModel', {
  channelName: text,
  couponVerifyCount: int,
  couponAmount: int,
  couponPayAmount: int,
  couponPromotionAmount: int,
  discountPercent: int,
  platformCouponVerifyDetailList: listOf(
    (): ModelType<StaffShiftWorkCouponModel> => StaffShiftWorkCouponModel,
  ),
}) {}

/**
 * Sales and cash are required, while members and platform coupons may be null and must be checked
 * before use. totalSalePrice is a number here but a text in StaffWorkDetailDTOModel; using + on
 * the two would join them as text, so convert first.
 */
export class ReceiptDetailMoedl extends model('ReceiptDetailMoedl', {
  shiftWorkTotalPrice: int,
  totalSalePrice: int,
  orderCount: int,
  staffShiftWorkSalesModel: modelOf(() => StaffShiftWorkSalesModel).required,
  staffShiftWorkCashModel: modelOf(() => StaffShiftWorkCashModel).required,
  staffShiftWorkMemberModel: modelOf(() => StaffShiftWorkMemberModel),
  staffShiftPlatformCouponModel: modelOf(() => StaffShiftWorkCouponModel),
}) {}

/** Who worked, and when. */
export class StaffWorkDetailDTOModel extends model('StaffWorkDetailDTOModel', {
  staffRole: text,
  shiftWorkTime: int,
  startWorkTime: int,
  firstOrderTime: int,
  lastOrderTime: int,
  shopName: text,
  version: int,
  currentTime: int,
  totalSalePrice: text,
  /** Milliseconds, as text. */
  workDurationTime: text,
  staffTel: text,
  staffName: text,
  staffHeadPhotoUrl: text,
  /** An integer of up to 19 digits, as text. */
  shiftWorkDetailId: text,
  staffId: text,
  status: int,
  count: int,
}) {}

/** One work shift. Amounts are in fen, times in milliseconds, percentages in hundredths. */
export class StaffResponseModel extends model('StaffResponseModel', {
  staffWorkDetailDTO: modelOf(() => StaffWorkDetailDTOModel).required,
  receiptDetail: modelOf(() => ReceiptDetailMoedl).required,
}) {}
