export const StockConstant = {
  /** The id of "全部", which filters put before the types of the server. */
  ignoreId: -1,
};
