/*
 * Drives the order page through its store, without drawing it, against a demo counter that can
 * refuse, delay, lose or alter replies. The tests then compare the requests sent, the amounts in
 * the demo shop and the state of the page. Most of them concern booking: nothing is booked twice,
 * what a colleague has booked is left out, and typed amounts stay until they are sent.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { MANUFACTURE_STATUS, manufactureOrders } from '@/counter/shop/stock/manufacture_orders';
import { stockOf } from '@/counter/shop/stock/stock_of';
import { ManufactureOrderStatus } from '@/stock_common_plugin/feature/manufacture/model/manufacture_enum';
import { pageContainer } from '@/toolkit/page_container';
import { startPage } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../../common/definition/order_display_action';
import { ManufactureDisplayAction } from './manufacture_display_effect';
import { ManufactureOrderDisplayPage } from './manufacture_order_display_page';

const DETAIL = 'korvex.retail.stock.biz.manufacture.api/1.0.0/queryone';
const PART = 'korvex.retail.stock.manufactureorder.update.part/1.0.0';
const REASON = 'qelkitplugins_ui/showInputDialogView';

/**
 * Starts the page and waits until JG0003 is loaded. `order` and `line` look into the state at each
 * call, so they follow a refresh, and they fail the test where nothing is there.
 */
async function open(counter: ReturnType<typeof demoHost>) {
  // Its row tells the store, too.
  await counter.alter(DETAIL, (order) => void delete order.lpn_id);
  const page = startPage(ManufactureOrderDisplayPage);
  await vi.waitFor(() => expect(page.state.order.value?.bizBillNo).toBe('JG0003'));
  const order = () => page.state.order.value ?? expect.fail('no order');
  const line = (at: number) => order().products?.[at] ?? expect.fail('no line');
  return { page, order, line };
}

it('keeps what is typed for one product while another is finished, and sends the rest without that', async () => {
  const counter = demoHost();
  const { page, order, line } = await open(counter);
  const { amounts } = page.state.shop.value ?? expect.fail('no shop');
  const before = stockOf(41001, line(0).skuId ?? 0);
  amounts.type(order(), line(0), { amountStr: '8' });
  amounts.type(order(), line(1), { amountStr: '5', lossAmountStr: '1' });
  // Refuses the first of the three requests. The second must still carry the 8, which shows that a
  // failed request forgets nothing.
  await counter.refuse(PART, { code: 7, message: '系统繁忙' });
  await expect(page.dispatch(ManufactureDisplayAction.onOrderFinish(line(0)))).rejects.toThrow('系统繁忙');
  await page.dispatch(ManufactureDisplayAction.onOrderFinish(line(0)));
  await page.dispatch(ManufactureDisplayAction.onOrderFinish(undefined));
  const sent = (await counter.sent(PART)) as { items: object[] }[];
  // The refused request is recorded as well, so the comparison starts after it.
  expect(sent.slice(1).map(({ items }) => items)).toMatchObject([
    [{ sku_id: line(0).skuId, amount_str: '8', loss_amount_str: '0' }],
    [{ sku_id: line(1).skuId, amount_str: '5', loss_amount_str: '1' }],
  ]);
  // Stock is kept in thousandths: 8 pieces add 8000, and only once although two requests carried
  // them.
  expect(stockOf(41001, line(0).skuId ?? 0)).toBe(before + 8000);
});

