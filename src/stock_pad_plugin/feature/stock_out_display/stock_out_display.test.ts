/*
 * Tries the shared behaviour of the pages that show stock orders, mostly on the page of outgoing
 * orders. The demo host stands for the server and the dialogs: tests make answers late, lost or
 * altered, then compare the page's state with the requests sent. Many of them do not await an
 * action at once, because they are about what happens while it is still running. The requests are
 * counted from the start of a test, so the expected numbers include those made on opening.
 */
import { expect, it, vi } from 'vitest';
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { demoHost } from '@/counter/demo_host';
import { getStockOrder, ORDER_STATUS, stockOrders } from '@/counter/shop/stock/stock_orders';
import { InOutOrderStatus } from '@/stock_common_plugin/feature/inout/model/in_out_order_status';
import type { StockInOutOrderItem } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_model';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import { startPage } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../common/definition/order_display_action';
import { InOutAction } from '../../common/in_out_display/in_out_effect';
import { OrderListAction } from '../../common/widget/stock_receipt/display_main/order_display_state';
import { StockLossOutDisplayPage } from '../loss_out_display/stock_loss_out_display_page';
import { StockOtherInDisplayPage } from '../other_in_display/other_in_display_page';
import { PurchaseInDisplayPage } from '../purchase_in/purchase_in_display_page';
import { StockOutOrderListPage } from './stock_out_order_list_page';

// What every page that shows stock orders does, tried with this kind.

const HEADER = 'korvex.retail.stock.sending.stock.out.order/1.0.0/query';
const LINES = 'korvex.retail.stock.sending.stock.out.item.page/1.0.0/query';
const IN_HEADER = 'korvex.retail.stock.receiving.stock.in.order/1.0.0/query';
const IN_LINES = 'korvex.retail.stock.receiving.stock.in.item.page/1.0.0/query';
const PURCHASES = 'korvex.retail.product.search.order.api/1.0.0/search';
const LOTS = 'korvex.retail.stock.out.query.lot/1.0.0';
const AGREE = 'korvex.retail.stock.order.agree.inout/1.0.0';
const REVERTED = 'korvex.retail.out.order.revert.query.task/1.0.0';
const LIST = 'korvex.retail.stock.manufacture.search.with.status/1.0.0/num';

/**
 * Opens the page narrowed to one type and waits until an order is shown without anyone having
 * tapped a row. The header's answer lacks three fields, so tests that start here also show that
 * the page gets by with those of the row.
 */
async function open() {
  const counter = demoHost();
  // The rows tell number, store and kind, too.
  await counter.alter(HEADER, ({ biz_bill_no: _, lpn_id: __, order_biz_type: ___, ...header }) => header);
  const page = startPage(StockOutOrderListPage, {
    selectedFilterItem: { name: '其他出库', businessDetailType: 416 },
  });
  await vi.waitFor(() => expect(page.state.order.value).not.toBeNull());
  return { counter, page };
}

it.each([
  ['orders out of stock', StockOutOrderListPage, HEADER, LINES, LIST],
  ['losses', StockLossOutDisplayPage, HEADER, LINES, LIST],
  ['orders into stock', StockOtherInDisplayPage, IN_HEADER, IN_LINES, LIST],
  ['purchases', PurchaseInDisplayPage, IN_HEADER, IN_LINES, PURCHASES],
] as const)(
  'asks for the lines of %s beside the header, unless only that names the store',
  async (_, Page, header, lines, list) => {
    const counter = demoHost();
    const page = startPage(Page, { customType: { id: 201, name: '质量问题' } });
    await vi.waitFor(() => expect(page.state.order.value?.goods).not.toHaveLength(0));
    // Lets the header fail and returns how often the lines have been asked for so far. The number
    // grows only if they were requested without waiting for the header.
    const withoutHeader = async () => {
      await counter.fail(header);
      await expect(page.dispatch(page.state.order.reload())).rejects.toThrow('网络');
      return (await counter.sent(lines)).length;
    };
    // One request from opening and one beside the failing header.
    expect(await withoutHeader()).toBe(2);

    // Takes the store out of the first row, so that the header alone can name it. The list
    // services keep their rows under `data` or under `items`.
    await counter.alter(list, ({ data, items }) => void delete (data ?? items)[0].lpnId);
    await page.dispatch(page.state.list.reload());
    await vi.waitFor(() => expect(page.state.order.value?.goods).not.toHaveLength(0));
    // The skipped one was sent beside the failing header. The third, made with the store from the
    // header, must equal the first, made with the store from the row.
    const [first, , again] = await counter.sent(lines);
    expect(again).toEqual(first);
    // Still three: the header failed, the store stayed unknown, and so the lines were not asked
    // for.
    expect(await withoutHeader()).toBe(3);
  },
);

