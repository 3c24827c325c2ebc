/** Tells the server for which kind of order a code is scanned. */
export interface StockScanGlobalType {
  detailType: number;
  orderType: number;
}
