/** When the supplier is paid. Purchases know four of these ways. */
export enum SettlementWay {
  unknow = -99,
  moneyFirst = 1,
  goodsFirst = 2,
  bySale = 3,
  deductionRate = 4,
  none = 5,
}
