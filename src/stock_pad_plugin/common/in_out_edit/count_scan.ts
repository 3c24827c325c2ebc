import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { thousandthsOf } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import type { InOutLine, InOutRules } from './in_out_rules';

const { toAmountStr } = StockNumberConvert;

/** What has come of a scan. */
export interface CountedScan {
  /** How many more the line has, in units. */
  added?: string;
  /** Why it has no more than before. */
  refused?: string;
  /** The line has this very thing already. */
  isKnown?: boolean;
}

/** What the other lines of the order have: one thing cannot be booked twice. */
export const serialNosOfOthers = (line: InOutLine, goodsList: readonly InOutLine[]) =>
  goodsList.flatMap(({ uniqueId, appSerialNos }) => (uniqueId === line.uniqueId ? [] : appSerialNos));

/** Counts one more in a line: a serial number, one of its last lot, or one of the goods. */
export function countScan<Line extends InOutLine>(
  line: Line,
  code: string | null,
  rules: InOutRules<Line>,
): CountedScan {
  if (line.isSerialItem) return addSerialNo(line, code ?? '');
  if (!line.isLotCodeItem)
    return addOne('商品', line.appAmount, rules.maxOf(line, null), rules, (amount) => {
      line.appAmount = amount;
    });
  const lot = line.appLotCodes[line.appLotCodes.length - 1];
  if (!lot?.lotCode) return { refused: '请先选择一个批号' };
  return addOne('批号', thousandthsOf(lot.stockNumStr), rules.maxOf(line, lot), rules, (amount) => {
    // Not rounded: all that there is can be a fraction of a box.
    lot.stockNumStr = String(amount / 1000);
  });
}

function addSerialNo(line: InOutLine, code: string): CountedScan {
  if (line.appSerialNos.includes(code)) return { refused: '唯一码已存在，无需重复添加', isKnown: true };
  line.appSerialNos = [...line.appSerialNos, code];
  return { added: '1' };
}

function addOne(
  what: '商品' | '批号',
  amount: number,
  max: number,
  { way, maxName, maxText }: Pick<InOutRules<never>, 'way' | 'maxName' | 'maxText'>,
  set: (amount: number) => void,
): CountedScan {
  // 20 瓶 that have become 箱 of 6 can be off in the last digit.
  const isFull = max - amount < 1e-6;
  if (isFull && maxText) return { refused: maxText(what) };
  if (max <= 0) return { refused: `库存不足，无法${way}` };
  if (isFull) return { refused: `${what}数量已达到${maxName} ${toAmountStr(max)}` };
  // 20.01 千克 are written as 1 箱 of 20: one scan takes them all.
  const more = amount + 1000.5 < max ? amount + 1000 : max;
  set(more);
  return { added: toAmountStr(more - amount) };
}
