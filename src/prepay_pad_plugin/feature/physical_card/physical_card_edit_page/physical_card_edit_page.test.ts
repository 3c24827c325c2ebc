/*
 * Plays the cashier's steps on the card page against a demo host and checks the form, the requests
 * sent and the cart. Nearly every test opens a new host and page, enters a number by typing or by
 * the reader, and then dispatches actions in the order a cashier would cause them. Delayed and
 * failing answers create the overlaps that matter: a card read during a search, or a price that
 * arrives after adding was pressed. The last tests call the service directly, without a page.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { cart } from '@/counter/shop/cart/cart';
import { writeJson } from '@/toolkit/host_link';
import { startPage } from '@/toolkit/page_store';
import { wait } from '@/toolkit/wait';
import { PhysicalCardService } from '../../../common/service/physical_card_service';
import { PhysicalCardModeType } from '../model/physical_card_model';
import { PhysicalCardEditPage } from './physical_card_edit_page';
import { PhysicalCardEditAction as Action } from './physical_card_edit_state';

/**
 * Where a test finds no request of this name, adding stopped before the sale was put to the
 * server.
 */
const CHECK = 'korvex.retail.carvoucherbiz.verify.buycard/1.0.0';
const TEMPLATES = 'korvex.retail.cardvoucherbiz.query.buycard/1.0.1';
const HAND_OVER = 'PrepayPadModuleService/addPhysicalCard';
const MODAL = 'retail_home_channel/openModal';
const MAY_CHANGE = 'korvex.cardvoucher.entitycardsale.get.getmodifyamountconfig/1.0.0';

/**
 * The host must exist before the page starts, since starting registers the card reader and asks
 * whether amounts may be changed. The state is handed out through a function because reducers
 * replace it; a state taken once would be out of date after the next action. An empty object is
 * enough as the field: only a text of exactly five digits gets as far as using it.
 */
function open() {
  const counter = demoHost();
  const page = startPage(PhysicalCardEditPage);
  const { dispatch } = page;
  const type = (text: string) => dispatch(Action.inputCardNo({ text, field: {} as Element }));
  return { counter, dispatch, type, now: () => page.state };
}

it('sells a card with the template that belongs to its number', async () => {
  const { counter, dispatch, type, now } = open();
  await type('000000000098');
  await dispatch(Action.focusCardNo());
  expect(now().model).toMatchObject({ singlePrincipal: 9000, singleFreeGold: 1000 });
  expect(now().principal.text).toBe('90.00');

  // The failure holds for one call, so the second attempt below succeeds with the number that
  // stayed in the field.
  counter.fail(HAND_OVER);
  void dispatch(Action.addCardAction());
  await vi.waitFor(async () => expect(await counter.sent(HAND_OVER)).toHaveLength(1));
  expect(cart.value.physicalCards).toHaveLength(0);
  // That nothing changes cannot be waited for, so the failure gets a moment to work through before
  // the number is checked.
  await wait(10);
  expect(now().model.startCardNumber).toBe('000000000098');

  await dispatch(Action.addCardAction());
  expect(cart.value.physicalCards).toMatchObject([
    { allCardNumber: ['000000000098'], itemResponse: { tag_id: 501, is_checked: null } },
  ]);
  // The count is kept in thousandths: 1000 is one card, which is what an emptied form starts with.
  expect(now().model).toMatchObject({ startCardNumber: '', templateModel: null, count: 1000 });
  expect(now().principal.text).toBe('0.00');
});

// In floating point 19.99 * 100 falls just below 1999, so cutting off the fraction would lose a
// fen. With the bonus of 0.01 the denomination is 1999 + 1 = 2000. The three numbers run from 998
// to 1000 and keep their leading zeros, twelve digits each.
it('sends whole fen, and numbers as long as the first', async () => {
  const { counter, dispatch, type } = open();
  dispatch(Action.selectModeAction(PhysicalCardModeType.multiple));
  await type('000000000998');
  await dispatch(Action.focusCardNo());
  await dispatch(Action.inputCardCount('3'));
  await dispatch(Action.inputPrincipalAction('19.99'));
  await dispatch(Action.inputFreeGoldAction('0.01'));
  await dispatch(Action.addCardAction());
  expect(await counter.sent(CHECK)).toMatchObject([
    { card_no_rang_list: [{ num: 3, price: 1999, denomination: 2000, card_no_end: '000000001000' }] },
  ]);
  expect(cart.value.physicalCards[0]?.allCardNumber).toEqual([
    '000000000998',
    '000000000999',
    '000000001000',
  ]);
});

