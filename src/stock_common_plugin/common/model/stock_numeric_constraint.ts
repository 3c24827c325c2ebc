/** How much can be entered in a stock order, in units: for one line, and for all together. */
export const StockNumericConstraint = { maxValue: '99999999', decimalPlaces: 3 };