it('searches among the orders that the opener has chosen', async () => {
  const { counter, page } = await open();
  // An empty search is a plain load of the list, so its request must equal the one from opening.
  await page.dispatch(OrderListAction.submitSearch(''));
  page.dispatch(OrderListAction.search(true));
  await page.dispatch(OrderListAction.submitSearch('苹果'));
  const [first, again, search] = await counter.sent(LIST);
  expect(again).toEqual(first);
  expect(first).toMatchObject({ stock_out_types: '[416]' });
  expect(search).toMatchObject({ stock_out_types: '[416]', name_or_no: '苹果' });
  // A search by name keeps the type but drops the time range, so older orders are found too.
  expect(search).not.toHaveProperty('start_time');
  await page.dispatch(OrderListAction.submitSearch(''));
  expect(page.state.list.items.length).toBeGreaterThan(1);
});

it('shows what has become of an order in its row, though another one is open by then', async () => {
  const { page } = await open();
  const isWaiting = ({ status }: StockInOutOrderItem) => status === InOutOrderStatus.preReview;
  // The first row is left out because its order is the open one; the test needs another.
  const order = page.state.list.items.slice(1).find(isWaiting);
  if (!order) throw new Error('No order waits for its review');
  // Calls the service directly, so the page does not learn of the change until the refresh below.
  await StockInOutOrderService.closeOrRefuse(order.bizBillNo ?? '', true, order.lpnId);
  const { asked } = page.state.order;
  await page.dispatch(OrderDisplayAction.onOrderRefresh(order));
  const row = page.state.list.items.find(({ bizBillNo }) => bizBillNo === order.bizBillNo);
  expect(row?.status).toBe(InOutOrderStatus.discard);
  // Compares the object itself: refreshing a row must not ask for the open order anew.
  expect(page.state.order.asked).toBe(asked);
});

const { waiting, finished, refused, closed } = ORDER_STATUS;
/**
 * Gives the names under which the demo host knows the two dialogs: a plain question and one with a
 * text field.
 */
const [QUESTION, REASON] = ['showNormalDialogView', 'showInputDialogView'].map(
  (it) => `qelkitplugins_ui/${it}`,
);

// Each row gives the action, the dialog it opens, the button pressed there, the status the order
// starts with and what it must look like afterwards.
it.each([
  ['voids', OrderDisplayAction.onOrderCancel(), QUESTION, '作废', waiting, { status: closed }],
  ['refuses', OrderDisplayAction.onOrderReject(), REASON, '确定', waiting, { status: refused }],
  ['takes back', InOutAction.revert(false), QUESTION, '撤回', finished, { isReverted: true }],
])(
  '%s the order that the clerk was asked about, though another is open by then',
  async (_, action, dialog = '', clickedButtonTitle, status, end) => {
    const { counter, page } = await open();
    await counter.set('taskQuestions', 0);
    // This is the record in the demo shop, not the page's copy. It is changed in place, so the
    // final check sees what the action did there.
    const asked = getStockOrder(page.state.order.value?.bizBillNo ?? '');
    Object.assign(asked, { status, lines: [{ skuId: 800001, quantity: 1000 }] });
    // Keeps the question open long enough for another order to take the place of the first.
    await counter.delay(dialog, 50);
    await counter.answer(dialog, { clickedButtonTitle, inputText: '太多了' });
    // Not awaited yet, since the newer order has to arrive while the question is open.
    const ending = page.dispatch(action);
    // A copy with its own id and number and the current time, so that it heads the refreshed list
    // and is opened.
    const newer = { ...asked, id: stockOrders.nextId(), billNo: 'CK1', createdAt: Date.now() };
    const other = stockOrders.add(newer);
    QelEventBus.eventBus.fire(OrderDisplayAction.onListRefresh('inOut'));
    await vi.waitFor(() => expect(page.state.order.value?.bizBillNo).toBe(other.billNo));
    await ending;
    // The action must hold on to the order it asked about; reading the open order after the answer
    // would hit the newer one.
    expect(asked).toMatchObject(end);
    expect(other).toEqual(newer);
  },
);

/** Opens an order while an answer about the list, which was asked for before, is late. */
async function openWhileListIsLate(ask: 'reload' | 'loadMore') {
  const { counter, page } = await open();
  await counter.set('taskQuestions', 0);
  // Longer than the steps that follow, so the list's answer is still due when the order has
  // changed.
  await counter.delay(LIST, 500);
  // The promise is handed back instead of awaited, so each test decides when the late answer may
  // come in.
  const listed = page.dispatch(page.state.list[ask]());
  await page.dispatch(page.state.order.reload());
  // A function, because the row and the loading flag have to be read anew before and after the
  // answer.
  const row = () => ({ isLate: page.state.list.isLoading, status: page.state.list.items[0]?.status });
  return { counter, page, listed, row };
}

