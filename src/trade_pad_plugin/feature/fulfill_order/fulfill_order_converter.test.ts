/*
 * Checks how fulfillItemOf turns the host's JSON into a row: goods and payment texts, courier or
 * parcel deliveries, and the delivery way. Each case goes through KQTradeListDataModel.fromJson
 * first, so the parsing of the snake_case fields is covered too.
 */
import { expect, it, vi } from 'vitest';
import { KQTradeListDataModel } from '@/trade_common_plugin/feature/order/model/list/kq_trade_list_data_model';
import { fulfillItemOf } from './fulfill_order_converter';

const itemOf = (json: object, showsWay = true) =>
  fulfillItemOf(KQTradeListDataModel.fromJson(json), showsWay);

const LOCAL = { fulfill_no: 'F1', dist_type: 2, delivery_timeout: 2 };

it('says how much, for how many pieces, and what was paid', () => {
  const item = itemOf({
    item_info: [
      { title: '米', num: 2000, unit: '500g', unit_price: 1230 },
      { title: '苹果', num: 1500, unit: '千克', pricing_strategy: 10, unit_price: 100 },
      { title: '杯子', num: 1000, unit: '', goods_info: '{"points_price":200}' },
    ],
    fulfill_order: { ...LOCAL, multi_warehouse: true, fulfill_total_payment: 1230 },
  });
  // Quantities arrive in thousandths and money in hundredths: 2000 reads 2, and 1230 reads ￥12.30.
  // The empty unit must leave no space behind the 1, and points take the place of the price.
  expect(item.goods?.map(({ numDesc, priceDesc }) => [numDesc, priceDesc])).toEqual([
    ['2 × 500g', '￥12.30'],
    ['1.50 千克', '￥1.00'],
    ['1', '200 积分'],
  ]);
  expect(item.payments.map(({ text }) => text)).toEqual(['共4件商品,商品总计', '￥', '12', '.30']);
});

const op = (code: string, disabled?: boolean) => ({ code, text: code, disabled });

it('shows the couriers of packs that have one, and only the one to come while he is called by itself', () => {
  // The clock stands 65 seconds after create_time, hence 1分5秒 below.
  vi.useFakeTimers({ now: new Date('2026-05-06T14:31:05') });
  const packs = [
    { pack_id: 'own', send_type: 22 },
    {
      pack_id: 'his',
      send_type: 21,
      takeout_express_detail: { status_code: 1, status_info: '正在呼叫', create_time: '2026-05-06 14:30:00' },
      operations: [op('delivery_recall', false), op('delivery_cancel', false), op('delivery_call_cancel')],
    },
  ];
  const of = (auto_call_info?: object) =>
    itemOf({ fulfill_order: LOCAL, order_express_info: { packs, auto_call_info } }).fulfill;
  // toMatchObject compares array lengths, so this also proves that the pack 'own' gives no
  // delivery and that only one of the three operations is left.
  expect(of()).toMatchObject({
    distTypeDesc: '同城配送',
    timeoutDesc: '已超时',
    deliveries: [
      {
        packId: 'his',
        stateColor: 'blue',
        callDurationDesc: '已呼叫时长：1分5秒',
        operations: [{ text: 'delivery_recall', event: 'delivery_recall' }],
      },
    ],
  });
  const auto = {
    is_show: true,
    auto_delivery_desc: '17:30 呼叫',
    operations: [op('delivery_cancel', false)],
  };
  // With a call still to come, the pack 'his' disappears as well and only the announced call
  // remains.
  expect(of(auto)?.deliveries).toEqual([
    {
      stateColor: 'blue',
      stateDesc: '17:30 呼叫',
      operations: [{ text: 'delivery_cancel', event: 'delivery_cancel' }],
    },
  ]);
  vi.useRealTimers();
});

it('tells what has happened to a parcel, and no way where all go the same', () => {
  const problem = { tansit_info: { abnormal_logistics_info: '三天没有消息' } };
  // Pack 2 has nothing to report and pack 3 has no express_type; only pack 1 has both.
  const packs = [
    { pack_id: '1', express_type: 0, express_detail: problem },
    { pack_id: '2', express_type: 0 },
    { pack_id: '3', express_detail: problem },
  ];
  const parcel = itemOf({ fulfill_order: { dist_type: 0 }, order_express_info: { packs } });
  expect(parcel.fulfill?.deliveries?.map(({ packId }) => packId)).toEqual(['1']);
  expect(itemOf({ fulfill_order: { dist_type: 1 } }, false).fulfill).toMatchObject({ distTypeDesc: null });
  // A way the app doesn't know yields no fulfil part at all, rather than one half filled.
  expect(itemOf({ fulfill_order: { dist_type: 7 } }).fulfill).toBeNull();
});
