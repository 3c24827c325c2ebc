import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { thousandthsOf } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import {
  ReturnedLotCode,
  type SaleReturnInOrderGoods,
} from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_goods';

const { toAmountStr } = StockNumberConvert;

/** What is left of a lot, beside how much of it is good, or damaged. */
const restOf = ({ stockNumStr }: ReturnedLotCode, units: string, other: string | null) =>
  toAmountStr(Math.max(0, Math.min(thousandthsOf(other), thousandthsOf(stockNumStr) - thousandthsOf(units))));

/**
 * Changes how much is good, in units. What else came back of a line is damaged; of a lot, no more can be than is left.
 */
export function updateGoodInAmount(of: SaleReturnInOrderGoods | ReturnedLotCode, units: string) {
  if (of instanceof ReturnedLotCode) {
    of.lossStockNumStr = restOf(of, units, of.lossStockNumStr);
    of.goodStockNumStr = units;
  } else {
    of.goodAmountStr = units;
    of.lossAmount = Math.max(0, thousandthsOf(of.estimateNumStr) - of.goodAmount);
  }
}

/** Changes how much of a lot is damaged, in units. */
export function updateLossInAmount(lot: ReturnedLotCode, units: string) {
  lot.goodStockNumStr = restOf(lot, units, lot.goodStockNumStr);
  lot.lossStockNumStr = units;
}

/** Whether all that was brought back is either good or damaged. */
export const isSplit = ({ estimateNumStr, appAmount }: SaleReturnInOrderGoods) =>
  appAmount === thousandthsOf(estimateNumStr);
