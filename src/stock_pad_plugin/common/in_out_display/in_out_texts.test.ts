/*
 * Checks which quantity and unit `orderedOf` picks: those of the order unit if the line is
 * multi-unit and has an amount in it, otherwise `amountStr` with `unit`.
 */
import { expect, it } from 'vitest';
import { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import { orderedOf } from './in_out_texts';

const boxes = { skuId: 1, isMultiUnit: 1, unit: '瓶', amountStr: '48', orderUnit: '箱', orderAmountStr: '2' };

it.each([
  ['2箱', {}],
  ['48瓶', { orderAmountStr: null }],
  ['48瓶', { isMultiUnit: 0 }],
])('says %s for 48 bottles in boxes of 24 with %j', (text, changes) => {
  const line = StockOutOrderGoods.fromJson({ ...boxes, ...changes });
  expect(orderedOf(line).join('')).toBe(text);
});
