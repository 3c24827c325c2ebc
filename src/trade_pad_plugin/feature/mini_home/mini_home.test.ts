/*
 * Runs the order list and the detail page of the small device against a demo host. Most tests
 * start both pages, act on one through actions, then check the state, the requests the host has
 * received or its toasts. Changes that arrive by themselves, from the host or the other page, are
 * awaited with `vi.waitFor`; those that follow from a dispatch are checked right after it.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { orderByNo } from '@/counter/shop/order/order_details';
import { startPage } from '@/toolkit/page_store';
import { wait } from '@/toolkit/wait';
import { Attributes, DetailButton } from '@/trade_common_plugin/feature/order/model/detail/order_detail';
import { OrderDetailAction } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_action';
import { TradeChannel } from '@/trade_common_plugin/module/channel/trade_channel';
import { KQTradeDetailComponent } from './kq_trade_detail_component';
import { KQTradeMiniPosOrderPage } from './mini_home_page';
import { KQTradeMiniPosOrderAction, order, orderNoOf, orders } from './mini_home_state';

/**
 * The demo host finds calls by these names, to delay them, make them fail or list what was sent.
 */
const SEARCH = 'korvex.retail.trademanager.order.list.search/1.0.1';
const DETAIL = 'korvex.retail.minipos.order.query.detail/1.0.0';
const OPERATION = 'retail_trade_channel/handle_order_operation';

const openList = async () => {
  // What the till has sold without network would come on top of the list a little later.
  await TradeChannel.syncOfflineOrderInfo();
  const page = startPage(KQTradeMiniPosOrderPage);
  // An open order is the last step of starting: the list has to be there before its first row can
  // open.
  await vi.waitFor(() => expect(page.state.order.value).not.toBeNull());
  return page;
};

const openOrder = async (orderNo: string) => {
  const page = startPage(KQTradeDetailComponent, { orderNo });
  // Waits for the end of loading, not for a value, so that an order that fails to load can be
  // opened as well.
  await vi.waitFor(() => expect(page.state.detail.isLoading).toBe(false));
  return page;
};

const event = (code: string) => OrderDetailAction.eventHandle(`operation?code=${code}`);

it('opens the latest order, and keeps it open while more and newer ones come', async () => {
  demoHost();
  const page = await openList();
  const [first, second] = page.state.orders.items;
  expect(page.state.order.value).toBe(first);
  if (second) await page.dispatch(order.load(second));
  await page.dispatch(orders.loadMore());
  // Two pages of 20.
  expect(page.state.orders.items).toHaveLength(40);
  await page.dispatch(orders.reload());
  expect(page.state.order.value).toBe(second);
});

it('an order that is cancelled stays open, also where the list has it no longer', async () => {
  const counter = demoHost();
  const page = await openList();
  const stateOfOpen = () => {
    // The row is looked up anew in the list, as the object that was opened still carries the old
    // state.
    const { asked } = page.state.order;
    return page.state.orders.items.find((row) => orders.isSame(row, asked))?.mainOrderInfo?.stateDesc;
  };
  const row = page.state.orders.items.find(({ mainOrderInfo }) => mainOrderInfo?.stateDesc === '待付款');
  if (row) await page.dispatch(order.load(row));
  const detail = await openOrder(row ? orderNoOf(row) : '');
  await detail.dispatch(event('cancel'));
  // The cancelling happens on the detail page; the list has to learn of it without being told
  // here.
  await vi.waitFor(() => expect(stateOfOpen()).toBe('交易关闭'));
  await vi.waitFor(() => expect(detail.state.detail.value?.header?.title).toBe('交易关闭'));
  // From now on the search finds nothing, so the reload leaves no row for the open order.
  await counter.answer(SEARCH, { data: [] });
  await page.dispatch(orders.reload());
  expect(page.state.order.value).toBe(row);
});

const SYNC = 'retail_trade_channel/sync_offline_order';

it('lists what the till has uploaded', async () => {
  const counter = demoHost();
  // Slows the upload, so that the offline orders can be seen before they are gone.
  await counter.delay(SYNC, 60);
  const page = startPage(KQTradeMiniPosOrderPage);
  await vi.waitFor(() => expect(page.state.hasOfflineOrders).toBe(true));
  await vi.waitFor(() => expect(page.state.orders.items.map(orderNoOf)).toContain('LX41001000001'));
  expect(page.state.hasOfflineOrders).toBe(false);
});

it('keeps the order open that was tapped while the till uploaded it', async () => {
  const counter = demoHost();
  await counter.set('offline', true);
  const page = startPage(KQTradeMiniPosOrderPage);
  const openNo = () => page.state.order.asked && orderNoOf(page.state.order.asked);
  await vi.waitFor(() => expect(page.state.hasOfflineOrders).toBe(true));
  await page.dispatch(KQTradeMiniPosOrderAction.changeDataSource({ isOffline: true }));
  // Both delays hold open the time in which the tap below falls: the upload is under way and the
  // new list not yet there.
  await counter.delay(SYNC, 60);
  await counter.delay(SEARCH, 60);
  await counter.set('offline', false);
  // The second upload is the one that the returning network starts.
  await vi.waitFor(async () => expect(await counter.sent(SYNC)).toHaveLength(2));
  const [first, second] = page.state.orders.items;
  await page.dispatch(order.load(second ?? (first as never)));
  const tapped = openNo();
  // The list goes back to online data by itself. The open order is checked here and again once the
  // new rows are in, since either step could replace it.
  await vi.waitFor(() => expect(page.state.orders.asked.isOfflineData).toBe(false));
  expect(openNo()).toBe(tapped);
  await vi.waitFor(() => expect(page.state.orders.items.map(orderNoOf)).toContain(tapped));
  expect(openNo()).toBe(tapped);
});

