/**
 * Puts an amount, just as it is given, into the label for total retail sales.
 */
export const StockDefinition = {
  totalSalePriceStr: (amount: string) => `合计零售金额 ${amount} 元`,
};
