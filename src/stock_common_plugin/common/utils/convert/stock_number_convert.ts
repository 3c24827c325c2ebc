import { NumAmountUtils } from '@/common_plugin/utils/amount_utils';
import {
  exactNumber,
  fixedText,
  removeSurplusZero,
  removeTailingZero,
  safeParseDouble,
} from '@/common_plugin/utils/number_text';
import { type Decimal, decimalOf } from '@/toolkit/decimal';

type Stored = number | null | undefined;
type PriceText = string | null | undefined;

/** What the server has in place of a price that the clerk may not see. */
const isHidden = (price: string) => price.includes('*');

/** The nearest number to the exact quotient. */
const divided = (stored: number, scale: number) => (decimalOf(stored) as Decimal).div(scale).toNumber();

/**
 * The numbers of stock and their texts. Stored quantities are thousandths of a unit, stored prices are fen, and texts
 * are in units and yuan. "-" stands for no value, "***" for a price that the clerk may not see.
 */
export const StockNumberConvert = {
  /** 12500 thousandths as "12.5". */
  toAmountStr: (stored: Stored) => NumAmountUtils.toAmountStr(stored ?? 0),

  /** 24000 thousandths as "24.0", which is how some of the server's fields and some pages have a whole number. */
  decimalText(stored: Stored) {
    const text = StockNumberConvert.toAmountStr(stored);
    return text.includes('.') ? text : `${text}.0`;
  },

  /** 12345678 millionths as "12.345678". */
  toAmountSixStr: (stored: Stored) => removeTailingZero(fixedText((stored ?? 0) / 1_000_000, 6)),

  /** 1990 fen as "19.90". */
  toPriceStrForShow: (stored: Stored, fractionDigits: number) =>
    fixedText(divided(stored ?? 0, 100), fractionDigits),

  /** 1990 fen as "19.9". */
  toPriceStr(stored: Stored, { fractionDigits = 2, removeTaillingZero = true } = {}) {
    const text = StockNumberConvert.toPriceStrForShow(stored, fractionDigits);
    return removeTaillingZero ? removeTailingZero(text) : text;
  },

  /** "19.9" yuan as "19.90". What is no number, such as "***", is shown as it stands. */
  yuanForShow(yuan: PriceText) {
    if (!yuan || !decimalOf(yuan)) return yuan || '-';
    return StockNumberConvert.toPriceStrForShow(StockNumberConvert.toStockPrice(yuan), 2);
  },

  /** Units, to 3 decimals. */
  scaleAmount: (units: number) => removeTailingZero(fixedText(units, 3)),
  scaleAmountDouble: (units: number) => Number(fixedText(units, 3)),

  /** A price that was worked out for another unit, to 4 decimals. */
  scalNumStr: (price: number) => removeTailingZero(fixedText(price, 4)),

  /** As `toAmountStr`, but what only rounding makes whole says so: "1.0". */
  showAmount: (stored: number) => removeSurplusZero(divided(stored, 1000), 3),
  /** The same for a text; what is no number is shown as it stands. */
  toShowAmount(stored: string) {
    const thousandths = decimalOf(stored)?.toNumber();
    return thousandths === undefined ? stored : removeSurplusZero(thousandths / 1000, 4);
  },
  removeSurplusZero: (value: Stored, { fractionDigits = 4 } = {}) =>
    removeSurplusZero(value ?? 0, fractionDigits),

  /** "2.01" as 2010 thousandths, exactly: sums of quantities must come out even. */
  toStockAmount: (units: string) => exactNumber(units).times(1000).toNumber(),

  /** In floating point: "19.99" is 1998.9999999999998 fen. `stockPrice` is exact. */
  toStockPrice: (yuan: string) => exactNumber(yuan).toNumber() * 100,

  /** "12.345" as 1234.5 fen, or in whole fen with `{ fractionDigits: 0 }`. */
  stockPrice: (yuan: PriceText, { fractionDigits = 2 } = {}) =>
    exactNumber(yuan || '0')
      .times(100)
      .round(fractionDigits)
      .toNumber(),

  removeTailingZero,
  safeParseDouble,
  valueOrZero: (text: string) => decimalOf(text.trim())?.toNumber() ?? 0,
  valueOrMax: (text: string) => decimalOf(text.trim())?.toNumber() ?? 999999.999,

  /** The sum of two prices. */
  addTotalPrice(one: string, other: string) {
    if (one.includes('-') || other.includes('-')) return '-';
    if (isHidden(one) || isHidden(other)) return '***';
    return removeSurplusZero(exactNumber(one).plus(exactNumber(other)).toNumber(), 4);
  },

  /** Price times quantity. */
  totalPriceStrForShow(
    price: PriceText,
    amount: string,
    { fractionDigits, showPirceUnit = false }: { fractionDigits?: number; showPirceUnit?: boolean } = {},
  ) {
    if (!price || !amount) return '-';
    if (isHidden(price)) return '***';
    const total = exactNumber(price).times(exactNumber(amount)).toNumber();
    const text =
      fractionDigits === undefined
        ? removeSurplusZero(total, 4)
        : removeTailingZero(fixedText(total, fractionDigits));
    return showPirceUnit ? `${text} 元` : text;
  },
};
