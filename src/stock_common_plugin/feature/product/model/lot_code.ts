import { eitherKeys, idOrText, model, snakeKeys, text } from '@/toolkit/model';

/** What all kinds of lots have. Quantities are texts in units. */
export const lotCodeFields = {
  skuId: idOrText,
  lotCode: text,
  produceDateStr: text,
  expiryDateStr: text,
  stockNumStr: text,
  remark: text,
  /** How much of the lot is in the order that was asked for. */
  orderNumStr: text,
  goodStockNumStr: text,
  lossStockNumStr: text,
};

/** One production batch of a SKU, as the server keeps it. */
export class StockLotCodeInfo extends model('StockLotCodeInfo', eitherKeys(snakeKeys(lotCodeFields))) {
  /** Stands for several entries of its order. The server would change only one of them: all are replaced. */
  isJoined = false;
}
