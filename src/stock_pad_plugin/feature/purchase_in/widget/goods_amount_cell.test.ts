/*
 * Each row overrides a few fields of one line of goods and pins down two texts: the conversion
 * hint under the amount, and the reason why the line cannot be counted. Rows without a refusal
 * expect null for it.
 */
import { expect, it } from 'vitest';
import { GoodsUnit } from '@/stock_common_plugin/feature/multi_unit/model/goods_unit';
import { PurchaseInOrderGoods } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order_goods';
import { conversionText } from '../../../common/widget/stock_receipt/edit/line_texts';
import { whyNotCounted } from './goods_amount_cell';

/**
 * Rules count in thousandths: with 12_000 a box holds 12 bottles, so an amount of 2000 reads as
 * 2箱=24瓶. A box with a null rule counts one to one.
 */
const box = (conversionRule: number | null) => new GoodsUnit({ name: '箱', conversionRule });
const bottle = new GoodsUnit({ name: '瓶', conversionRule: 1000 });

it.each([
  { line: { isMultiUnit: true, appCurrentOrderUnit: box(12_000) }, hint: '2箱=24瓶' },
  { line: { isMultiUnit: true, appCurrentOrderUnit: box(null) }, hint: '2箱=2瓶' },
  { line: { isMultiUnit: true, appCurrentOrderUnit: box(12_000), unit: null }, hint: '2箱=24' },
  { line: { isMultiUnit: true, appCurrentOrderUnit: bottle }, hint: null },
  { line: { isMultiUnit: true, appCurrentOrderUnit: new GoodsUnit({}) }, hint: null },
  { line: { isMultiUnit: false, appCurrentOrderUnit: box(12_000) }, hint: null },
  { line: { isSerialItem: true, isLotCodeItem: true }, hint: null, refusal: '暂不支持唯一码商品' },
  { line: { isLotCodeItem: true }, hint: null, refusal: '暂不支持批号商品' },
])('$line says $hint, $refusal', ({ line: values, hint, refusal = null }) => {
  // The row's values are spread last, so that unit: null can take the place of 瓶.
  const goods = { unit: '瓶', appPurchaseAmount: 2000, ...values };
  const line: PurchaseInOrderGoods = Object.assign(new PurchaseInOrderGoods(), goods);
  expect([conversionText(line, line.appAmount), whyNotCounted(line)]).toEqual([hint, refusal]);
});
