import { eitherKeys, int, intOrText, model, rule, snakeKeys, text } from '@/toolkit/model';

/** How the exchange of a gift card ended; the amount in fen. */
export class GiftCardExchangeResult extends model(
  'GiftCardExchangeResult',
  eitherKeys(
    snakeKeys({
      cardNo: rule<string>(String),
      denomination: intOrText.lenient,
      exchangeDate: int.lenient,
      exchangeStatus: intOrText,
      exchangeFailReason: text.lenient,
    }),
  ),
) {
  get isExchanged() {
    return this.exchangeStatus === 2;
  }
}
