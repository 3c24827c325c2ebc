/*
 * Writes the quantities and prices of a transfer's lines as text and adds up what they are worth.
 * A price belongs to one ordered unit, so quantities, which come in thousandths of the stock unit,
 * are divided by unitTimes before the two meet. Hidden prices reach this code as text with
 * asterisks and are passed on as such, not calculated with.
 */
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { AllotPriceType } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import type { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import type { AllotOrderGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_order_goods';
import { conversionText } from '../../../common/widget/stock_receipt/edit/line_texts';
import { allotLines } from './allot_lines';

const { toAmountStr, toAmountSixStr, valueOrZero } = StockNumberConvert;

/** "2箱" */
export const getAmountStr = (quantity: number, line: AllotOrderGoods) =>
  `${toAmountStr(quantity / line.unitTimes)}${line.unitName ?? ''}`;

/** "2箱=48瓶"; nothing for what was ordered in the stock unit. */
export const getAmountDesStr = (quantity: number, line: AllotOrderGoods) =>
  conversionText(line, quantity / line.unitTimes);

/** The delivery price of one of the unit that was ordered, now and before the review. */
export const deliveryPrices = (line: AllotOrderGoods): [now: string, before: string] =>
  line.isMultiUnit
    ? [line.withTaxRealDeliveryPriceStr ?? '-', line.originWithTaxRealDeliveryPriceStr ?? '-']
    : [line.withTaxDeliveryPriceStr ?? '-', line.originWithTaxDeliveryPriceStr ?? '-'];

const isHidden = (line: AllotOrderGoods | undefined) => !!line?.withTaxDeliveryPriceStr?.includes('***');

export const hasOwnPrices = ({ priceType }: AllotOrder) => priceType === AllotPriceType.transferPrice;

/**
 * 48_000 asked for at unitTimes 24 are 2 boxes; at a price of 10 that makes 20.
 */
const worthOf = (line: AllotOrderGoods) =>
  valueOrZero(deliveryPrices(line)[0] ?? '') * (line.applyNum / line.unitTimes / 1000);

export const getAllotPriceAmountTotalStr = (line: AllotOrderGoods) =>
  isHidden(line) ? '***' : toAmountSixStr(worthOf(line) * 1_000_000);

/** What all lines cost the receiver. */
export function getAllotPriceAmountTotalGoodsStr(order: AllotOrder) {
  // Lines are loaded in portions, and the sum of a part would pass for the total, so there is a
  // dash until all are there.
  if (!hasOwnPrices(order) || !allotLines.areAll(order)) return '-';
  const lines = order.businessOrderItems ?? [];
  // The first line decides for all; an order without lines goes on to a total of 0.
  if (isHidden(lines[0])) return '***';
  const total = lines.reduce((sum, line) => sum + worthOf(line), 0);
  return `${toAmountSixStr(total * 1_000_000)} 元`;
}
