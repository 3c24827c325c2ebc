import { actionTypes, copyWith, payload, reducerTable } from '@/toolkit/page_store';
import type { GiftCardExchangeResult } from '@/verify_common_plugin/feature/scan_verify/model/gift_card_exchange_result';

export const VerifyGiftCardAction = actionTypes('VerifyGiftCardAction', {
  exchangeGiftCard: payload<string>(),
  addGiftCard: payload<GiftCardExchangeResult>(),
  goBack: payload(),
});

/** A run of exchanged gift cards, in their order. */
export class VerifyGiftCardState {
  giftCards: readonly GiftCardExchangeResult[] = [];

  /** `result` is the JSON text of the exchange that has opened the page. */
  constructor(readonly result: unknown) {}

  get exchanged() {
    return this.giftCards.filter((card) => card.isExchanged);
  }

  /** In fen. */
  get successAmount() {
    return this.exchanged.reduce((sum, { denomination }) => sum + (denomination ?? 0), 0);
  }
}

/** Each card counts once. Only a success takes the place of an earlier failure. */
function added(cards: readonly GiftCardExchangeResult[], card: GiftCardExchangeResult) {
  const known = cards.find(({ cardNo }) => cardNo === card.cardNo);
  if (!card.cardNo || known?.isExchanged || (known && !card.isExchanged)) return cards;
  return known ? cards.map((other) => (other === known ? card : other)) : [...cards, card];
}

export const verifyGiftCardReducers = reducerTable<VerifyGiftCardState>().on(
  VerifyGiftCardAction.addGiftCard,
  (state, card) => copyWith(state, { giftCards: added(state.giftCards, card) }),
);