it('sells a card also when the server leaves out which price is not preselected', async () => {
  const { counter, dispatch, type } = open();
  // Only the first price decides whether a template found by number is used, so the missing flag
  // on the second must not stand in the way.
  counter.alter(TEMPLATES, ({ items }) => void delete items[0].product_infos[1].select);
  await type('000000000098');
  await dispatch(Action.focusCardNo());
  await dispatch(Action.addCardAction());
  expect(cart.value.physicalCards).toMatchObject([{ singlePrincipal: 9000 }]);
});

it('lets no late template replace what belongs to another number', async () => {
  const { counter, dispatch, type, now } = open();
  await type('000000000098');
  counter.delay(TEMPLATES, 20);
  const lookedUp = dispatch(Action.focusCardNo());
  await type('000000100098');
  // Waits until the late answer has arrived. askForTemplate then sees another number in the field
  // and drops it.
  await lookedUp;
  expect(now().model.templateModel).toBeNull();
});

it('keeps an amount that was typed before the template came, and sells nothing without its template', async () => {
  const { counter, dispatch, type, now } = open();
  await type('000000000098');
  counter.delay(TEMPLATES, 20);
  const lookedUp = dispatch(Action.focusCardNo());
  // Typing an amount asks for the template too, but joins the search already running for this
  // number. The typed 8000 stays, the template adds its bonus of 1000, and the denomination
  // becomes 9000.
  dispatch(Action.inputPrincipalAction('80'));
  await lookedUp;
  expect(now().model).toMatchObject({
    singlePrincipal: 8000,
    singleFreeGold: 1000,
    singleDenomination: 9000,
  });

  await type('000000100098');
  // The form still has the template of the card before. Adding must not fall back on it when the
  // search for the new number fails.
  counter.fail(TEMPLATES);
  void dispatch(Action.focusCardNo());
  await dispatch(Action.addCardAction());
  expect(await counter.sent(CHECK)).toHaveLength(0);
});

// Adding sells only when the price was already in the form. For the second card the first attempt
// fails and leaves the old 90.00, and the next one finds 100.00 but stops there so that the
// cashier sees it. The card from the reader likewise needs one attempt to show 45.00 and another
// to sell.
it('sells a card only at the price that was shown for it', async () => {
  const { counter, dispatch, type, now } = open();
  const add = () => dispatch(Action.addCardAction());
  await type('000000000098');
  await dispatch(Action.focusCardNo());
  expect(now().principal.text).toBe('90.00');

  await type('000000100098');
  counter.fail(TEMPLATES);
  await add();
  expect(now().principal.text).toBe('90.00');
  await add();
  expect(now().principal.text).toBe('100.00');
  expect(now().model.itemResponse).toBeNull();
  expect(await counter.sent(CHECK)).toHaveLength(0);

  await counter.card('6000100200300400');
  await add();
  expect(now().principal.text).toBe('45.00');
  expect(await counter.sent(CHECK)).toHaveLength(0);
  await add();
  expect(cart.value.physicalCards).toMatchObject([{ singlePrincipal: 4500, itemResponse: { tag_id: 502 } }]);
});

it('sells a card that was read at the price that was typed for it', async () => {
  const { counter, dispatch, now } = open();
  await counter.card('000000000098');
  counter.fail(TEMPLATES);
  // Reading a card starts no search, but typing an amount does. This one fails with a toast; the
  // end of a search clears its number, so typing 50 starts a new one.
  dispatch(Action.inputPrincipalAction('5'));
  await vi.waitFor(async () => expect(await counter.toasts()).toHaveLength(1));
  dispatch(Action.inputPrincipalAction('50'));
  await vi.waitFor(() => expect(now().model.templateModel).not.toBeNull());
  await dispatch(Action.addCardAction());
  expect(cart.value.physicalCards).toMatchObject([{ singlePrincipal: 5000, singleFreeGold: 1000 }]);
});

