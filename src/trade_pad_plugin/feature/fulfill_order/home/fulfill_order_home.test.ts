/*
 * Runs the fulfilment home page against a simulated host and checks both the page state and the
 * calls the host received. Each test creates its demoHost before it starts a page, because the
 * page talks to the host from its first moment. The tests then dispatch actions as the clerk
 * would, or let the host speak through callApp and counter.scan. Delays, refusals and lost replies
 * are set on the host just before the step they are meant for.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import {
  TimeRangeFilter,
  TimeRangeFilterMode,
} from '@/common_plugin/widget/time_range_filter/time_range_filter';
import { demoHost } from '@/counter/demo_host';
import { callApp } from '@/counter/host/app_link';
import { startPage } from '@/toolkit/page_store';
import { wait } from '@/toolkit/wait';
import { OrderDetailAction } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_action';
import { TradeChannel } from '@/trade_common_plugin/module/channel/trade_channel';
import { firstTab } from '../filter/fulfill_order_list_main_filter';
import { FULFILL_SORTS } from '../filter/fulfill_order_list_sort_filter';
import { FulfillOrderDetailPage } from '../fulfill_order_detail_page';
import { FulfillOrderHomePage } from './fulfill_order_home_page';
import { FulfillHomeAction, fulfillNoOf, order, orders } from './fulfill_order_home_state';

const SEARCH = 'korvex.retail.trademanager.fulfillorder.search/1.0.0';
const RECALL = 'korvex.retail.trademanager.delivery/1.0.0/recall';
const OPERATION = 'retail_trade_channel/handle_order_operation';
const SELF_FETCH = firstTab(1);

/**
 * Returns once an order is open beside the list, so the tests can use the listed rows at once. A
 * test that needs the time before that must call startPage itself.
 */
async function openHome(args = {}) {
  const page = startPage(FulfillOrderHomePage, args);
  await vi.waitFor(() => expect(page.state.order.value).not.toBeNull());
  return page;
}

it('opens on the tab with the most to do, and asks for what the clerk chooses', async () => {
  const counter = demoHost();
  const page = await openHome({ express_tab: 0, express_type: 'all' });
  expect(page.state.orders.asked).toMatchObject({ tab: { identifier: 'localDelivery' }, quickSearch: 0 });
  await page.dispatch(FulfillHomeAction.openTab(SELF_FETCH));
  const yesterday = new TimeRangeFilter({ mode: TimeRangeFilterMode.yesterday });
  const filters = {
    createTime: { title: '昨天', value: yesterday },
    deliveryStatus: { title: '进行中', value: 200 },
  };
  await page.dispatch(FulfillHomeAction.choose({ filters }));
  expect(page.state.orders.items).toHaveLength(6);
  const { start, end } = yesterday.generateStartToEnd();
  // toEqual ignores undefined but not null, so filters without a choice must not reach the host as
  // null. Empty id lists and the sale way 'ALL' are sent all the same. The express_type 1 belongs
  // to the self-fetch tab, and quick_search is back at 0.
  expect((await counter.sent(SEARCH)).at(-1)).toEqual({
    page_no: 1,
    page_size: 20,
    display_quick_search: 1,
    from_order_shipment: 1,
    express_type: 1,
    quick_search: 0,
    fulfill_status: 200,
    start_time: start?.getTime(),
    end_time: end?.getTime(),
    expected_delivery_time_sort: 1,
    fulfill_sale_way: 'ALL',
    warehouse_ids: [],
    shop_lpn_ids: [],
  });
});

it('opens on 同城配送 where the shop’s settings are missing, and asks again only after a refusal', async () => {
  const counter = demoHost();
  const [TAB, PROCESSING] = [
    'korvex.retail.trademanager.search.tosendtab/1.0.0',
    'korvex.retail.ofc.dispatcher.query.processsettingconfig/1.0.0',
  ];
  await counter.answer(TAB, null);
  await counter.answer(PROCESSING, null);
  const { state } = await openHome();
  expect(state.orders.asked?.tab.identifier).toBe('localDelivery');
  expect(state.shop.value).toMatchObject({ expressType: null, isProcessSettingOpen: false });
  // One call each, without parameters: null counts as an answer here, and the page doesn't ask a
  // second time for it.
  expect([...(await counter.sent(TAB)), ...(await counter.sent(PROCESSING))]).toEqual([null, null]);
  await counter.refuse(PROCESSING, { code: 7, message: '稍后再试' });
  // Started without openHome, since what is awaited here is the error of the shop's settings and
  // not an open order.
  const refused = startPage(FulfillOrderHomePage);
  await vi.waitFor(() => expect(refused.state.shop.error?.message).toBe('稍后再试'));
});

