/*
 * Runs the price page against the demo host through a reduction whose answer gets lost. It follows
 * two amounts, the total that the page works out and what is due according to the loaded window,
 * to see that both are right after the reload.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { ORDER_STATE, stateOf } from '@/counter/shop/order/order_facts';
import { orders } from '@/counter/shop/order/orders';
import { startPage } from '@/toolkit/page_store';
import { dueNow, goodsTotal } from '@/trade_common_plugin/feature/change_price/price_change';
import { ChangePricePage } from './change_price_page';
import { GoodsPriceChangeAction } from './change_price_state';

const CHANGE = 'korvex.retail.trade.seller.order.changeprice/1.0.0';

it('begins with what is due, and after a lost answer says what is due now', async () => {
  const counter = demoHost();
  const order = orders.rows.find((one) => stateOf(one) === ORDER_STATE.toPay);
  if (!order) throw new Error('No order to pay');
  // A promotion makes the amount differ from the plain sum of the lines, so a total that ignored
  // it would be noticed.
  order.promotion = { name: '满减', amount: 990 };
  order.amount -= 990;
  const page = startPage(ChangePricePage, { orderNo: order.orderNo });
  await expect.poll(() => page.state.priceWindow.value).not.toBeNull();
  // Null until the window is loaded; reads the state anew at each call, as the polling below
  // needs.
  const amounts = () => {
    const { priceWindow, entered } = page.state;
    return priceWindow.value && [goodsTotal(priceWindow.value, entered), dueNow(priceWindow.value)];
  };
  const { amount } = order;
  expect(amounts()).toEqual([amount, null]);

  const itemId = String(order.lines[0]?.id);
  // Typed in yuan while amounts count in cents: '20' takes off 20 × 100 = 2000.
  const change = { [itemId]: { changeType: 'reduce' as const, typed: '20' } };
  page.dispatch(GoodsPriceChangeAction.update({ change, postage: null }));
  counter.lose(CHANGE);
  await expect(page.dispatch(GoodsPriceChangeAction.submitChange())).rejects.toThrow('是否已保存');
  // The change was saved although its answer was lost. The 2000 come off once, not again for the
  // entry that was typed.
  await expect.poll(amounts).toEqual([amount - 2000, amount - 2000]);
  // So do the host's pages.
  expect(await counter.sent('retail_trade_channel/refresh_trade_list')).toHaveLength(1);
});
