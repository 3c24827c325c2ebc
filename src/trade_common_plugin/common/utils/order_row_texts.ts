/*
 * Makes the texts of a row in an order list from the order's models. Money comes in as fen and
 * quantities as thousandths, and both are turned into display text here. The functions share no
 * state; each builds one part of the row: price, quantity, header or payment line.
 */
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { fixedText } from '@/common_plugin/utils/number_text';
import type {
  KQTradeListItemInfo,
  KQTradeListMainOrderInfo,
} from '../../feature/order/model/list/kq_trade_list_data_model';
import { KQTradePricingStrategy } from '../../feature/order/model/list/order_codes';
import type {
  KQTradeListOrderListItemHeaderViewModel,
  KQTradeListOrderListItemPaymentViewModel,
} from '../../feature/order/widget/list/order_row_view_model';

const isWeighed = ({ pricingStrategy }: KQTradeListItemInfo) =>
  pricingStrategy === KQTradePricingStrategy.weight;

/** What a line costs: in points, in collected stamps, or in yuan. */
export function priceDescOf({ pointsPrice, unitPrice, collectPointsPrice }: KQTradeListItemInfo): string {
  const yuan = AmountUtils.toYuanByFen(unitPrice);
  // Points come before stamps, and yuan are added only if some are due: 100 points and 250 fen
  // read "100 积分 + 2.50 元".
  if (pointsPrice > 0) return `${pointsPrice} 积分${unitPrice > 0 ? ` + ${yuan} 元` : ''}`;
  return collectPointsPrice > 0 ? `${collectPointsPrice} 集点` : `￥${yuan}`;
}

/** How much of it, without the unit: "1.50" by weight, else "3". */
export const quantityDescOf = (item: KQTradeListItemInfo) =>
  fixedText(item.num / 1000, isWeighed(item) ? 2 : 0);

/** What stands at the top of a row; nothing when nothing is known. */
export function headerOf(
  order: KQTradeListMainOrderInfo | null,
  statusDesc: string | null,
): KQTradeListOrderListItemHeaderViewModel | null {
  const saleWayDesc = order?.saleWayDesc ?? null;
  const createTime = DateFormatUtils.toDateAndTime(order?.createTime ?? null);
  const orderNo = order?.orderNo ?? null;
  // Only null counts as unknown; an empty text still makes a header.
  const isEmpty = [saleWayDesc, createTime, orderNo, statusDesc].every((text) => text === null);
  return isEmpty ? null : { saleWayDesc, createTime, orderNo, statusDesc };
}

/** "共3件商品，实收：￥12.50" in its pieces. What is weighed counts as one. */
export function paymentsOf(
  items: readonly KQTradeListItemInfo[] | null,
  fen: number | null,
  label = '件商品，实收：',
): KQTradeListOrderListItemPaymentViewModel[] {
  // A weighed line adds 1000 whatever its weight, so 1.5 kg of one thing and 2 pieces of another
  // make 3.
  const thousandths = (items ?? []).reduce((sum, item) => sum + (isWeighed(item) ? 1000 : item.num), 0);
  // The amount is cut at the point so that the whole yuan can stand larger than the sign and the
  // decimals.
  const [yuan, decimals] = AmountUtils.toYuanByFen(fen).split('.');
  return [
    { text: `共${fixedText(thousandths / 1000, 0)}${label}`, fontSize: 14, isBold: false },
    { text: '￥', fontSize: 14, isBold: true },
    { text: yuan ?? '', fontSize: 20, isBold: true },
    { text: `.${decimals}`, fontSize: 14, isBold: true },
  ];
}