it('sorts each tab as it was sorted last, also by an earlier version of the app', async () => {
  const counter = demoHost();
  const page = await openHome();
  const byOrderTime = FULFILL_SORTS.localDelivery.options[1];
  await page.dispatch(FulfillHomeAction.choose({ sort: byOrderTime }));
  // The full strings are compared because they are the stored format: a prefix plus the identifier
  // of the tab, and a prefix plus that of the sort. If either changed, sorts saved by installed
  // apps would no longer be found.
  expect(await counter.sent('qel_persistence_plugin/setString')).toEqual([
    {
      key: 'fulfill_sort_cache_FulfillOrderListMainFilterId.localDelivery',
      value: 'FulfillOrderListSortFilterId.sortByOrderTime',
    },
  ]);
  const again = await openHome();
  expect(again.state.orders.asked?.sort).toBe(byOrderTime);
  expect((await counter.sent(SEARCH)).at(-1)).toMatchObject({ sort: 0 });
  // The other tab has its own key, so the sort saved for localDelivery must not show up here.
  await again.dispatch(FulfillHomeAction.openTab(firstTab(0)));
  expect(again.state.orders.asked?.sort.identifier).toBe('sortByDescOrderTime');
  // A failing read must not keep the page from opening; it only loses the remembered sort.
  counter.fail('qel_persistence_plugin/getString');
  expect((await openHome()).state.orders.asked?.sort).not.toBe(byOrderTime);
});

it('of two pick tickets scanned in a row the later one is found, whichever the host knows first', async () => {
  const counter = demoHost();
  const page = await openHome();
  const [first, second] = page.state.orders.items.map(fulfillNoOf);
  // Holds back the lookup of the first ticket, so the answer for the second one arrives before it.
  await counter.delay('retail_trade_channel/get_barcode_2_billNo', 80);
  await counter.scan(first ?? '');
  await counter.scan(second ?? '');
  await vi.waitFor(() => expect(page.state.orders.items.map(fulfillNoOf)).toEqual([second]));
  // Longer than the delay of 80 ms, so the late answer for the first ticket has come in by now and
  // had its chance to replace the second.
  await wait(120);
  expect(page.state.search.text).toBe(second);
  expect(page.state.order.value && fulfillNoOf(page.state.order.value)).toBe(second);
  await counter.scan('no ticket');
  await vi.waitFor(async () => expect(await counter.toasts()).toEqual(['订单号为空!']));
});

it('an emptied search hides no orders from the next tab, nor from the next news, which leave the open one', async () => {
  const counter = demoHost();
  const page = await openHome();
  // Leaves the page in the state in question: the box is empty again, but no new choice was
  // dispatched, so the list shown is still the one for the old text.
  const search = async () => {
    page.state.search.text = '矿泉水';
    await page.dispatch(FulfillHomeAction.choose({ searchField: '矿泉水' }));
    page.state.search.text = '';
  };
  const found = async () => ((await counter.sent(SEARCH)).at(-1) as Record<string, unknown>).search_field;
  await search();
  const [, second] = page.state.orders.items;
  if (second) await page.dispatch(order.load(second));
  expect(await found()).toBe('矿泉水');
  // A reload by the host must take the emptied box into account and send no search_field. The
  // order that is open must remain the same object, which toBe checks further down.
  await callApp('retail_trade_channel', 'reload_order_list', null);
  await vi.waitFor(async () => expect(await found()).toBeUndefined());
  await vi.waitFor(() => expect(page.state.orders.isLoading).toBe(false));
  expect(page.state.order.value).toBe(second);
  await search();
  await page.dispatch(FulfillHomeAction.openTab(SELF_FETCH));
  expect(await found()).toBeUndefined();
});

