import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import { EditableLotCode } from '../../product/model/editable_lot_code';
import type { CheckOrderGoods } from '../model/check_goods';

const { scaleAmount, scaleAmountDouble, valueOrZero, toStockAmount } = StockNumberConvert;

const unitsOf = (amount: string | null) => scaleAmountDouble(valueOrZero(amount ?? ''));
const sumOf = (one: string | null, other: string | null) => scaleAmount(unitsOf(one) + unitsOf(other));

/** The lot that a line of the server is about. */
const lotOf = ({ skuId, lotCode, remark, oldAmountStr, realAmountStr }: CheckOrderGoods) =>
  new EditableLotCode({
    ...{ skuId, lotCode, remark },
    stockNumStr: oldAmountStr,
    appLotCodeAmount: realAmountStr === '' ? null : Number(realAmountStr),
  });

/** The server has a line for each lot; the clerk counts one of all lots of a SKU. */
function mergeLotCode(lines: readonly CheckOrderGoods[]): CheckOrderGoods[] {
  const merged = new Map<unknown, CheckOrderGoods>();
  for (const line of lines) {
    const known = line.isLotCodeItem ? merged.get(line.skuId) : undefined;
    if (line.isLotCodeItem) {
      const lot = lotOf(line);
      line.lotCodeInfos = [...(known?.lotCodeInfos ?? []), lot];
    }
    if (known) {
      known.lotCodeInfos = line.lotCodeInfos;
      known.oldAmountStr = sumOf(known.oldAmountStr, line.oldAmountStr);
    } else merged.set(line.skuId, line);
  }
  return [...merged.values()];
}

/** The lines of a saved check, ready to go on counting. */
export function countedLines(lines: readonly CheckOrderGoods[]): CheckOrderGoods[] {
  const merged = mergeLotCode(lines);
  for (const line of merged) {
    line.stockNum = toStockAmount(String(unitsOf(line.oldAmountStr)));
    line.stockNumStr = line.oldAmountStr;
  }
  return merged;
}
