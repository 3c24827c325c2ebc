/*
 * Checks the texts for a coupon that is about to be verified and for the record of one that has
 * been. The rows are server JSON that goes through `fromJson`, so the reading of the keys is
 * covered along with the wording.
 */
import { expect, it } from 'vitest';
import { ThirdPartyVerifyDetailModel } from '../scan_verify/model/third_party_verify_detail_model';
import { Data } from '../scan_verify/model/verify_third_coupon_model';
import { countText, priceText } from './record_texts';
import { amountText, mainAmount, mostOf, noticeText } from './third_coupon_texts';

/**
 * The row's own keys are spread last and win over these defaults. Amounts are in fen: 1250 reads
 * "¥12.50".
 */
const coupon = (json: object) =>
  Data.fromJson({
    title: '券',
    platform: 1,
    coupon_type: 1,
    count: 5,
    coupon_pay_amount: 1,
    coupon_amount: 1250,
    ...json,
  });

// The first row caps the use at 3 of 5, which leaves 2. The last has no cap, so all 5 go, and its
// type counts in "次".
it.each([
  [{ max_verify_num: 3 }, 3, '共 5 张，本次消耗 3 张，剩余 2 张', '¥12.50', '原价 ¥12.50'],
  [{ count: 0 }, 0, '共 0 张，本次消耗 0 张，剩余 0 张', '¥12.50', '原价 ¥12.50'],
  [
    { coupon_type: 3, time_card_total_amount: 10000 },
    5,
    '共 5 次，本次消耗 5 次，剩余 0 次',
    '¥100',
    '原价 ¥100，折合单次 ¥12.50',
  ],
])('describes the coupon %j', (json, most, notice, main, amount) => {
  const read = coupon(json);
  expect([mostOf(read), noticeText(read, most), mainAmount(read), amountText(read)]).toEqual([
    most,
    notice,
    main,
    amount,
  ]);
});

// The fourth row has an original price of 1 that must not show up, because a single-use price
// takes its place.
it.each([
  [{ verify_count: 2, remain_count: 3, total_count: 5 }, '本次核销2张（剩余3张） / 共5张', null],
  [{ total_count: 5, original_price: 1990 }, '共5张', '原价 ¥19.90'],
  [{ remain_count: 3 }, '', null],
  [
    {
      coupon_type: 3,
      verify_count: 1,
      original_price: 1,
      single_use_price: 1250,
      time_card_total_amount: 10000,
    },
    '本次核销1次',
    '¥100.00 (折合单次 ¥12.50)',
  ],
  [{ platform: 6, status: 3, coupon_type: 9, total_count: 1 }, '共1张', null],
])('describes the record %j', (json, count, price) => {
  const record = ThirdPartyVerifyDetailModel.fromJson(json);
  expect([countText(record), priceText(record)]).toEqual([count, price]);
});