it('finds what was scanned before there was a list', async () => {
  const counter = demoHost();
  // This first page only serves to learn a ticket number that exists. The second row is taken, as
  // finding the first could be mere chance.
  const [, row] = (await openHome()).state.orders.items;
  const ticket = row ? fulfillNoOf(row) : '-';
  // The tabs come 60 ms late and the list can't be asked for before them, so the scan below
  // arrives while there is none.
  await counter.delay('korvex.retail.trademanager.search.tosendtab/1.0.0', 60);
  const page = startPage(FulfillOrderHomePage);
  await counter.scan(ticket);
  await vi.waitFor(() => expect(page.state.orders.items.map(fulfillNoOf)).toEqual([ticket]));
});

it('takes no scans while the host shows a dialog, also one above another', async () => {
  const counter = demoHost();
  await openHome();
  const tell = (method: string) => callApp('retail_trade_channel', method, null);
  // Two dialogs open and one closes, so '2' is scanned with one still showing. The page has to
  // count them: a plain on/off flag would let '2' through. Only '3' may be looked up.
  await tell('modal_lifecycle_on_create');
  await tell('modal_lifecycle_on_create');
  await counter.scan('1');
  await tell('modal_lifecycle_on_destroy');
  await counter.scan('2');
  await tell('modal_lifecycle_on_destroy');
  await counter.scan('3');
  expect(await counter.sent('retail_trade_channel/get_barcode_2_billNo')).toEqual([{ barcode: '3' }]);
});

/** Of the order whose second pack has lost its courier. */
async function openLostPack() {
  const page = await openHome();
  await page.dispatch(FulfillHomeAction.choose({ quickSearch: 93 }));
  const [row] = page.state.orders.items;
  const [, pack] = row?.orderExpressInfo?.packs ?? [];
  if (!row || !pack) throw new Error('There is nothing to call a courier for.');
  // The default applies to undefined only. recall() means the lost pack, while recall(null) really
  // sends an event without a pack id, which a test below relies on.
  const recall = (packId = pack.packId) => {
    const delivery = { stateColor: 'red', stateDesc: null, packId } as const;
    return page.dispatch(FulfillHomeAction.onReceiveItemEvent({ row, event: 'delivery_recall', delivery }));
  };
  return { page, row, pack, recall };
}

it('calls one more courier for the pack that has lost his, also when the reply gets lost', async () => {
  const counter = demoHost();
  const { page, row, pack, recall } = await openLostPack();
  // The host carries out the call but its reply doesn't arrive, so the page sees a failure
  // although a courier is on his way. Calling again would order a second one.
  await counter.lose(RECALL);
  // The second tap is dispatched without waiting for the first, as with a quick double tap. The
  // first one rejects; the second must end quietly and send nothing.
  const taps = [recall(), recall()];
  await expect(taps[0]).rejects.toThrow();
  // The clerk hears of it before the list is there.
  expect(page.state.orders.isLoading).toBe(true);
  await taps[1];
  expect(await counter.sent(RECALL)).toEqual([{ pack_id: pack.packId, order_no: row.fulfillOrder?.orderNo }]);
  // The courier has been called: nothing is wrong with it any more.
  await vi.waitFor(() => expect(page.state.orders.items).toEqual([]));
});