it('books no product again before the order is loaded anew, or where an answer was lost', async () => {
  const counter = demoHost();
  const { page, order, line } = await open(counter);
  const { amounts } = page.state.shop.value ?? expect.fail('no shop');
  const finish = async (only?: ReturnType<typeof line>) =>
    page.dispatch(ManufactureDisplayAction.onOrderFinish(only));
  const made = () => manufactureOrders.get(3).products.map((product) => product.made / 1000);
  // Asked for once before something is booked, and once after that.
  for (const late of [0, 100]) await counter.delay(DETAIL, late);
  amounts.type(order(), line(1), { amountStr: '2' });
  // Not awaited, so that the next product can be booked while the refresh after this one is still
  // on its way.
  void finish(line(0));
  await vi.waitFor(() => expect(made()).toEqual([10, 0]));
  // The order is still on its way, and comes while the next product is booked.
  await counter.delay(PART, 200);
  const second = finish(line(1));
  // The refresh of the first booking arrives within the 200 by which the second is held up.
  await vi.waitFor(() => expect(line(0).status).toBe(ManufactureOrderStatus.finished));
  // Asked for twice.
  for (const _ of [1, 2]) await counter.fail(DETAIL);
  await second;
  // With both attempts to load failed, the page holds an error and no order, although the booking
  // itself went through.
  expect(page.state.order).toMatchObject({ value: null, error: { message: expect.stringMatching('网络') } });
  await page.dispatch(page.state.order.reload());
  // The reload brings out what was booked meanwhile: 10 of the first product and the typed 2 of
  // the second.
  expect([made(), line(1).goodAmountStr]).toEqual([[10, 2], '2']);

  // Another server may keep a product open until all of it is made.
  const [, juices] = manufactureOrders.get(3).products;
  Object.assign(juices ?? {}, { finishedAt: null });
  manufactureOrders.get(3).status = MANUFACTURE_STATUS.partFinished;
  await page.dispatch(page.state.order.reload());
  // Typed on top of the 2 already made: an amount is what this booking adds, not the new total.
  amounts.type(order(), line(1), { amountStr: '3' });
  // The request is carried out and only its answer is lost, so the shop ends at 2 + 3 = 5 while
  // the clerk gets a network error.
  await counter.lose(PART);
  const lost = finish(line(1));
  // It was sent from here, also when the page of a phone call comes on top meanwhile.
  const phoneCall = vi.spyOn(pageContainer, 'inUse', 'get').mockReturnValue({} as never);
  await expect(lost).rejects.toThrow('网络');
  phoneCall.mockRestore();
  // The order is loaded anew after the failure too, and shows the 5.
  await vi.waitFor(() => expect(line(1).goodAmountStr).toBe('5'));
  // With 取消 pressed, further attempts reject as not submitted, both for this product and for all
  // that are left, and the amounts stay at 10 and 5.
  counter.press('取消');
  await expect(finish(line(1))).rejects.toThrow('未提交');
  counter.press('取消');
  await expect(finish()).rejects.toThrow('未提交');
  expect(made()).toEqual([10, 5]);
});

it('leaves out what a colleague has booked since the order was loaded', async () => {
  const counter = demoHost();
  const { page, line } = await open(counter);
  const { skuId } = line(1);
  const [platters] = manufactureOrders.get(3).products;
  // Changed only in the shop: the page still holds this product as processing with nothing made,
  // and the query before the booking finds 10.
  Object.assign(platters ?? {}, { made: 10_000, finishedAt: Date.now() });
  // The server need not keep the order of the products.
  await counter.alter(DETAIL, ({ products }) => void products.reverse());
  await page.dispatch(ManufactureDisplayAction.onOrderFinish(undefined));
  // The reply is reversed, so comparing by position would pair each product with the other one.
  // The request must hold the second product alone.
  expect(await counter.sent(PART)).toMatchObject([{ items: [{ sku_id: skuId }] }]);
  expect(platters?.made).toBe(10_000);
});

it('tells of what it leaves out, unless there was nothing left to book', async () => {
  const counter = demoHost();
  const { page, order, line } = await open(counter);
  const { amounts } = page.state.shop.value ?? expect.fail('no shop');
  const [platters, juices] = manufactureOrders.get(3).products;
  const renew = async () => page.dispatch(ManufactureDisplayAction.onOrderRenew(undefined));
  const juice = { skuId: line(1).skuId, errorMsg: expect.stringMatching('现已入库 2，本次的 3 未再提交。') };
  Object.assign(platters ?? {}, { made: 10_000, finishedAt: Date.now() });
  // A colleague has made 2 while the clerk typed 3. Both products are now further than loaded, so
  // there is nothing to send.
  Object.assign(juices ?? {}, { made: 2000 });
  amounts.type(order(), line(1), { amountStr: '3' });
  // The error names the juice alone, although the platters are left out as well.
  await expect(renew()).rejects.toMatchObject({
    message: expect.stringMatching(/^鲜榨橙汁 1L：现已入库 2/),
    errorDataInfo: { errorItems: [juice] },
  });
  await vi.waitFor(() => expect(line(1).goodAmountStr).toBe('2'));
  // The 3 was not sent, so it is still there after the refresh.
  expect(amounts.of(order(), line(1)).amountStr).toBe('3');
  // Merged with the 3 typed before, hence 3 good and 1 lost in the next message.
  amounts.type(order(), line(1), { lossAmountStr: '1' });
  Object.assign(juices ?? {}, { made: 5000, lost: 1000, finishedAt: Date.now() });
  await expect(renew()).rejects.toThrow('现已入库 良品 5、不良品 1，本次的 良品 3、不良品 1 未再提交');
  await vi.waitFor(() => expect(line(1).status).toBe(ManufactureOrderStatus.finished));
  // Both times each product asked for was left out, so no request went out at all.
  expect(await counter.sent('korvex.retail.stock.manufacture/1.0.0/recomplete')).toEqual([]);
});

