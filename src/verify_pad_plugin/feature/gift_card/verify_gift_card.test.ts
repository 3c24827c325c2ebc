/*
 * Tests the exchange of gift cards on a started page, with the demo host to answer it. Cards come
 * in with the page's arguments or by a dispatched exchange, and the checks read the state and the
 * toasts. A text given to `counter.answer` serves one exchange: in the first test the same card
 * fails with it and succeeds on the next try.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store/start_page';
import { VerifyGiftCardPage } from './verify_gift_card_page';
import { VerifyGiftCardAction } from './verify_gift_card_state';

const EXCHANGE = 'retail_shopcart_channel/exchangeGiftCard';
const failed = { cardNo: '880010004', exchangeStatus: 3, exchangeFailReason: '系统繁忙' };

it('counts each gift card once, and a success after a failure as a success', async () => {
  const counter = demoHost();
  const cards = startPage(VerifyGiftCardPage, {
    result: '{"card_no":"880010009","denomination":150,"exchange_status":2}',
  });
  const exchange = (code: string) => cards.dispatch(VerifyGiftCardAction.exchangeGiftCard(code));
  for (const code of ['880010001', '880010002', '880010001']) await exchange(code);
  counter.answer(EXCHANGE, JSON.stringify({ result: JSON.stringify(failed) }));
  await exchange(failed.cardNo);
  const counts = () => {
    const { giftCards, exchanged, successAmount } = cards.state;
    return [giftCards.length, exchanged.length, successAmount];
  };
  // The opening card gives 150 and the two new ones 15000 together, while the second scan of
  // 880010001 adds nothing. The failed card is the fourth of the list but not among the three
  // exchanged.
  expect(counts()).toEqual([4, 3, 15150]);
  await exchange(failed.cardNo);
  // The success takes the place of the failure, so the list stays at four while the sum grows by
  // 20000.
  expect(counts()).toEqual([4, 4, 35150]);
});

it('starts empty after an exchange that cannot be read, and takes the next card as it comes', async () => {
  const counter = demoHost();
  const cards = startPage(VerifyGiftCardPage, { result: '{"card_no"' });
  expect(await counter.toasts()).toEqual(['礼品卡兑换失败，请重试']);
  // The card number comes as a number and the amount as text; the state must hold them the other
  // way round.
  const card = { cardNo: 880010001, denomination: '5000', exchangeDate: '2026-05-01', exchangeStatus: '2' };
  counter.answer(EXCHANGE, JSON.stringify({ result: JSON.stringify(card) }));
  await cards.dispatch(VerifyGiftCardAction.exchangeGiftCard('880010001'));
  expect(cards.state).toMatchObject({ giftCards: [{ cardNo: '880010001' }], successAmount: 5000 });
});

it('keeps the time of an exchange that the host does not date', async () => {
  demoHost().answer(EXCHANGE, JSON.stringify({ result: '{"card_no":"1","exchange_status":2}' }));
  const cards = startPage(VerifyGiftCardPage);
  const before = Date.now();
  await cards.dispatch(VerifyGiftCardAction.exchangeGiftCard('1'));
  expect(cards.state.giftCards[0]?.exchangeDate).toBeGreaterThanOrEqual(before);
});

// An empty error does not count as one: the message then comes from the missing result. A named
// error wins even when there is a result beside it.
it.each([
  [null, '兑换失败，请重试'],
  ['{"error":""}', '兑换失败，请重试'],
  ['{"error":"卡已冻结","result":"{}"}', '卡已冻结'],
  ['{"result":"x"}', '兑换失败，请重试'],
])('says what is wrong with the answer %s', async (answer, message) => {
  const counter = demoHost();
  const cards = startPage(VerifyGiftCardPage);
  counter.answer(EXCHANGE, answer);
  await cards.dispatch(VerifyGiftCardAction.exchangeGiftCard('1'));
  expect(cards.state.giftCards).toEqual([]);
  expect(await counter.toasts()).toEqual([message]);
});
