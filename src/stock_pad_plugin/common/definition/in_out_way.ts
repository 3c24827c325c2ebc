/** What goods do in an order into or out of stock, as its texts say it. */
export type InOutWay = '出库' | '入库' | '报损';
