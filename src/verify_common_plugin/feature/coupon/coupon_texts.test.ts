/*
 * Checks the wording for coupons and for the records of verified ones, on models parsed from JSON.
 * Amounts are in fen and discounts in tenths of a 折.
 */
import { expect, it } from 'vitest';
import { VerifyCouponDetail } from '../scan_verify/model/verify_coupon_detail';
import { VerifyCouponsDetail } from '../scan_verify/model/verify_coupons_detail';
import { couponTerm, couponValue, recordThreshold, recordValue, shortRecordValue } from './coupon_texts';

// A discount of 85 reads 8.5折, and type 5, which has no wording, gives no text.
it.each([
  [{ preferential_type: 1, value: 1050 }, '¥ 10.50'],
  [{ preferential_type: 2, discount: 85 }, '8.5折'],
  [{ preferential_type: 3 }, '兑换指定商品'],
  [{ preferential_type: 4, piece_threshold_limit: 2, give_piece_limit: 1 }, '买2赠1'],
  [{ preferential_type: 5 }, ''],
])('writes what the coupon %j is worth', (json, text) => {
  expect(couponValue(VerifyCouponDetail.fromJson(json))).toBe(text);
});

// The times are built from local date parts, so the expected text holds in whichever time zone the
// test runs.
it('writes the term of a coupon in local time', () => {
  const term_begin_at = new Date(2024, 0, 1).getTime();
  const term_end_at = new Date(2024, 0, 31, 23, 59, 59).getTime();
  expect(couponTerm(VerifyCouponDetail.fromJson({ term_begin_at, term_end_at }))).toBe(
    '2024-01-01 00:00:00 - 2024-01-31 23:59:59',
  );
});

// The long form has two decimals for money and the short one drops a trailing zero: ¥10.00 against
// ¥10.0. An exchange has only a long text.
it.each([
  [{ preferential_mode: 1, value: 1000 }, '¥10.00', '¥10.0'],
  [{ preferential_mode: 1, value: 1234 }, '¥12.34', '¥12.34'],
  [{ preferential_mode: 2, value: 75 }, '7.5折', '7.5折'],
  [{ preferential_mode: 2, value: 80 }, '8.0折', '8.0折'],
  [{ preferential_mode: 3, value: 0 }, '兑换指定商品', ''],
  [{ preferential_mode: 9, value: 100 }, '', ''],
])('writes what the verified coupon %j was worth', (json, long, short) => {
  const record = VerifyCouponsDetail.fromJson(json);
  expect([recordValue(record), shortRecordValue(record)]).toEqual([long, short]);
});

// The third row is a threshold by pieces that has only an amount: the amount must not step in for
// the missing count.
it.each([
  [{ threshold_type: 2, threshold_piece: 3 }, '使用门槛：满3件指定商品'],
  [{ threshold_type: 1, threshold_amount: 10000 }, '使用门槛：100.0'],
  [{ threshold_type: 2, threshold_amount: 10000 }, ''],
  [{}, ''],
])('writes the threshold of %j', (json, text) => {
  expect(recordThreshold(VerifyCouponsDetail.fromJson(json))).toBe(text);
});
