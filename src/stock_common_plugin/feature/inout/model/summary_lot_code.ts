import { eitherKeys, idOrText, model, snakeKeys, text } from '@/toolkit/model';

/** How much of a lot a warehouse has left. */
export class SummaryLotCode extends model(
  'SummaryLotCode',
  eitherKeys(snakeKeys({ surplusNumStr: text, lotCode: text, skuId: idOrText })),
) {
  /** As that of `InOutLotCode`. */
  get unqiueKey() {
    return `${this.skuId}:${this.lotCode}`;
  }
}