it('shows anew what was cancelled as the network went, and has the till upload once at a time', async () => {
  const counter = demoHost();
  const page = await openList();
  const row = page.state.orders.items.find(({ mainOrderInfo }) => mainOrderInfo?.stateDesc === '待付款');
  const orderNo = row ? orderNoOf(row) : '';
  const detail = await openOrder(orderNo);
  expect(page.state.hasOfflineOrders).toBe(false);
  // One offline order, even an empty one, is enough for `hasOfflineOrders`.
  await counter.alter('retail_trade_channel/get_offline_orders', () => '[{}]');
  await counter.set('offline', true);
  // Closed in the demo shop directly, not through the page, so the detail page can only learn of
  // it by loading anew.
  orderByNo(orderNo).closedAt = Date.now();
  await vi.waitFor(() => expect(page.state.hasOfflineOrders).toBe(true));

  let [running, ended] = [0, 0];
  vi.spyOn(TradeChannel, 'syncOfflineOrderInfo').mockImplementation(async () => {
    // An upload that began during another would make this 2 and throw, and would then be missing
    // from `ended`.
    expect(++running).toBe(1);
    await wait(20);
    running--;
    ended++;
    return true;
  });
  // The network is reported back twice in a row, the second time while the first upload may still
  // be running.
  for (const _ of ['back', 'and again']) await counter.set('offline', false);
  await vi.waitFor(() => expect(detail.state.detail.value?.header?.title).toBe('交易关闭'));
  await vi.waitFor(() => expect(ended).toBe(2));
  // The spy sits on an object that the other tests share.
  vi.restoreAllMocks();
});

it('looks for a scanned order among all, and keeps what is searched for when the filters change', async () => {
  const counter = demoHost();
  const page = await openList();
  const { filter, search } = KQTradeMiniPosOrderAction;
  const filters = { orderStatus: { title: '交易关闭', value: 99 } };
  await page.dispatch(filter(filters));
  await page.dispatch(search({ searchField: 'E1', isScanned: true }));
  await page.dispatch(filter(filters));
  const paged = { page_no: 1, page_size: 20 };
  // The scan drops the order state from the request, and the filter chosen after it joins the
  // search. `slice` leaves out the request made by opening the list.
  expect((await counter.sent(SEARCH)).slice(-3)).toEqual([
    { ...paged, order_state: 99 },
    { ...paged, search_field: 'E1' },
    { ...paged, search_field: 'E1', order_state: 99 },
  ]);
  // The search ends once its field has been emptied, and with it what it looks through.
  await page.dispatch(search({ searchField: 'E1', isScanned: true }));
  // Only the text is emptied, with no action; the reload has to notice it. State 99 is then back,
  // though the scan had set it aside.
  page.state.search.text = '';
  await page.dispatch(orders.reloadInPlace('news'));
  expect((await counter.sent(SEARCH)).at(-1)).toEqual({ ...paged, order_state: 99 });
});

it('prints once for two taps, and again after a failure', async () => {
  const counter = demoHost();
  const page = await openList();
  const orderNo = orderNoOf(page.state.orders.items[0] as never);
  const detail = await openOrder(orderNo);
  // The first try fails, the second prints and the third is swallowed: three taps, two requests,
  // as the failed one was sent too.
  await counter.fail(OPERATION);
  await expect(detail.dispatch(event('print_order'))).rejects.toThrow();
  await detail.dispatch(event('print_order'));
  await detail.dispatch(event('print_order'));
  const sent = { biz: 'SALE_ORDER', orderNo, event: 'operation?code=print_order' };
  expect(await counter.sent(OPERATION)).toEqual([sent, sent]);
});

it('changes no price without the right to, and nothing that is disabled', async () => {
  const counter = demoHost();
  const page = await openList();
  const detail = await openOrder(orderNoOf(page.state.orders.items[0] as never));
  // The first operation of this order is disabled and has a reason, which becomes the toast. The
  // button with an empty reason below gets the general text.
  const [cancel] = detail.state.detail.value?.operations ?? [];
  if (cancel) await detail.dispatch(OrderDetailAction.operate(cancel));
  const silent = new DetailButton({ disable: true, attributes: new Attributes({ reasonDesc: '' }) });
  await detail.dispatch(OrderDetailAction.operate(silent));
  await counter.set('PERM_ORDER_CHANGE_PRICE', false);
  await detail.dispatch(event('change_price'));
  // None of the three tries may reach the host; each leaves one toast, in the order of the tries.
  expect(await counter.sent(OPERATION)).toEqual([]);
  expect(await counter.toasts()).toEqual(['交易成功的订单不能修改', '按钮不可操作', '当前账号无改价权限']);
});

it('says why an order has not loaded, and loads it anew', async () => {
  const counter = demoHost();
  const page = await openList();
  // Set after the list has opened, so that it meets the detail page's request.
  await counter.refuse(DETAIL, { code: 500, message: '网络繁忙' });
  const detail = await openOrder(orderNoOf(page.state.orders.items[0] as never));
  expect(detail.state.detail).toMatchObject({ value: null, error: { message: '网络繁忙' } });
  // The reload action comes from the loaded state itself, and the refusal held for one request
  // only.
  await detail.dispatch(detail.state.detail.reload());
  expect(detail.state.detail.value).not.toBeNull();
});
