/*
 * Merges lots that share a lot code, adding their quantities as whole thousandths to avoid
 * rounding errors.
 */
import { ListExt } from '@/common_plugin/utils/list_ext';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import type { StockLotCodeInfo } from '../../product/model/lot_code';
import { thousandthsOf } from './stock_in_out_order_goods';

const quantities = ['stockNumStr', 'goodStockNumStr', 'lossStockNumStr'] as const;

/** The lots of one SKU in an order, each once: two clerks may have added the same one. */
export const joinLots = <Lot extends StockLotCodeInfo>(lots: readonly Lot[]): Lot[] =>
  [...ListExt.groupBy(lots, ({ lotCode }) => lotCode).values()].map((same) => {
    const [first, ...others] = same as [Lot, ...Lot[]];
    if (others.length === 0) return first;
    // Summing into a copy leaves the given lots as they were. The flag makes inOutBatchDiff delete
    // and add the lot again instead of updating it.
    const joined = Object.assign(first.copy(), { isJoined: true });
    for (const quantity of quantities) {
      // Drops nulls: "1.5", null and "2" give "3.5", and null stays when no quantity is known.
      const known = same.flatMap((lot) => lot[quantity] ?? []);
      const sum = known.reduce((total, units) => total + thousandthsOf(units), 0);
      joined[quantity] = known.length > 0 ? StockNumberConvert.toAmountStr(sum) : null;
    }
    return joined;
  });
