/** Why stock changes, as the server numbers it. */
export const BUSINESS = {
  check: 11,
  purchaseIn: 21,
  transferIn: 22,
  otherIn: 24,
  returnIn: 31,
  sale: 41,
  onlineSale: 42,
  loss: 43,
  transferOut: 45,
  purchaseReturn: 410,
  otherOut: 416,
  made: 901,
  usedUp: 902,
} as const;

/** How far a check is, as the server numbers it. */
export const CHECK_STATUS = { checking: 2, finished: 3, canceled: 4, draft: 7 } as const;

const INTO_STOCK: readonly number[] = [
  BUSINESS.purchaseIn,
  BUSINESS.transferIn,
  BUSINESS.otherIn,
  BUSINESS.returnIn,
];

/** 1 for what comes into stock, -1 for what leaves it. */
export const directionOf = (business: number) => (INTO_STOCK.includes(business) ? 1 : -1);

export const BUSINESS_NAMES: Record<number, string> = {
  [BUSINESS.check]: '盘点',
  [BUSINESS.purchaseIn]: '采购入库',
  [BUSINESS.transferIn]: '调拨入库',
  [BUSINESS.otherIn]: '其他入库',
  [BUSINESS.returnIn]: '退货入库',
  [BUSINESS.sale]: '门店销售出库',
  [BUSINESS.onlineSale]: '网店销售出库',
  [BUSINESS.loss]: '报损出库',
  [BUSINESS.transferOut]: '调拨出库',
  [BUSINESS.purchaseReturn]: '采购退货出库',
  [BUSINESS.otherOut]: '其他出库',
  [BUSINESS.made]: '加工入库',
  [BUSINESS.usedUp]: '加工领料出库',
};
