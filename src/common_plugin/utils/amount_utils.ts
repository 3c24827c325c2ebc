import { type Decimal, decimalOf } from '@/toolkit/decimal';
import { fixedText, removeTailingZero } from './number_text';

type Fen = number | null | undefined;

/** Exact: a tie is rounded away from zero. */
function exactText(value: number, scale: number, fractionDigits: number): string {
  const units = (decimalOf(Math.trunc(value)) as Decimal).div(scale);
  // Rounded first, so that what rounds to zero loses its sign.
  return units.round(fractionDigits).toFixed(fractionDigits);
}

/** Amounts in fen, and quantities in thousandths, as exact texts. */
export const AmountUtils = {
  /** 150 as "1.50". */
  toYuanByFen: (fen: Fen) => exactText(fen ?? 0, 100, 2),

  /** 150 as "1.50", but 100 as "1". */
  toYuanByFenFlex: (fen: number) => AmountUtils.toYuanByFen(fen).replace(/\.00$/, ''),

  /** 150 as "¥1.50"; no amount is "¥0". */
  toAmountPrice: (fen: Fen) => (fen == null ? '¥0' : `¥${AmountUtils.toYuanByFen(fen)}`),

  /** 125 thousandths as "0.13". */
  down1000: (thousandths: number, { fractionDigits = 2 } = {}) =>
    exactText(thousandths, 1000, fractionDigits),
};

/** The same in floating point: a tie goes the way that the stored number lies. */
export const NumAmountUtils = {
  /** Fen in yuan. */
  realPrice: (fen: number) => fen / 100,

  /** Thousandths in units. */
  realCount: (thousandths: number) => thousandths / 1000,

  /** 150 as "1.50". */
  realPriceDisplay: (fen: number) => fixedText(fen / 100, 2),

  /** 150 as "¥1.50". */
  realPriceDisplaySymbol: (fen: number) => `¥${NumAmountUtils.realPriceDisplay(fen)}`,

  /** 10500 thousandths as "10.5". */
  toAmountStr: (thousandths: number) => removeTailingZero(fixedText(thousandths / 1000, 3)),
};