it('calls no second courier until the list tells of the first, but tries again what was refused', async () => {
  const counter = demoHost();
  const { page, recall } = await openLostPack();
  // Without a pack id there is nothing to call for, so no request goes out.
  await recall(null);
  expect(await counter.sent(RECALL)).toHaveLength(0);
  await counter.refuse(RECALL, { code: 500, message: '暂无骑手' });
  // The list is set to fail as well, yet the message that reaches the clerk must be that of the
  // refused call.
  await counter.fail(SEARCH);
  await expect(recall()).rejects.toThrow('暂无骑手');
  // An answer of false is a failure without an error: the clerk gets a toast, and the pack may be
  // tried again.
  await counter.answer(RECALL, false);
  await recall();

  // While ticking, reloadUnlessTicking puts off the reload. So the call that succeeds next can't
  // show in the list, and the one after it must be held back with the advice to refresh.
  await page.dispatch(FulfillHomeAction.onBatchPrintPickTicketClicked(true));
  await recall();
  await recall();
  expect(await counter.toasts()).toEqual(['重新呼叫失败', '重新呼叫成功', '请下拉刷新列表后再试']);
  // A reload that fails tells nothing new about the pack, so it stays blocked. The three requests
  // counted below are the refused one, the one answered with false and the successful one.
  await counter.fail(SEARCH);
  await expect(page.dispatch(orders.reload())).rejects.toThrow();
  await recall();
  expect(await counter.sent(RECALL)).toHaveLength(3);
  // A list that did load releases the pack, so the next call goes out as the fourth. Its reply is
  // lost and the reload fails, which leaves the outcome unknown, and the recall after that must
  // send nothing.
  await page.dispatch(orders.reload());
  await counter.lose(RECALL);
  await counter.fail(SEARCH);
  await expect(recall()).rejects.toThrow();
  await recall();
  expect(await counter.sent(RECALL)).toHaveLength(4);
});

it('calls a courier for each pack of an order, also while the list loads, but calls none off meanwhile', async () => {
  const counter = demoHost();
  const { page, row, recall } = await openLostPack();
  const packs = row.orderExpressInfo?.packs?.map(({ packId }) => packId) ?? [];
  await counter.answer(RECALL, true);
  // Stretches the reload that follows the first call, so that the steps below happen while the
  // list is loading.
  await counter.delay(SEARCH, 60);
  const first = recall(packs[0]);
  await vi.waitFor(() => expect(page.state.orders.isLoading).toBe(true));
  await counter.answer(RECALL, true);
  const delivery = { stateColor: 'red', stateDesc: null } as const;
  // Calling off is ignored during the load, as the row may be out of date by then. The empty list
  // of cancel requests below checks it.
  await page.dispatch(FulfillHomeAction.onReceiveItemEvent({ row, event: 'delivery_call_cancel', delivery }));
  // The block is kept for each pack: packs[0] is asked for again and dropped, while packs[1] of
  // the same order goes through. That makes two requests and two toasts from three recalls.
  await Promise.all([first, recall(packs[0]), recall(packs[1])]);
  expect(await counter.sent(RECALL)).toMatchObject([{ pack_id: packs[0] }, { pack_id: packs[1] }]);
  expect(await counter.sent('korvex.retail.trademanager.cancelautocall.update/1.0.0')).toEqual([]);
  expect(await counter.toasts()).toEqual(['重新呼叫成功', '重新呼叫成功']);
});

it('keeps chips and counts that a later page leaves out, and ticks only what is listed', async () => {
  const counter = demoHost();
  const page = await openHome();
  const { chips, waitShipCount } = page.state.orders.reply ?? {};
  expect(chips?.items).not.toHaveLength(0);
  // Imitates a later page that lacks the chips and has null for the count. Both must keep the
  // values of the first page, though one is absent and the other null.
  await counter.alter(SEARCH, (reply: Record<string, unknown>) => {
    delete reply.quick_search;
    reply.wait_ship_count = null;
  });
  await page.dispatch(orders.loadMore());
  expect(page.state.orders.reply).toMatchObject({ chips, waitShipCount });

  await page.dispatch(FulfillHomeAction.onBatchPrintPickTicketClicked(true));
  // Ten rows across the page boundary: with 20 to a page, places 15 to 19 come from the first page
  // and 20 to 24 from the second.
  for (const row of page.state.orders.items.slice(15, 25))
    await page.dispatch(FulfillHomeAction.onCheckItemSelectCount(row));
  expect(page.state.orders.tickedItems).toHaveLength(10);
  await page.dispatch(orders.reload());
  expect(page.state.orders.tickedItems).toEqual([]);
});

