/*
 * Holds the order state of a transfer application together with the few questions and texts drawn
 * from it. The predicates read only the header, so the receipt form can ask isInReview before
 * there are any lines. lacksPriceType gives back the message itself or null, which lets callers
 * throw it or show it as it is. descText walks the goods lines anew at each call and keeps no
 * totals.
 */
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { AllotApplyGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_apply_goods';
import { AllotPriceType, StockAllotStatus } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import type { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import type { OrderEditState } from '../../../common/widget/stock_receipt/edit_main';
import type { AllotShop } from './allot_shop';

export type AllotEditOrder = OrderEditState<AllotOrder, AllotApplyGoods, AllotShop>;

export const isInReview = ({ detail }: Pick<AllotEditOrder, 'detail'>) =>
  detail.status === StockAllotStatus.checkPending;
export const hasOwnPrices = ({ detail }: AllotEditOrder) => detail.priceType === AllotPriceType.transferPrice;

/** Who sends the goods comes before them: with another sender they begin anew. */
export const lacksPriceType = ({ detail }: AllotEditOrder) =>
  detail.priceType === null ? '请先选择配销价类型' : null;

const { toAmountStr, toAmountSixStr, toPriceStrForShow } = StockNumberConvert;

function deliveryText(order: AllotEditOrder) {
  // This comes before the permission check, so a transfer without prices of its own shows '-' even
  // to a clerk who may not see delivery prices.
  if (!hasOwnPrices(order)) return '-';
  if (!order.shop.hasPermission) return '***';
  return toAmountSixStr(order.goodsList.reduce((sum, line) => sum + line.deliveryAmount, 0) * 1_000_000);
}

/** The sum of the order. */
export function descText(order: AllotEditOrder): string {
  const { goodsList } = order;
  const total = goodsList.reduce((sum, { stockAmount }) => sum + stockAmount, 0);
  // applyNum counts thousandths of the order unit: 2500 at a unit price of 400 adds 2.5 * 400 =
  // 1000. An empty list gives 0.
  const retail = goodsList.reduce(
    (sum, { applyNum, orderUnitSalePrice }) => sum + (applyNum / 1000) * orderUnitSalePrice,
    0,
  );
  return [
    `共 ${goodsList.length} 种`,
    `总数 ${toAmountStr(total)}`,
    `合计零售金额 ${toPriceStrForShow(retail, 2)} 元`,
    `合计预配金额 ${deliveryText(order)} 元`,
  ].join('，');
}
