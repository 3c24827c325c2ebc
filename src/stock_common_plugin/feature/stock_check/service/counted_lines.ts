import { ListExt } from '@/common_plugin/utils/list_ext';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import { EditableLotCode } from '../../product/model/editable_lot_code';
import type { CheckOrderGoods } from '../model/check_goods';

const { scaleAmount, scaleAmountDouble, valueOrZero, toStockAmount } = StockNumberConvert;

const unitsOf = (amount: string | null) => scaleAmountDouble(valueOrZero(amount ?? ''));
const sumOf = (one: string | null, other: string | null) => scaleAmount(unitsOf(one) + unitsOf(other));

/** A row that a colleague's new line has moved to the next page comes twice, the second time as it is now. */
const eachOnce = (rows: readonly CheckOrderGoods[]) => [
  ...new Map(rows.map((row) => [`${row.skuId}/${row.lotCode ?? ''}`, row])).values(),
];

/** The lot that a row of the server is about. */
const lotOf = ({ skuId, lotCode, remark, oldAmountStr, realAmountStr }: CheckOrderGoods) =>
  new EditableLotCode({
    ...{ skuId, lotCode, remark },
    stockNumStr: oldAmountStr,
    appLotCodeAmount: realAmountStr === '' ? null : Number(realAmountStr),
  });

/** The server has a row for each lot; the clerk counts one line of all lots of a SKU, or of all its serial numbers. */
function lineOf(rows: readonly CheckOrderGoods[]): CheckOrderGoods {
  const [line] = rows as [CheckOrderGoods];
  if (line.isLotCodeItem) line.lotCodeInfos = rows.map(lotOf);
  if (line.isSerialItem && rows.length > 1)
    line.serialNos = [...new Set(rows.flatMap(({ serialNos }) => serialNos ?? []))];
  line.oldAmountStr = rows.map(({ oldAmountStr }) => oldAmountStr).reduce(sumOf);
  line.stockNum = toStockAmount(String(unitsOf(line.oldAmountStr)));
  line.stockNumStr = line.oldAmountStr;
  return line;
}

/** The lines of a saved check, ready to go on counting. */
export const countedLines = (rows: readonly CheckOrderGoods[]): CheckOrderGoods[] =>
  [...ListExt.groupBy(eachOnce(rows), ({ skuId }) => skuId).values()].map(lineOf);