it('reads the list twice when the host says twenty times that it has changed', async () => {
  const counter = demoHost();
  const page = await openHome();
  const before = (await counter.sent(SEARCH)).length;
  // None is awaited, so all twenty arrive close together. One read is under way and a single
  // further one covers the rest, as it starts after the last news. That gives two more requests,
  // not twenty.
  for (let times = 0; times < 20; times++) void callApp('retail_trade_channel', 'reload_order_list', null);
  await vi.waitFor(async () => expect(await counter.sent(SEARCH)).toHaveLength(before + 2));
  // Exactly one more request shows that no reload was left waiting from the twenty.
  await page.dispatch(orders.reload());
  expect(await counter.sent(SEARCH)).toHaveLength(before + 3);
});

it('prints twenty pick tickets at once, in the order of the list, which stays as it is meanwhile', async () => {
  const counter = demoHost();
  const page = await openHome();
  await page.dispatch(orders.loadMore());
  await page.dispatch(FulfillHomeAction.onBatchPrintPickTicketClicked(true));
  await page.dispatch(FulfillHomeAction.onRequestBatchPrintPickTicket());
  // Places 5 to 25 make 21 rows, one more than may be printed at once.
  const rows = page.state.orders.items.slice(5, 26);
  // Ticked from the bottom up, so the row at place 5 comes last and is the one refused. That
  // leaves rows.slice(1), and it must appear in the order of the list, not of the ticking.
  for (const row of [...rows].reverse()) await page.dispatch(FulfillHomeAction.onCheckItemSelectCount(row));
  expect(page.state.orders.tickedItems).toEqual(rows.slice(1));
  expect(await counter.toasts()).toEqual(['请选择要打印的订单', '最多批量打印20个订单']);
  // The news arrives while rows are ticked, so nothing is read: the two requests are still the
  // opening and loadMore. Reading now would take the ticks away.
  await callApp('retail_trade_channel', 'reload_order_list', null);
  expect(await counter.sent(SEARCH)).toHaveLength(2);
  await page.dispatch(FulfillHomeAction.onRequestBatchPrintPickTicket());
  expect((await counter.sent(OPERATION)).map((sent) => (sent as { fulfillNo: string }).fulfillNo)).toEqual(
    rows.slice(1).map(fulfillNoOf),
  );
  expect(page.state.isTicking).toBe(false);
  // It is read as far as it was.
  expect(await counter.sent(SEARCH)).toHaveLength(4);
  // Places 6 to 25 are the twenty printed rows. The set collapses to a single 1 only if each of
  // them was reread and printed exactly once.
  const printed = page.state.orders.items.slice(6, 26).map(({ fulfillOrder }) => fulfillOrder?.printInfo);
  expect(new Set(printed.map((info) => info?.pickingTicketPrintTimes))).toEqual(new Set([1]));
});

it('loads the list anew after printing, and keeps what is ticked for the next print while it is late', async () => {
  const counter = demoHost();
  const page = await openHome();
  const tick = async (place: number) => {
    await page.dispatch(FulfillHomeAction.onBatchPrintPickTicketClicked(true));
    await page.dispatch(FulfillHomeAction.onCheckItemSelectCount(page.state.orders.items[place] as never));
  };
  await tick(0);
  // Slows the reload after printing, so the host's news and the next tick both fall into it.
  await counter.delay(SEARCH, 60);
  const printing = page.dispatch(FulfillHomeAction.onRequestBatchPrintPickTicket());
  await vi.waitFor(() => expect(page.state.orders.isLoading).toBe(true));
  // The list would load once more after this time.
  await callApp('retail_trade_channel', 'reload_order_list', null);
  // Ticking starts again while the first reload is under way and another is waiting. The waiting
  // one looks at isTicking only when its turn comes, so it marks the list as outdated and leaves
  // the tick alone.
  await tick(1);
  await printing;
  await vi.waitFor(() => expect(page.state.isOutdated).toBe(true));
  const [first, second] = page.state.orders.items;
  // The first reload did arrive, since the printed row has its count, and the tick set meanwhile
  // survived it.
  expect(first?.fulfillOrder?.printInfo?.pickingTicketPrintTimes).toBe(1);
  expect(page.state.orders.tickedItems).toEqual([second]);

  // The host forgets to answer.
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  // Registered at once, so the real timers come back even if an expectation below fails.
  onTestFinished(() => void vi.useRealTimers());
  const before = (await counter.sent(SEARCH)).length;
  await counter.delay(OPERATION, 60_000);
  void page.dispatch(FulfillHomeAction.onRequestBatchPrintPickTicket());
  // The host would take 60 seconds, but the page gives up waiting sooner: at 2900 ms the list
  // hasn't been read again, and at 3100 ms it has.
  await vi.advanceTimersByTimeAsync(2900);
  expect(await counter.sent(SEARCH)).toHaveLength(before);
  await vi.advanceTimersByTimeAsync(200);
  expect(await counter.sent(SEARCH)).toHaveLength(before + 1);
});

