/*
 * Checks the texts shown for an order's lines, the conversion of typed yuan to fen and the reading
 * of event parameters, by direct calls on models built in place.
 */
import { expect, it } from 'vitest';
import { KQTradeListItemInfo } from '../../feature/order/model/list/kq_trade_list_data_model';
import { KQTradePricingStrategy } from '../../feature/order/model/list/order_codes';
import { paramsOf } from './order_event';
import { paymentsOf, priceDescOf, quantityDescOf } from './order_row_texts';
import { PriceStringUtils } from './price_string_utils';

// Halves round away from zero: 0.125 gives 13 and -0.125 gives -13. As a binary float, 1.005 times
// 100 falls just below 100.5 and would round to 100; exact decimals give 101.
it.each([
  ['12.34', 1234],
  ['0.1', 10],
  ['', 0],
  ['0.125', 13],
  ['-0.125', -13],
  ['1.005', 101],
  ['19.999', 2000],
])('%j yuan are %d fen', (yuan, fen) => {
  expect(PriceStringUtils.yuan2Fen(yuan)).toBe(fen);
});

it('takes no text for an amount that is none', () => {
  expect(() => PriceStringUtils.yuan2Fen('1,5')).toThrow(TypeError);
});

const points = (value: unknown) => JSON.stringify({ points_price: value });

// goodsInfo is itself a JSON text: where it can't be parsed, or its points are no number, the
// price falls back to plain yuan instead of failing.
it.each([
  [{ unitPrice: 1050, goodsInfo: points(200) }, '200 积分 + 10.50 元'],
  [{ unitPrice: 0, goodsInfo: points(200) }, '200 积分'],
  [{ unitPrice: 1050, goodsInfo: points(0), collectPointsPrice: 5 }, '5 集点'],
  [{ unitPrice: 1050, goodsInfo: '不是 JSON' }, '￥10.50'],
  [{ unitPrice: 1050, goodsInfo: points('二百') }, '￥10.50'],
  [{}, '￥0.00'],
])('the price of %j is %j', (line, text) => {
  expect(priceDescOf(new KQTradeListItemInfo(line))).toBe(text);
});

it('counts what is weighed as one piece, and says its weight', () => {
  const { weight, count } = KQTradePricingStrategy;
  const apples = new KQTradeListItemInfo({ num: 1500, pricingStrategy: weight });
  const socks = new KQTradeListItemInfo({ num: 3000, pricingStrategy: count });
  // Both nums are in thousandths, so 1500 reads 1.50 by weight and 3000 reads 3 by count. The
  // total below takes the apples as one piece: 1 + 3 = 4.
  expect([apples, socks].map(quantityDescOf)).toEqual(['1.50', '3']);
  const pieces = paymentsOf([apples, socks], 12345);
  expect(pieces.map(({ text }) => text)).toEqual(['共4件商品，实收：', '￥', '123', '.45']);
});

it('reads the parameters of an event, which is no whole address', () => {
  const params = paramsOf(`operation?code=see_tel&arr=${encodeURIComponent('["138 0013"]')}`);
  expect(Object.fromEntries(params)).toEqual({ code: 'see_tel', arr: '["138 0013"]' });
});