it.each(['reload', 'loadMore'] as const)(
  'shows in its row that an order was approved, though the list comes late from before (%s)',
  async (ask) => {
    const { page, listed, row } = await openWhileListIsLate(ask);
    await page.dispatch(OrderDisplayAction.onOrderAccept());
    // The row changes at once, while the list is still loading.
    expect(row()).toEqual({ isLate: true, status: InOutOrderStatus.inOut1 });
    await listed;
    // The late answer was asked for before the approval and must not put the old status back.
    expect(row()).toEqual({ isLate: false, status: InOutOrderStatus.inOut1 });
  },
);

it('shows in its row what a colleague has done to an order, though the next page is late', async () => {
  const { page, listed, row } = await openWhileListIsLate('loadMore');
  const { bizBillNo, lpnId } = page.state.order.value ?? expect.fail('no order');
  // The order is refused behind the page's back; reloading it is how the page finds out.
  await StockInOutOrderService.closeOrRefuse(bizBillNo ?? '', true, lpnId);
  await page.dispatch(page.state.order.reload());
  await listed;
  // The row keeps the status learned from the order, also after the next page has been added.
  expect(row().status).toBe(InOutOrderStatus.discard);
});

it('asks for a late list once, whatever is opened meanwhile', async () => {
  const { counter, listed } = await openWhileListIsLate('reload');
  await listed;
  // One request from opening and one from the delayed reload; the order opened in between adds
  // none.
  expect(await counter.sent(LIST)).toHaveLength(2);
});

it('asks for the lots of goods that went out, but not of lost ones, which it only counts', async () => {
  const counter = demoHost();
  // Marks the first line as goods kept by lot, so that there is something to ask the lots for.
  await counter.alter(LINES, ({ items }) => void Object.assign(items[0], { is_lot_code_item: 1 }));
  const reason = { id: 201, name: '质量问题' };
  // The count runs over both pages, so the losses come first: 0 after them, then 1 after the
  // outgoing order.
  for (const [Page, asked] of [
    [StockLossOutDisplayPage, 0],
    [StockOutOrderListPage, 1],
  ] as const) {
    const page = startPage(Page, { customType: reason });
    await vi.waitFor(() => expect(page.state.order.value).not.toBeNull());
    expect(await counter.sent(LOTS)).toHaveLength(asked);
  }
});

it('opens the copy of an order that was taken back at once, also when that order cannot be shown anew', async () => {
  const { counter, page } = await open();
  await counter.set('taskQuestions', 0);
  await page.dispatch(OrderDisplayAction.onOrderAccept());
  await counter.press('撤回并复制');
  // Two failures, so that a second attempt to load the header fails as well.
  for (const _ of [1, 2]) await counter.fail(HEADER);
  void page.dispatch(InOutAction.revert(true));
  await vi.waitFor(() => expect(page.state.order.error?.message).toMatch('网络'));
  // The copy is opened for editing although the page is left with an error for the old order.
  expect(await counter.sent('page_container/open')).toMatchObject([{ name: '//stock/other_out_order_edit' }]);
});

it.each([false, true])(
  'lists the copy of an order that was taken back, its answer lost or not: %j',
  async (isLost) => {
    const { counter, page } = await open();
    await counter.set('taskQuestions', 0);
    await page.dispatch(OrderDisplayAction.onOrderAccept());
    const latest = () => page.state.list.items[0];
    // The number at the head of the list before the order is taken back; the copy is recognised by
    // a different one.
    const before = latest()?.bizBillNo;
    const { asked } = page.state.order;
    await counter.press('撤回并复制');
    if (isLost) await counter.lose(REVERTED);
    // With the answer lost the dispatch may fail. The error is swallowed here so that it does not
    // surface as an unhandled rejection.
    void Promise.resolve(page.dispatch(InOutAction.revert(true))).catch(() => {});
    await vi.waitFor(() => expect(latest()?.bizBillNo).not.toBe(before));
    // The copy is a draft that still has to be submitted.
    expect(latest()?.status).toBe(InOutOrderStatus.preSubmit);
    // Else the next tap would take back another one.
    expect(page.state.order.asked?.bizBillNo).toBe(asked?.bizBillNo);
  },
);

it('shows that an order was taken back, though the answer is lost', async () => {
  const { counter, page } = await open();
  await counter.set('taskQuestions', 0);
  await page.dispatch(OrderDisplayAction.onOrderAccept());
  expect(await counter.sent(AGREE)).toMatchObject([{ business_detail_type: 416 }]);
  await counter.press('撤回');
  await counter.lose(REVERTED);
  // The error still reaches the caller; the page does not hide that the answer was lost.
  await expect(page.dispatch(InOutAction.revert(false))).rejects.toThrow('网络连接失败');
  // The order is loaded again even so, and the server's record tells that it was taken back.
  await vi.waitFor(() => expect(page.state.order.value?.customFieldMap?.reverted).toBeTruthy());
});