it('the row of an order says so once its pick ticket was printed beside the list', async () => {
  demoHost();
  const page = await openHome();
  const printed = () => page.state.orders.items[0]?.fulfillOrder?.printInfo?.pickingTicketPrintTimes;
  expect(printed()).toBeFalsy();
  const fulfillNo = fulfillNoOf(page.state.orders.items[0] as never);
  // The detail runs as a page of its own. Nothing is dispatched to the list page after this, so
  // the new count can only come from its hearing of the print and reading again.
  const detail = startPage(FulfillOrderDetailPage, { fulfillNo, isBesideList: true });
  await vi.waitFor(() => expect(detail.state.detail.value).not.toBeNull());
  await detail.dispatch(OrderDetailAction.eventHandle('operation?code=print_picking_ticket'));
  await vi.waitFor(() => expect(printed()).toBe(1));
});

it('prints no pick ticket for an order without a number', async () => {
  const counter = demoHost();
  // Two rows lose their number, at places 1 and 2. The loop below taps places 0 and 1, so one tick
  // succeeds and one is turned away with the toast.
  await counter.alter(SEARCH, ({ data }) => {
    for (const { fulfill_order } of data.slice(1, 3)) delete fulfill_order.fulfill_no;
  });
  const page = await openHome();
  await page.dispatch(FulfillHomeAction.onBatchPrintPickTicketClicked(true));
  for (const row of page.state.orders.items.slice(0, 2))
    await page.dispatch(FulfillHomeAction.onCheckItemSelectCount(row));
  expect(page.state.orders.tickedItems).toEqual(page.state.orders.items.slice(0, 1));
  expect(await counter.toasts()).toEqual(['未获取到发货单号，请刷新页面重试！']);
});

it('what was sent leaves the list, which keeps its place, and stays open beside it', async () => {
  const counter = demoHost();
  const page = await openHome();
  await page.dispatch(orders.loadMore());
  const before = page.state.orders.items;
  // Place 25 lies on the second page, so it only leaves the list if the reload reads both pages
  // and not just the first.
  const sent = before[25] as (typeof before)[number];
  await page.dispatch(order.load(sent));
  const { waitShipCount } = page.state.orders.reply ?? {};
  let answers = 0;
  // Counts the answers from here on: the first page of a reload carries the count and the second
  // has it removed. The new count must survive the second page.
  await counter.alter(SEARCH, (reply: Record<string, unknown>) => {
    // A second page need not say it again.
    if (++answers % 2 === 0) delete reply.wait_ship_count;
  });
  await TradeChannel.handle('operation?code=send', { biz: 'FULFILL_ORDER', fulfillNo: fulfillNoOf(sent) });
  await vi.waitFor(() => expect(page.state.orders.items).not.toContain(sent));
  // The same object is still open although its row is gone: the reload must not swap what the
  // clerk is looking at for another order.
  expect(page.state.order.value).toBe(sent);
  expect(page.state.orders.reply?.waitShipCount).not.toEqual(waitShipCount);
  await callApp('retail_trade_channel', 'reload_order_list', null);
  // Three times two pages: the opening with loadMore, the reload after sending, and the one after
  // the news.
  await vi.waitFor(async () => expect(await counter.sent(SEARCH)).toHaveLength(6));
  await vi.waitFor(() => expect(page.state.orders.isLoading).toBe(false));
  // The remaining rows must keep their order. The comparison is cut to their number because a row
  // from beyond the second page may have moved up to the end.
  const left = before.filter((row) => row !== sent).map(fulfillNoOf);
  expect(page.state.orders.items.map(fulfillNoOf).slice(0, left.length)).toEqual(left);
});
