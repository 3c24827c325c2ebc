import { fixedText } from '@/common_plugin/utils/number_text';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { GoodsPrimaryUnit, GoodsUnitType } from '@/stock_common_plugin/feature/multi_unit/model/goods_unit';
import type { CheckOrderGoods } from '@/stock_common_plugin/feature/stock_check/model/check_goods';

type Line = CheckOrderGoods;

const { decimalText, toPriceStr, valueOrZero } = StockNumberConvert;

/** All quantities here are thousandths, so that sums come out even. */
export const thousandthsOf = (units: string | null) => Math.round(valueOrZero(units ?? '') * 1000);

interface Part {
  counted: number;
  difference: number;
}

/** What was counted, lot by lot. A lot that nobody has counted is no loss. */
function partsOf(line: Line): Part[] {
  if (!line.isLotCodeItem) {
    if (!line.isCounted) return [];
    return [{ counted: line.appAmount, difference: line.appAmount - thousandthsOf(line.oldAmountStr) }];
  }
  return line.editableLotCodes
    .filter(({ isCounted }) => isCounted)
    .map(({ appLotCodeAmount, stockNumStr }) => {
      const counted = Math.round(appLotCodeAmount * 1000);
      return { counted, difference: counted - thousandthsOf(stockNumStr) };
    });
}

const sumOf = (parts: readonly number[]) => parts.reduce((sum, part) => sum + part, 0);

interface Figures {
  /** Empty as long as nobody has counted anything of the line. */
  parts: readonly Part[];
  counted: number;
  /** How much more there is than the books say. */
  difference: number;
  /** What the difference would sell for, in yuan. */
  profit: number;
}

const known = new WeakMap<Line, Figures>();

/** Worked out once: a line that changes is another object. */
export function figuresOf(line: Line): Figures {
  const before = known.get(line);
  if (before) return before;
  const parts = partsOf(line);
  const difference = sumOf(parts.map((part) => part.difference));
  const figures = {
    parts,
    counted: sumOf(parts.map(({ counted }) => counted)),
    difference,
    profit: parts.length > 0 ? profitRetailAmount(line, difference) : 0,
  };
  known.set(line, figures);
  return figures;
}

/** What tabs, sum and confirmation tell of a check. */
interface TabData {
  normal: Line[];
  gain: Line[];
  loss: Line[];
  counted: number;
  /** Sums of the differences, both positive, and of what is as it should be. */
  gainAmount: number;
  lossAmount: number;
  evenAmount: number;
}

export function computeTabData(lines: readonly Line[]): TabData {
  const tabs: Record<'normal' | 'gain' | 'loss', Line[]> = { normal: [], gain: [], loss: [] };
  for (const line of lines) {
    const { parts, difference } = figuresOf(line);
    if (parts.length === 0) continue;
    tabs[difference === 0 ? 'normal' : difference > 0 ? 'gain' : 'loss'].push(line);
  }
  const parts = lines.flatMap((line) => figuresOf(line).parts);
  const differences = parts.map(({ difference }) => difference);
  return {
    ...tabs,
    counted: sumOf(parts.map(({ counted }) => counted)),
    gainAmount: sumOf(differences.filter((difference) => difference > 0)),
    lossAmount: 0 - sumOf(differences.filter((difference) => difference < 0)),
    evenAmount: sumOf(parts.flatMap(({ counted, difference }) => (difference === 0 ? counted : []))),
  };
}

const isPrice = (text: string | null): text is string => !!text && text !== '-';

/** Whether the shop tells what its goods cost. */
export const showRetailAmountFor = (lines: readonly Line[]) =>
  lines.some(
    ({ salePriceStr, salePriceAmountStr, retailPriceStr, retailPrice }) =>
      [salePriceStr, salePriceAmountStr, retailPriceStr].some(isPrice) || retailPrice !== null,
  );

/** The price of one stock unit in yuan; null where there is none. */
export function stockUnitRetailPrice(line: Line): string | null {
  const { salePriceStr, retailPriceStr, retailPrice, isMultiUnit, unitSettings } = line;
  if (isPrice(salePriceStr)) return salePriceStr;
  if (!isPrice(retailPriceStr)) return retailPrice === null ? null : toPriceStr(retailPrice);
  const soldIn = isMultiUnit
    ? unitSettings?.find(
        ({ unitType, primaryUnit }) =>
          unitType === GoodsUnitType.sale && primaryUnit === GoodsPrimaryUnit.primary,
      )
    : null;
  if (!soldIn?.conversionRule) return retailPriceStr;
  return fixedText(valueOrZero(retailPriceStr) / (soldIn.conversionRule / 1000), 2);
}

function profitRetailAmount(line: Line, difference: number): number {
  const price = stockUnitRetailPrice(line);
  if (price === null) return valueOrZero(line.salePriceAmountStr ?? '');
  return Number(fixedText((difference * valueOrZero(price)) / 1000, 2));
}

interface Look {
  isBlindCheck: boolean;
  showRetailPrice: boolean;
}

/** "盘点商品共 2 种，总数 6.0，盘盈 2.0 ，盘亏 3.0，盘盈零售金额 5.00元，盘亏零售金额 30.00元" */
export function descText(lines: readonly Line[], { isBlindCheck, showRetailPrice }: Look): string {
  const { counted, gainAmount, lossAmount } = computeTabData(lines);
  const all = `盘点商品共 ${lines.length} 种，总数 ${decimalText(counted)}`;
  if (isBlindCheck) return all;
  const differences = `，盘盈 ${decimalText(gainAmount)} ，盘亏 ${decimalText(lossAmount)}`;
  if (!showRetailPrice) return all + differences;
  const amounts = lines.map((line) => figuresOf(line).profit);
  const gain = sumOf(amounts.filter((amount) => amount > 0));
  const loss = 0 - sumOf(amounts.filter((amount) => amount < 0));
  return `${all}${differences}，盘盈零售金额 ${fixedText(gain, 2)}元，盘亏零售金额 ${fixedText(loss, 2)}元`;
}
