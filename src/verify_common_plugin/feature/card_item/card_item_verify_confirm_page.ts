/*
 * Joins the parts of the card confirmation page: the state built from the page arguments, the
 * view, the reducers for choice and count, and the effects that open the sheet and send the use.
 */
import { page } from '@/toolkit/page_store';
import { cardItemVerifyConfirmEffects } from './card_item_verify_confirm_effect';
import { CardItemVerifyConfirmState, cardItemVerifyConfirmReducers } from './card_item_verify_confirm_state';
import { CardItemVerifyConfirmView } from './card_item_verify_confirm_view';

/** Uses a prepaid card for one of its services. */
export const CardItemVerifyConfirmPage = page({
  initState: ({ args }) => new CardItemVerifyConfirmState(args),
  view: CardItemVerifyConfirmView,
  reducers: cardItemVerifyConfirmReducers,
  effects: cardItemVerifyConfirmEffects,
});
