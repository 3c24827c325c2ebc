/** What a search tells of the goods it finds. */
export enum StockGoodsAttribute {
  baseInfo = 1,
  stock = 4,
  stockLock = 3,
  shelfLifeWarning = 5,
  deliveryPrice = 7,
  saleNum = 8,
}