it('keeps a price that was typed before the card was read, but for that card alone', async () => {
  const { counter, dispatch, now } = open();
  // No number is in the field yet, so this starts no search. The price waits for the next card,
  // which adds its own bonus of 1000, and the card after that shows its own 10000 again.
  dispatch(Action.inputPrincipalAction('50'));
  await counter.card('000000000098');
  await dispatch(Action.addCardAction());
  expect(now().model).toMatchObject({ singlePrincipal: 5000, singleFreeGold: 1000 });
  await counter.card('000000100098');
  await dispatch(Action.addCardAction());
  expect(now().model).toMatchObject({ singlePrincipal: 10000 });
});

it('asks for the template of a card that the server has none for, and keeps the chosen one', async () => {
  const { counter, dispatch, type, now } = open();
  await type('000000000098');
  await dispatch(Action.focusCardNo());
  const chosen = now().model.templateModel;
  await counter.card('777777');
  await dispatch(Action.addCardAction());
  expect(now().model).toMatchObject({ templateModel: null, singlePrincipal: 0, itemResponse: null });
  expect(await counter.toasts()).toEqual(['请先选择卡模版']);

  counter.answer(MODAL, { templateModel: chosen?.toJson() });
  await dispatch(Action.chooseCardTemplate());
  // The number counts as priced once a template was chosen for it. Searching again would find
  // nothing for 777777 and empty the form.
  await dispatch(Action.focusCardNo());
  void dispatch(Action.addCardAction());
  const sold = { card_no_rang_list: [{ card_no_start: '777777', price: 9000 }] };
  await vi.waitFor(async () => expect(await counter.sent(CHECK)).toMatchObject([sold]));
});

it('keeps what was entered for a card where its template is chosen again', async () => {
  const { counter, dispatch, type, now } = open();
  await type('000000000098');
  await dispatch(Action.focusCardNo());
  const { templateModel } = now().model;
  counter.answer(MODAL, { denominationModel: templateModel?.productInfos[1]?.toJson() });
  await dispatch(Action.chooseDenomination());
  dispatch(Action.inputPrincipalAction('150'));
  const entered = now().model;
  expect(entered.denominationModel?.originalPrice).toBe(20_000);
  // The host returns the template as new JSON, so applyTemplate recognises it by content, not by
  // identity. The chosen denomination of 20000 and the typed 150 therefore survive.
  counter.answer(MODAL, { templateModel: templateModel?.toJson() });
  await dispatch(Action.chooseCardTemplate());
  expect(now().model).toEqual(entered);
});

it('gives a template that was chosen for one card to no other', async () => {
  const { counter, dispatch, type, now } = open();
  await type('000000000098');
  await dispatch(Action.focusCardNo());
  const { templateModel } = now().model;
  counter.answer(MODAL, { templateModel: templateModel?.toJson() });
  // The delay leaves time to read another card while the host's page is open. The template chosen
  // for the first number is then dropped, and adding looks up the new card's own.
  counter.delay(MODAL, 20);
  const chosen = dispatch(Action.chooseCardTemplate());
  await counter.card('6000100200300400');
  await chosen;
  await dispatch(Action.addCardAction());
  expect(now().principal.text).toBe('45.00');
});

it.each(['the first card', 'a card after a priced one', 'a card with a typed price'])(
  'shows the price of a card that was read while %s was looked up to sell it',
  async (which) => {
    const { counter, dispatch, type, now } = open();
    if (which === 'a card after a priced one') {
      await type('000000100098');
      await dispatch(Action.focusCardNo());
    }
    await type('000000000098');
    counter.delay(TEMPLATES, 20);
    // In this case typing starts the delayed search, and the typed 50 must not pass to the card
    // that is read next.
    if (which === 'a card with a typed price') dispatch(Action.inputPrincipalAction('50'));
    const added = dispatch(Action.addCardAction());
    await counter.card('6000100200300400');
    await added;
    expect(now().model.singlePrincipal).toBe(4500);
    expect(await counter.toasts()).toEqual([]);
    expect(await counter.sent(CHECK)).toEqual([]);
  },
);

