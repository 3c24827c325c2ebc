/*
 * Feeds plain objects through OfflineOrderModel.fromJson and the converter, then checks the texts
 * that come out. The helpers flatten the detail's sections into rows and pick the goods row from
 * them, so the cases can compare short lists of strings.
 */
import { expect, it } from 'vitest';
import { OfflineOrderModel } from '../../../feature/offline_order/offline_order_model';
import { GoodsInfo } from '../../../feature/order/model/body_row/goods_info';
import type { NormalInfo } from '../../../feature/order/model/body_row/normal_info';
import { OrderPriceInfo } from '../../../feature/order/model/body_row/order_price_info';
import { MiniPosOfflineOrderConvert } from './mini_pos_offline_order_convert';

const { convertListData, convertDetailData } = MiniPosOfflineOrderConvert;

const rowsOf = (order: object) => convertDetailData(OfflineOrderModel.fromJson(order)).body.sections.flat();

/**
 * Lists the right-hand texts first (amount, former price if there is one, quantity) and the tags
 * after them; this order is what the expected lists below rely on.
 */
function goodsOf(line: object) {
  const goods = rowsOf({ orderItemInfos: [line] }).find((row) => row instanceof GoodsInfo);
  return [
    ...(goods?.rightPriceInfos ?? []).map(({ content }) => content),
    ...(goods?.otherInfos ?? []).flatMap(({ tags }) => tags ?? []),
  ];
}

const counted = { pricingStrategy: 0 };
const weighed = { pricingStrategy: 10, unit: 'kg' };

// Prices are in fen and weights in thousandths: 1500 × 2000 / 1000 is 3000 fen, or ￥30.00. A zero
// price becomes one fen unless the line is a gift, and a gift shows no former price.
it.each([
  [{ ...counted, amount: 2, salePrice: 350, unit: '' }, ['￥7.00', '2件']],
  [{ ...weighed, weight: 1500, salePrice: 2000 }, ['￥30.00', '1.5kg']],
  [{ ...weighed, weight: 2999, salePrice: 1000, unit: '千克' }, ['￥29.99', '3.0千克']],
  [{ ...counted, amount: 1, salePrice: 0 }, ['￥0.01', '1件']],
  [{ ...counted, amount: 1, salePrice: 0, originPrice: 900, promotionType: 8 }, ['￥0.00', '1件', '满赠']],
  [{ ...counted, amount: 1, salePrice: 800, originPrice: 1000 }, ['￥8.00', '¥10.00x80%', '1件']],
  [{ ...counted, amount: 2, salePrice: 800, originPrice: 1000 }, ['￥16.00', '¥10.00x160%', '2件']],
  [{ ...counted, amount: 1, salePrice: 100, isReduce: 1, promotionType: 100104 }, ['￥1.00', '1件', '改价']],
])('the line %j costs %j', (line, texts) => {
  expect(goodsOf(line)).toEqual(texts);
});

// A status outranks isPayCompleted, even one that has no entry in the table, such as 40.
it.each([
  [{ status: 20 }, '交易成功', 5],
  [{ status: 10, isPayCompleted: true }, '未付款', 3],
  [{ isPayCompleted: true }, '交易成功', 100],
  [{ status: 40, isPayCompleted: true }, null, null],
  [{}, null, null],
])('the state of %j is %j', (order, stateDesc, state) => {
  const { mainOrderInfo } = convertListData(OfflineOrderModel.fromJson(order));
  expect(mainOrderInfo).toMatchObject({ stateDesc, state });
});

it.each([
  [null, '匿名买家'],
  [{ mobile: '13800138000' }, '13800138000'],
  [{ name: '陈静', mobile: '13800138000' }, '陈静 13800138000'],
])('the buyer %j reads %j', (member, text) => {
  expect(rowsOf({ member })[0]).toMatchObject({ title: '买家', content: text } satisfies Partial<NormalInfo>);
});

it('shows amounts only where there are some', () => {
  const titles = (order: object) =>
    rowsOf(order).flatMap((row) => (row instanceof OrderPriceInfo ? [`${row.title} ${row.content}`] : []));
  // The discount is given as a positive number; the minus sign comes from the converter.
  const promotionInfos = [{ title: '满减', promotionPrice: 500 }];
  const paid = { payment: 1500, changedOriginalPrice: 2000, promotionInfos, realAmount: 1500 };
  expect(titles(paid)).toEqual(['商品总价 ¥20.00', '满减 - ¥5.00', '实收金额 ¥15.00']);
  expect(titles({ realAmount: 0, payTime: 0 })).toEqual([]);
});
