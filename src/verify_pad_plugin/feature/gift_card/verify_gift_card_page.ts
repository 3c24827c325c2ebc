import { page } from '@/toolkit/page_store';
import { verifyGiftCardEffects } from './verify_gift_card_effect';
import { VerifyGiftCardState, verifyGiftCardReducers } from './verify_gift_card_state';
import { VerifyGiftCardWidget } from './verify_gift_card_view';

/** Exchanges gift cards, one after another, and shows what became of each. */
export const VerifyGiftCardPage = page({
  initState: ({ args }) => new VerifyGiftCardState(args.result),
  view: VerifyGiftCardWidget,
  reducers: verifyGiftCardReducers,
  effects: verifyGiftCardEffects,
});
