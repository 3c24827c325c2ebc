/*
 * Turns the lines of an order into text: the delivery amount of one line, and a summary of the
 * whole order that adds those amounts up.
 */
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { DemandApplyOrderGoods } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_goods';
import { ApplyPriceType } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_status';
import type { DemandApplyOrder } from './demand_apply_shop';

const { addTotalPrice, toAmountStr, toPriceStrForShow, totalPriceStrForShow } = StockNumberConvert;

export const hasDeliveryPrices = ({ detail }: DemandApplyOrder) =>
  detail.allotPriceType !== ApplyPriceType.costPrice;

/** What a line costs the shop. */
export const deliveryAmountOf = (line: DemandApplyOrderGoods, options?: { showPirceUnit: boolean }) =>
  totalPriceStrForShow(line.orderUnitDeliveryPriceStr, String(line.appAmount / 1000), {
    fractionDigits: 4,
    ...options,
  });

/** What all lines come to. */
export function descText(order: DemandApplyOrder, retailTitle = '合计零售金额'): string {
  const { goodsList } = order;
  // The count adds main-unit amounts, as lines may be ordered in different units.
  const amount = goodsList.reduce((sum, line) => sum + line.transformToMainUnitAmount, 0);
  // appAmount counts thousandths of the order unit: 2500 at a sale price of 4 gives 2.5 × 4 = 10.
  const retail = goodsList.reduce((sum, line) => sum + (line.appAmount / 1000) * line.orderUnitSalePrice, 0);
  // Adds the strings that deliveryAmountOf gives, starting from '0'. At cost price, or without
  // lines, a dash stands in place of the sum.
  const delivery =
    hasDeliveryPrices(order) && goodsList.length > 0
      ? goodsList.reduce((sum, line) => addTotalPrice(sum, deliveryAmountOf(line)), '0')
      : '-';
  return [
    `共 ${goodsList.length} 种`,
    `总数 ${toAmountStr(amount)}`,
    `${retailTitle} ${toPriceStrForShow(retail, 2)} 元`,
    `合计申请配销金额 ${delivery} 元`,
  ].join('，');
}
