import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';

const { toAmountStr, toPriceStr } = StockNumberConvert;

type Lines = readonly Pick<OrderGoods, 'appAmount'>[];

/** In thousandths. */
export const totalAmountOf = (lines: Lines) => lines.reduce((sum, { appAmount }) => sum + appAmount, 0);

/** "共 2 种，总数 3": what the sum of an order begins with. */
export const countText = (lines: Lines, textOf = toAmountStr) =>
  `共 ${lines.length} 种，总数 ${textOf(totalAmountOf(lines))}`;

type Quantity = [thousandths: number, unit: string | null];

/** "2箱=48瓶", for a quantity in another unit than that of the stock. */
export function conversionText(
  [amount, unit]: Quantity,
  [stockAmount, stockUnit]: Quantity,
  textOf = toAmountStr,
): string | null {
  const [name, stockName] = [unit ?? '', stockUnit ?? ''];
  return name === stockName ? null : `${textOf(amount)}${name}=${textOf(stockAmount)}${stockName}`;
}

/** For one of the unit that the line is ordered in. */
export const salePriceText = ({ orderUnitSalePrice }: { orderUnitSalePrice: number }) =>
  `零售价：${toPriceStr(orderUnitSalePrice, { fractionDigits: 4 })}元`;
