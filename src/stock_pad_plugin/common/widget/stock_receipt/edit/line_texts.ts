import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { MultiUnitGoods } from '@/stock_common_plugin/feature/multi_unit/model/multi_unit_goods';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';

const { toAmountStr, toPriceStr } = StockNumberConvert;

type Lines = readonly Pick<OrderGoods, 'appAmount'>[];

/** In thousandths. */
export const totalAmountOf = (lines: Lines) => lines.reduce((sum, { appAmount }) => sum + appAmount, 0);

/** "共 2 种，总数 3": what the sum of an order begins with. */
export const countText = (lines: Lines, textOf = toAmountStr) =>
  `共 ${lines.length} 种，总数 ${textOf(totalAmountOf(lines))}`;

/** "2箱=48瓶", for a quantity in another unit than that of the stock. */
export function conversionText(
  { unit, unitName, unitTimes }: MultiUnitGoods,
  amount: number,
  textOf = toAmountStr,
): string | null {
  if (unitName === unit) return null;
  return `${textOf(amount)}${unitName}=${textOf(Math.round(amount * unitTimes))}${unit ?? ''}`;
}

/** For one of the unit that the line is ordered in. */
export const salePriceText = ({ orderUnitSalePrice }: { orderUnitSalePrice: number }) =>
  `零售价：${toPriceStr(orderUnitSalePrice, { fractionDigits: 4 })}元`;
