import { eitherKeys, int, model, snakeKeys, text } from '@/toolkit/model';

/** How the exchange of a gift card ended; the amount in fen. */
export class GiftCardExchangeResult extends model(
  'GiftCardExchangeResult',
  eitherKeys(
    snakeKeys({
      cardNo: text,
      denomination: int,
      exchangeDate: int,
      exchangeStatus: int,
      exchangeFailReason: text,
    }),
  ),
) {
  get isExchanged() {
    return this.exchangeStatus === 2;
  }
}
