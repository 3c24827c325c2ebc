/*
 * Drives the card confirmation page against a demo host, from the arguments that open it to the
 * request that uses the card. The tests dispatch the page's actions and then look at what was
 * sent, which toasts appeared and how many uses the card has left.
 */
import { expect, it } from 'vitest';
import { MapExt } from '@/common_plugin/utils/map_ext';
import { demoHost } from '@/counter/demo_host';
import { timesCardOf } from '@/counter/shop/verify/times_cards';
import { lastVerification, type Voucher, vouchers } from '@/counter/shop/verify/vouchers';
import { startPage } from '@/toolkit/page_store/start_page';
import { CardItemVerifyConfirmPage } from './card_item_verify_confirm_page';
import { CardItemVerifyConfirmAction as Action } from './card_item_verify_confirm_state';

const CONSUME = 'korvex.retail.card.create.consume/1.0.0';

/** The page as a scan opens it, with keys in the other style. */
function openCard(changes: object = {}) {
  const counter = demoHost();
  const card = vouchers.rows.find(({ kind }) => kind === 'times_card') as Voucher;
  // The changes are laid over the card before its keys are converted, so the cases below write
  // them in snake_case.
  const data = MapExt.snakeToCamelCase({ ...timesCardOf(card), ...changes });
  return { counter, card, confirm: startPage(CardItemVerifyConfirmPage, { data, storeLpnId: 41002 }) };
}

it('takes uses of a card for the chosen service, in the store that the page was opened for', async () => {
  const { counter, card, confirm } = openCard();
  // The card has two services and none is chosen yet, so this press must send nothing.
  await confirm.dispatch(Action.onVerify());
  expect(await counter.sent(CONSUME)).toEqual([]);
  const [other, service] = confirm.state.couponInfo?.services ?? [];
  if (!other || !service) throw new Error('The card pays for two services.');
  confirm.dispatch(Action.updateSelectedService(other));
  confirm.dispatch(Action.updateVerifyNum(3));
  confirm.dispatch(Action.updateSelectedService(service));
  // Moving to another service has put the count back from 3 to 1.
  expect(confirm.state.verifyNum).toBe(1);
  confirm.dispatch(Action.updateVerifyNum(2));
  // Choosing the same service again must keep the count of 2, which the request then carries.
  confirm.dispatch(Action.updateSelectedService(service));
  await confirm.dispatch(Action.onVerify());
  expect(await counter.sent(CONSUME)).toMatchObject([
    {
      card_no: 'K2600600001',
      service_goods_list: [{ verify_count: 2, left_times: 3, goods_name: '头皮护理' }],
    },
  ]);
  expect(card.left).toBe(3);
  expect(lastVerification('times_card')).toMatchObject({ storeId: 41002 });
});

// Each case stops at a different check: no uses left, a goods id of 0, no service at all. A single
// service is chosen by the state itself, so the first two cases get past the check for a choice.
it.each([
  [{ services: [{ goods_id: 1, remaining_count: 0 }] }, '剩余次数不足'],
  [{ services: [{ goods_id: 0, remaining_count: 5 }] }, '当前服务缺少门店商品信息，暂无法核销'],
  [{ services: [] }, '请选择核销服务'],
])('sends nothing for the card %j', async (changes, message) => {
  const { counter, confirm } = openCard(changes);
  await confirm.dispatch(Action.onVerify());
  expect(await counter.sent(CONSUME)).toEqual([]);
  expect(await counter.toasts()).toEqual([message]);
});
