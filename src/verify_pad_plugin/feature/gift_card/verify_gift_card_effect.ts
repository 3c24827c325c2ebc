/*
 * Turns scanned codes into gift cards of the page's state. Each code that is not empty becomes an
 * exchange action, the host is asked to exchange it, and its answer ends as a card for the reducer
 * or as a toast. The exchange that opened the page is added by the same action, without asking the
 * host again.
 */
import { RetailShopCartChannel } from '@/common_plugin/service/channel/retail_shop_cart_channel';
import { RetailVirtualInputChannel } from '@/common_plugin/service/channel/retail_virtual_input_channel';
import { KQToast } from '@/qelkitplugins_ui';
import { readJson } from '@/toolkit/host_link';
import { closePage } from '@/toolkit/page_container';
import { effectTable, Lifecycle } from '@/toolkit/page_store';
import { GiftCardExchangeResult } from '@/verify_common_plugin/feature/scan_verify/model/gift_card_exchange_result';
import { VerifyGiftCardAction, type VerifyGiftCardState } from './verify_gift_card_state';

interface Answer {
  error?: unknown;
  result?: string | null;
}

export const verifyGiftCardEffects = effectTable<VerifyGiftCardState>()
  .on(Lifecycle.initState, (context) => {
    RetailVirtualInputChannel.register(
      context,
      (code) => code && context.dispatch(VerifyGiftCardAction.exchangeGiftCard(code)),
    );
    const { result } = context.state;
    // The page is already registered for codes here, so a first result that cannot be read costs a
    // toast and no more.
    try {
      if (typeof result === 'string') context.dispatch(VerifyGiftCardAction.addGiftCard(readCard(result)));
    } catch {
      KQToast.showError(context.anchor, '礼品卡兑换失败，请重试');
    }
  })
  .on(VerifyGiftCardAction.exchangeGiftCard, async ({ anchor, dispatch }, code) => {
    const answer = await RetailShopCartChannel.exchangeGiftCard(code);
    const card = readAnswer(answer);
    if (typeof card === 'string') KQToast.showError(anchor, card);
    else dispatch(VerifyGiftCardAction.addGiftCard(card));
  })
  .on(VerifyGiftCardAction.goBack, ({ anchor }) => closePage(anchor));

/** An exchange of which the host names no time has just been made. */
function readCard(result: string) {
  const card = GiftCardExchangeResult.fromJson(readJson(result));
  card.exchangeDate ??= Date.now();
  return card;
}

/** What became of the card, or why nothing did. */
function readAnswer(answer: string | null): GiftCardExchangeResult | string {
  try {
    // JSON within JSON: `result` is itself a text, which `readCard` parses. A missing answer or
    // result becomes an empty text, which cannot be read and so ends in the catch.
    const { error, result } = readJson(answer ?? '') as Answer;
    return error ? String(error) : readCard(result ?? '');
  } catch {
    return '兑换失败，请重试';
  }
}
