/*
 * Handles coupons from other platforms: vouchers with codes of their own, and activities that have
 * none and are picked from a list. Verifying takes single codes off the voucher and notes them on
 * the record, and reverting moves them back. The codes on the record are thus the ones that can
 * still be given back. Both kinds are described with much the same fields, and `platform` tells
 * them apart.
 */
import { members } from '../member/members';
import { maskedPhone } from '../order/order_facts';
import { currentStore } from '../organisation/stores';
import { moment, type Params, pageOf, records, refuse, serverApis, timeText } from '../shop';
import { staff } from '../staff/staff';
import { platformPrice } from './platform_coupons';
import { type Voucher, verifications, verify, voucherOf, vouchers } from './vouchers';

const MEITUAN = 1;
/**
 * Marks the activities without codes; a query with it looks for an activity id, any other for the
 * code of a voucher.
 */
const OTHERS = 5;

/** A coupon that was bought on another platform. */
export function thirdCouponOf(voucher: Voucher) {
  const { code, title, type, left, codes = [], memberId } = voucher;
  // For a voucher of this kind worth 5000 fen, `faceValue` is 5000 and `amount`, what the customer
  // paid, is 4000.
  const { amount, faceValue } = platformPrice(voucher);
  return {
    title,
    platform: MEITUAN,
    third_activity_id: `MT${code}`,
    coupon_type: type,
    coupon_code: code,
    count: left,
    max_verify_num: 2,
    coupon_end_time: timeText(moment(30)),
    coupon_pay_amount: amount,
    coupon_amount: faceValue,
    verify_token: `token-${code}`,
    third_order_id: `MTO${code}`,
    masked_mobile: maskedPhone(members.find(memberId)?.phone ?? ''),
    third_sub_coupon_info: codes.map((single) => ({
      third_coupon_id: `MTC${single}`,
      encrypted_code: `enc-${single}`,
      coupon_code: single,
      coupon_buy_price: amount,
      coupon_price: faceValue,
    })),
    one_click_pay_coupon: false,
    user_id: null,
  };
}

interface Activity {
  id: number;
  title: string;
  type: number;
  /** How many coupons one order may take. */
  limit: number;
  /**
   * Null means that the activity can be used; the list derives `valid` from it.
   */
  invalidReason: string | null;
}

/**
 * Ids follow from the positions in both lists: the third offer of the second channel is 8001 + 1 *
 * 5 + 2 = 8008. A new offer shifts the ids of the later channels, while a channel added at the end
 * shifts none.
 */
const OFFERS = ['早餐套餐', '下午茶', '水果拼盘', '10元代金券', '家庭装抽纸'];
const CHANNELS = ['银行积分', '邻里团', '地铁出行', '影院联名', '健身房', '航空里程', '物业会员'];

/** What the shop offers on platforms whose coupons have no code. */
const activities = records<Activity>('third_activities', () =>
  CHANNELS.flatMap((channel, row) =>
    OFFERS.map((offer, at) => ({
      id: 8001 + row * OFFERS.length + at,
      title: `${channel}${offer}`,
      type: offer.includes('代金券') ? 2 : 1,
      limit: 2,
      invalidReason: row === 0 && at === 2 ? '活动今日不可用' : null,
    })),
  ),
);

/**
 * The two numberings are crossed: an activity of type 2, a 代金券, is a coupon of type 1, and the
 * others are of type 2.
 */
const activityCoupon = ({ id, title, type, limit }: Activity) => ({
  title,
  platform: OTHERS,
  coupon_type: type === 2 ? 1 : 2,
  coupon_code: `${id}_${title}`,
  count: limit,
  coupon_pay_amount: 990,
  coupon_amount: 1500,
  third_sub_coupon_info: null,
});

export default serverApis({
  'korvex.retail.third.list.activity/1.0.0': (params) => {
    const { items } = pageOf(activities.rows, params, ({ id, title, type, limit, invalidReason }) => ({
      id,
      title,
      activity_type: type,
      one_order_use_limit: limit,
      valid: invalidReason === null,
      invalid_reason: invalidReason,
    }));
    // Just the items; the paginator of the page is not passed on.
    return { items };
  },

  'korvex.retail.third.coupon.query.info/1.0.0': ({ coupon_code, platform }) =>
    platform === OTHERS
      ? activityCoupon(activities.get(coupon_code))
      : thirdCouponOf(voucherOf(coupon_code, 'third')),

  'korvex.retail.thirdcoupon.verify.unified/1.0.0': ({ coupon_code, count, coupon_list }) => {
    const coupon = voucherOf(coupon_code, 'third');
    const codes: string[] = (coupon_list ?? []).map((one: Params) => one.coupon_code);
    // The count has to match the listed codes, and each code must still be on the coupon, so one
    // that was taken off by an earlier verification is refused.
    if (codes.length !== count || codes.some((code) => !coupon.codes?.includes(code)))
      refuse(1303, '券码与核销张数不符，请重新扫码');
    coupon.codes = coupon.codes?.filter((code) => !codes.includes(code));
    // The codes go into the record because a revert accepts only codes that it finds there.
    verify(coupon, count, { codes });
    return true;
  },

  'korvex.retail.thirdcoupon.get.verifydetail/1.0.0': ({ record_id }) => {
    // What is left here can still be reverted; a record without codes is reported below as fully
    // reverted.
    const { at, title, clerkId, count, code, codes = [] } = verifications.get(record_id);
    // May find nothing, and then the count of the record and fixed values are used.
    const coupon = vouchers.rows.find((voucher) => voucher.code === code);
    return {
      record_id,
      verify_time: at,
      platform: MEITUAN,
      coupon_name: title,
      verify_operator_name: staff.get(clerkId).name,
      verify_count: count,
      coupon_type: coupon?.type ?? 2,
      verify_shop_name: currentStore().name,
      total_count: coupon?.total ?? count,
      remain_count: coupon?.left ?? 0,
      expire_time: timeText(moment(30)),
      original_price: coupon?.value ?? 6800,
      can_revert_coupon_codes: codes,
      status: codes.length > 0 ? 2 : 9,
      unable_revert_reason: codes.length > 0 ? null : '该记录已全部撤销',
      verify_scene: 1,
    };
  },

  'korvex.retail.third.coupon.operate.revert/1.0.0': ({ coupon_codes, record_id }) => {
    const record = verifications.get(record_id);
    const isKnown = (code: string) => record.codes?.includes(code);
    // The empty list needs its own test because `every` is true for it. One unknown code refuses
    // the whole request, so nothing is reverted in part.
    if (!coupon_codes.length || !coupon_codes.every(isKnown)) refuse(1304, '券码不可撤销');
    // Taking the codes off the record keeps them from being reverted twice. It also lowers what
    // `couponsIn` counts, as that goes by the codes left.
    record.codes = record.codes?.filter((code) => !coupon_codes.includes(code));
    const coupon = vouchers.rows.find(({ code }) => code === record.code);
    if (coupon) {
      // `left` and `codes` go up together: after two codes come back, the coupon has two more uses
      // and lists both codes again.
      coupon.left += coupon_codes.length;
      coupon.codes = [...(coupon.codes ?? []), ...coupon_codes];
    }
    return { revert_status: true, rollback_success_count: coupon_codes.length, rollback_fail_count: 0 };
  },
});
