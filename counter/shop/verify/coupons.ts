/*
 * Describes the shop's own coupons, verifies them singly or in batches, and reads back the records
 * of that. `verify` makes the record and `replyOf` returns its id, with which the app then asks
 * for the details that `recordOf` builds.
 */
import { moment, type Params, serverApis } from '../shop';
import { staff } from '../staff/staff';
import { type Verification, type Voucher, verifications, verify, voucherOf, vouchers } from './vouchers';

/**
 * By the type of the coupon; both users of the table fall back to an empty text for a type that
 * isn't in it.
 */
const LIMITS: Record<number, string> = {
  1: '全场商品可用',
  2: '全场商品可用，最多优惠50元',
  3: '仅可兑换券面商品',
  4: '仅限券面商品',
};

/** The coupon as the server describes it. */
export function couponOf({ id, code, title, type, value, memberId, left }: Voucher) {
  // `group_id` is the id plus 6000, and the batch call subtracts it again: 12 goes out as 6012 and
  // comes back as 12, so both places must change together. The type decides whether `value` or
  // `discount` carries the number; for types other than 1 and 2 both are null.
  return {
    type: 'card',
    id,
    code,
    group_id: 6000 + id,
    name: title,
    preferential_type: type,
    value: type === 1 ? value : null,
    discount: type === 2 ? value : null,
    piece_threshold_limit: type === 4 ? 2 : null,
    give_piece_limit: type === 4 ? 1 : null,
    promotion_desc: LIMITS[type] ?? '',
    term_begin_at: moment(-30),
    term_end_at: moment(60),
    buyer_id: memberId,
    quantity: left,
    max_verify_quantity: 3,
    support_batch_verify: type === 3,
  };
}

function recordOf({ id, code, title, at, clerkId, way, count }: Verification) {
  // The record holds only the code, so the coupon is looked up again, by kind too. If there is
  // none, the fixed values below stand in.
  const coupon = vouchers.rows.find((voucher) => voucher.code === code && voucher.kind === 'coupon');
  return {
    verify_type: way,
    description: coupon ? (LIMITS[coupon.type] ?? '') : '',
    created_at: at,
    verify_code: code,
    title,
    preferential_mode: coupon?.type ?? 1,
    trade_no: `V${id}`,
    value: coupon?.value ?? 1000,
    state: 1,
    threshold_type: 1,
    threshold_amount: 5000,
    admin_account: staff.get(clerkId).name,
    voucher_identity: { coupon_id: coupon?.id ?? 0, coupon_type: 0 },
    verify_num: count,
  };
}

/**
 * The app sends this id back as `record_id` to read the record.
 */
const replyOf = ({ id }: Verification) => ({ activity_type: 1, verify_log_id: id });

export default serverApis({
  'korvex.retail.ump.promocard.get.byverifycode/1.0.0': ({ verify_code }) =>
    couponOf(voucherOf(verify_code, 'coupon')),

  'korvex.retail.ump.promocard.verify/1.0.0': ({ code, verify_mode }) =>
    replyOf(verify(voucherOf(code, 'coupon'), 1, { way: verify_mode === 2 ? 2 : 1 })),

  'korvex.retail.ump.promocard.verify.batchVerify/1.0.0': ({ activity_id, verify_num }) =>
    replyOf(verify(vouchers.get(activity_id - 6000), verify_num)),

  'korvex.retail.ump.promocard.get/1.0.0': ({ record_id }) => recordOf(verifications.get(record_id)),

  'korvex.retail.ump.promocard.get.code/1.0.0': ({ verify_code }: Params) =>
    recordOf(verifications.rows.find(({ code }) => code === verify_code) ?? verifications.get(0)),
});