it('books nothing of an order that a colleague has voided, and finds no fault with that', async () => {
  const counter = demoHost();
  const { page } = await open(counter);
  manufactureOrders.get(3).status = MANUFACTURE_STATUS.canceled;
  // This has to resolve: the products are left out without an error, and the refresh then shows
  // the order as closed.
  await page.dispatch(ManufactureDisplayAction.onOrderFinish(undefined));
  expect(page.state.order.value?.status).toBe(ManufactureOrderStatus.closed);
  expect(await counter.sent(PART)).toEqual([]);
});

it('forgets what was typed for another plan', async () => {
  const counter = demoHost();
  const { page, order, line } = await open(counter);
  const { amounts } = page.state.shop.value ?? expect.fail('no shop');
  amounts.type(order(), line(0), { amountStr: '8' });
  // The plan is the same after this refresh, so the key is too and the 8 is found again.
  await page.dispatch(OrderDisplayAction.onOrderRefresh(page.state.order.asked));
  expect(amounts.of(order(), line(0))).toMatchObject({ amountStr: '8' });
  // The plan goes from 10 to 20 and the key with it. The 8 is no longer found, and the new plan
  // becomes the amount.
  counter.alter(DETAIL, ({ products: [first] }) => void Object.assign(first, { plan_in_stock_str: '20' }));
  await page.dispatch(OrderDisplayAction.onOrderRefresh(page.state.order.asked));
  expect(amounts.of(order(), line(0))).toMatchObject({ amountStr: '20' });
});

it('finishes what is planned, also where the reply tells that only as a number', async () => {
  const counter = demoHost();
  // Without the text, the 10 and 6 that are sent can only come from the plan given as a number.
  await counter.alter(DETAIL, ({ products }) => {
    for (const product of products) delete product.plan_in_stock_str;
  });
  const { page } = await open(counter);
  await page.dispatch(ManufactureDisplayAction.onOrderFinish(undefined));
  expect(await counter.sent(PART)).toMatchObject([{ items: [{ amount_str: '10' }, { amount_str: '6' }] }]);
});

it('does nothing for those who may not', async () => {
  const counter = demoHost();
  // Set before the page starts, because `init` reads the permission then.
  await counter.set('PERM_MANUFACTURE_EDIT', false);
  const { page } = await open(counter);
  const actions = [
    OrderDisplayAction.createOrder(),
    OrderDisplayAction.onOrderCancel(),
    OrderDisplayAction.onOrderEdit(),
    ManufactureDisplayAction.onOrderCopy(),
    ManufactureDisplayAction.onOrderFinish(undefined),
    ManufactureDisplayAction.onOrderRenew(undefined),
  ];
  for (const action of actions) await page.dispatch(action);
  // One toast for each action and no rejection: a refused action ends normally for its caller.
  expect(await counter.toasts()).toEqual(actions.map(() => '暂无此操作权限'));
  expect(await counter.sent(PART)).toEqual([]);
});

it('shows that an order is voided also when only the reply was lost', async () => {
  const counter = demoHost();
  const { page } = await open(counter);
  await counter.lose('korvex.retail.stock.manufacture/1.0.0/cancel');
  // The answer has to be in place before cancelling opens the dialog that asks for the reason.
  await counter.answer(REASON, { clickedButtonTitle: '作废', inputText: '错单' });
  await expect(page.dispatch(OrderDisplayAction.onOrderCancel())).rejects.toThrow('网络');
  await vi.waitFor(() => expect(page.state.order.value?.status).toBe(ManufactureOrderStatus.closed));
  // The row in the list follows the reloaded detail, through refreshedRow.
  expect(page.state.list.items[0]?.status).toBe(ManufactureOrderStatus.closed);
});
