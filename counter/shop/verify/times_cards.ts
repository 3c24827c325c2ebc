/*
 * Serves prepaid cards: timesCardOf gives a voucher the card shape, one call consumes uses, the
 * other reads back a verification record. Both rest on the shared rows in vouchers, where verify
 * lowers the count and writes the record.
 */
import { currentStore, stores } from '../organisation/stores';
import { moment, refuse, serverApis, timeText } from '../shop';
import { staff } from '../staff/staff';
import { type Voucher, verifications, verify, voucherOf, vouchers } from './vouchers';

/**
 * The position matters: ids count up from 7701 and 7801, and only the first service has no
 * sku_spec.
 */
const SERVICES = ['剪发', '头皮护理'];

/** A prepaid card, whose uses go for any of its services. */
export const timesCardOf = ({ code, title, value, left, total, memberId }: Voucher) => ({
  card_no: `K${code}`,
  verify_code: code,
  buyer_id: memberId,
  card_name: title,
  card_type: 0,
  code_type: 'times_card',
  is_multi_service: true,
  total_count: total,
  remaining_count: left,
  expire_time: timeText(moment(180)),
  sales_price: value,
  services: SERVICES.map((name, index) => ({
    goods_id: 7701 + index,
    sku_id: 7801 + index,
    goods_name: name,
    sku_spec: index === 0 ? null : '30分钟',
    remaining_count: left,
    single_use_price: Math.round(value / total),
    original_price: 8800,
  })),
});

export default serverApis({
  'korvex.retail.card.create.consume/1.0.0': ({ card_code, service_goods_list, sub_lpn_id }) => {
    const card = voucherOf(card_code, 'times_card');
    const [{ goods_name, verify_count, left_times }] = service_goods_list;
    // The app sends what it expects to remain: with 5 left and 2 used, that is 3. This must run
    // before verify, which lowers card.left itself.
    if (left_times !== card.left - verify_count) refuse(1305, '卡内剩余次数已变化，请重新扫码');
    verify(card, verify_count, { service: goods_name, storeId: sub_lpn_id ?? currentStore().id });
    return true;
  },

  'korvex.retail.verificationrecords.get.aggregate/1.0.0': ({ record_id }) => {
    const { id, at, title, clerkId, storeId, count, left, code, service } = verifications.get(record_id);
    // The first times_card record carries the code 2600920001, which no row in LINES has, so the
    // fallbacks below repeat that card's 30000 and 5.
    const card = vouchers.rows.find((voucher) => voucher.code === code);
    return {
      verify_time: at,
      verify_operator_name: staff.get(clerkId).name,
      verify_scene: 1,
      verify_shop_name: stores.get(storeId).name,
      card_item_verify_record: {
        order_no: `V${id}`,
        original_price: card?.value ?? 30000,
        remaining_count: left,
        total_count: card?.total ?? 5,
        expire_time: timeText(moment(180)),
        card_type: 0,
        single_use_price: 6000,
        coupon_name: title,
        record_id: id,
        verify_service_name: service,
        verify_count: count,
        status: 2,
      },
    };
  },
});