it('shows a card’s own price again after one was typed for another card', async () => {
  const { counter, dispatch, type, now } = open();
  await type('000000000098');
  await dispatch(Action.focusCardNo());
  await counter.card('6000100200300400');
  counter.delay(TEMPLATES, 20);
  // The 50 belongs to the card ending in 0400, whose search is still running when the first card
  // is read again. Neither that price nor the late template may reach the first card.
  dispatch(Action.inputPrincipalAction('50'));
  await counter.card('000000000098');
  await dispatch(Action.addCardAction());
  expect(now().model.singlePrincipal).toBe(9000);
  expect(await counter.sent(CHECK)).toEqual([]);
});

it('sells at the shop’s price what was typed before it said that amounts are fixed', async () => {
  const { counter, dispatch, type, now } = open();
  counter.set('prepayFundsEditable', false);
  // This still comes in time after the page has started, because the page waits for the tablet's
  // memory before it asks the server. The typed 1 is accepted until the answer arrives; the first
  // attempt to add then only restores 10000, and the second sells.
  counter.delay(MAY_CHANGE, 50);
  await type('000000100098');
  await dispatch(Action.focusCardNo());
  dispatch(Action.inputPrincipalAction('1'));
  await dispatch(Action.addCardAction());
  expect(now()).toMatchObject({ fundsEditable: false, model: { singlePrincipal: 10000 } });
  expect(await counter.sent(CHECK)).toEqual([]);
  await dispatch(Action.addCardAction());
  expect(cart.value.physicalCards).toMatchObject([{ singlePrincipal: 10000, singleDenomination: 10000 }]);
  expect(now().principal.text).toBe('0.00');
});

it('offers what the card in the field can be worth, not the one before', async () => {
  const { counter, dispatch, type, now } = open();
  await type('000000000098');
  await dispatch(Action.focusCardNo());
  await type('000000100098');
  counter.delay(TEMPLATES, 50);
  void dispatch(Action.focusCardNo());
  counter.answer(MODAL, null);
  await dispatch(Action.chooseDenomination());
  // Read after the wait, when the template of the second number has replaced that of the first.
  const offered = now().model.templateModel?.productInfos.map((info) => info.toJson());
  expect(await counter.sent(MODAL)).toMatchObject([{ params: { denominationList: writeJson(offered) } }]);
  expect(now().model.singlePrincipal).toBe(10000);

  // An emptied number field makes the template in the form one of an earlier card, so the cashier
  // gets a message instead of its list.
  await type('');
  await dispatch(Action.chooseDenomination());
  expect(await counter.toasts()).toEqual(['请先选择卡模板']);
});

it('remembers on the tablet that amounts are fixed', async () => {
  const { counter, dispatch, now } = open();
  counter.set('prepayFundsEditable', false);
  await dispatch(Action.queryFundsEditable());
  expect(now().fundsEditable).toBe(false);
  // With the server failing, the new page can know only from the tablet that amounts are fixed.
  counter.fail(MAY_CHANGE);
  const again = startPage(PhysicalCardEditPage);
  await vi.waitFor(() => expect(again.state.fundsEditable).toBe(false));
});

it('finds no customer where the server answers with nothing', async () => {
  demoHost().answer('korvex.cardvoucher.buyCardTagService.query.pageQueryTagByName/1.0.0', null);
  expect(await PhysicalCardService.queryPurchasCustomer('周')).toEqual([]);
});

// At 100 a page, 250 templates take three requests. An empty page ends the search even though the
// total promises more, as otherwise it would go on asking. A total of 0 still costs one request,
// which is what reveals it.
it.each([
  { total: 250, sizes: [100, 100, 50], pages: 3 },
  { total: 250, sizes: [100, 0], pages: 2 },
  { total: 0, sizes: [0], pages: 1 },
])('asks for $pages pages of $total templates that come as $sizes', async ({ total, sizes, pages }) => {
  const counter = demoHost();
  const template = { template_name: '卡', template_no: 'T', product_infos: [] };
  let asked = 0;
  // The answers are used up in this order, one for each request.
  for (const size of sizes)
    counter.answer(TEMPLATES, {
      paginator: { page: ++asked, pageSize: 100, totalCount: total },
      items: Array.from({ length: size }, () => template),
    });
  const all = await PhysicalCardService.loopQueryCardTemplate('1');
  expect(all).toHaveLength(sizes.reduce((sum, size) => sum + size, 0));
  expect(await counter.sent(TEMPLATES)).toHaveLength(pages);
});
