/** How much can be entered in a stock order, in units: for one line, and for all together. */
export const StockNumericConstraint = { maxValue: '99999999', decimalPlaces: 3 };

/** The same in thousandths. */
export const MAX_AMOUNT = Number(StockNumericConstraint.maxValue) * 1000;
