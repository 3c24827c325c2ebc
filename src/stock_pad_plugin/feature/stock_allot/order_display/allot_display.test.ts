/*
 * Tests the pages that display transfers against the demo shop: which buttons appear, when totals
 * are shown, and what happens if an answer fails or gets lost. Most cases change the demo data or
 * its settings first, because a page reads them when it opens, and then call open(), which waits
 * for the first order. They check the state of the page as well as the requests the host has
 * recorded.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { sendTransfer } from '@/counter/shop/stock/move_transfer';
import { transferOf, transfers } from '@/counter/shop/stock/transfers';
import { startPage } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../../common/definition/order_display_action';
import { OrderListAction } from '../../../common/widget/stock_receipt/display_main/order_display_state';
import {
  StockAllotErrorOrderDetailConvert,
  StockAllotErrorOrderDetailPage,
} from '../error_order/stock_allot_error_order_detail_page';
import { getAllotPriceAmountTotalGoodsStr } from './allot_amounts';
import { allotBottomBar } from './allot_bottom_bar';
import { AllotDisplayAction } from './allot_display_effect';
import {
  StockAllotAcceptOrderDisplayPage,
  StockAllotOrderDisplayPage,
} from './stock_allot_order_display_convert';

const HEADER = 'korvex.retail.stock.biz.stockallot.api/1.0.0/queryone';
const LINES = 'korvex.retail.stock.search.interorder.items/1.0.0/search';
const SWITCHES = 'korvex.retail.stock.config/1.0.0/query';
const FAILED = 'korvex.retail.stock.scm.flow.fail.query.page/1.0.0';

/**
 * The order loads after the page has started, so it waits until there is one; without that, a test
 * would look at an empty page.
 */
async function open(Page = StockAllotOrderDisplayPage) {
  const page = startPage(Page, {});
  await vi.waitFor(() => expect(page.state.order.value).not.toBeNull());
  return page;
}

/**
 * Titles of the buttons on show, disabled ones included. While the order or the shop is still
 * unknown the list is empty.
 */
function buttons({ state: { order, shop } }: Awaited<ReturnType<typeof open>>) {
  const items = order.value && shop.value ? allotBottomBar(order.value, shop.value) : [];
  return items.filter(({ visible }) => visible !== false).map(({ title }) => title);
}

it('sums up prices once all lines of a long transfer are there', async () => {
  const counter = demoHost();
  await counter.set('PERM_STOCK_ALLOT_EDIT', false);
  const long = transfers.rows.find(({ lines }) => lines.length === 120);
  // Gives the transfer prices of its own, without which the total stays a dash, and makes it new
  // enough to be the one that the page opens.
  Object.assign(long ?? {}, { priceType: 2, createdAt: Date.now() });
  const page = await open();
  const total = () => page.state.order.value && getAllotPriceAmountTotalGoodsStr(page.state.order.value);
  expect(total()).toBe('-');
  // Two more portions complete the 120 lines, and the total turns from a dash into a sum.
  await page.dispatch(OrderListAction.loadMoreLines());
  await page.dispatch(OrderListAction.loadMoreLines());
  expect(page.state.order.value?.businessOrderItems).toHaveLength(120);
  expect(total()).toMatch(/^[\d.]+ 元$/);
});

it('lets only those review a transfer who are asked to, and have the right', async () => {
  const counter = demoHost();
  await counter.set('PERM_STOCK_ALLOT_EDIT', false);
  await counter.set('PERM_STOCK_ALLOT_CHECK', false);
  const sender = await open();
  // The missing right to review does not hide the buttons. What it stops is the action: below, the
  // status stays 1 and no check request goes out.
  expect(buttons(sender)).toEqual(['作废', '编辑', '审核驳回', '审核通过']);
  await sender.dispatch(OrderDisplayAction.onOrderAccept());
  expect(sender.state.order.value?.status).toBe(1);
  expect(await counter.sent('korvex.retail.stock.biz.stockallot.api/1.0.0/check')).toEqual([]);
  // Seen from the receiving store, the same transfer is not up for review and can only be
  // cancelled.
  await counter.set('store', 41002);
  expect(buttons(await open())).toEqual(['作废']);
  // Nobody else waits for the switch that names "审核通过".
  expect(await counter.sent(SWITCHES)).toHaveLength(1);
});

it('says that a review sends the goods, too, and shows nothing to approve before it knows', async () => {
  const counter = demoHost();
  await counter.set('PERM_STOCK_ALLOT_EDIT', false);
  await counter.set('transferOutNeedConfirm', false);
  // The switch decides whether approving also sends the goods. If it cannot be read, the order has
  // to show an error instead of a button that might promise the wrong thing.
  await counter.fail(SWITCHES);
  const page = startPage(StockAllotOrderDisplayPage, {});
  await vi.waitFor(() => expect(page.state.order.error?.message).toMatch('网络'));
  await page.dispatch(page.state.order.reload());
  // After the reload the switch is known to be off, so the title names both steps.
  expect(buttons(page)).toContain('审核通过并出库');
});

it('asks for the lines of a transfer beside its header', async () => {
  const counter = demoHost();
  const page = await open();
  await counter.fail(HEADER);
  await expect(page.dispatch(page.state.order.reload())).rejects.toThrow('网络');
  // One request comes from opening the page and one from the reload. The second went out although
  // its header failed, which shows that the lines do not wait for the header.
  expect(await counter.sent(LINES)).toHaveLength(2);
});

it('offers to book what the server could not, where it says in which direction', async () => {
  const counter = demoHost();
  await counter.set('store', 41002);
  // Opens a fresh page on each call, so that the second call sees the altered answer.
  const buttons = async () => {
    const page = startPage(StockAllotErrorOrderDetailPage, {});
    await vi.waitFor(() => expect(page.state.order.value).not.toBeNull());
    const { order, shop } = page.state;
    const { bottomBar } = StockAllotErrorOrderDetailConvert;
    const items = order.value && shop.value && bottomBar?.(order.value, shop.value);
    return items?.filter(({ visible }) => visible).map(({ title }) => title);
  };
  expect(await buttons()).toEqual(['调拨出库']);
  // Without operate_type the page cannot tell sending from receiving and must offer neither.
  await counter.alter(FAILED, ({ items }) => void delete items[0].operate_type);
  expect(await buttons()).toEqual([]);
});

it('shows in the list, too, what has become of a transfer once nobody has answered whether it is taken back', async () => {
  const counter = demoHost();
  await counter.set('PERM_STOCK_ALLOT_EDIT', false);
  const sent = transferOf('DB0004');
  sent.createdAt = Date.now();
  const page = await open();
  // Changed behind the back of the open page, which still holds the transfer as sent and so lets
  // the revert begin.
  sent.status = 2;
  await counter.press('撤回');
  // The request gets no answer, so the page cannot know the outcome. It has to report the error
  // and still fetch the row again, which then shows status 2.
  await counter.lose('korvex.retail.out.order.revert.create.task/1.0.0');
  await expect(page.dispatch(AllotDisplayAction.revert())).rejects.toThrow('网络');
  await vi.waitFor(() => expect(page.state.list.items[0]).toMatchObject({ bizBillNo: 'DB0004', status: 2 }));

  // The server had not got it.
  sent.status = 3;
  await counter.set('taskQuestions', 0);
  // Answers the question that the revert asks first; it has to be set up before the dispatch.
  await counter.press('撤回');
  await page.dispatch(AllotDisplayAction.revert());
  expect([(await counter.toasts()).at(-1), sent.status]).toEqual(['撤回成功', 2]);
});

it('lists what this store asks for alone, and shows each transfer with the lots that were sent', async () => {
  const counter = demoHost();
  await counter.set('PERM_STOCK_ALLOT_IN_EDIT', false);
  const [transfer] = transfers.rows;
  if (!transfer) expect.fail('no transfer');
  transfer.createdAt = Date.now();
  transfer.lines = [{ skuId: 800012, quantity: 2000, orderUnit: null, price: null }];
  const sent = (stock_out_num_str: string) => ({ sku_id: 800012, lot_code: 'NN2401', stock_out_num_str });
  // One lot is sent in two items, 3 and 2, and has to come back as a single lot of 5.
  sendTransfer(transfer, { items: [sent('3'), sent('2')] });
  const { order } = (await open(StockAllotAcceptOrderDisplayPage)).state;
  const [asked] = await counter.sent('korvex.retail.transfer.search.in/1.0.0');
  // The search is limited to transfers whose receiver is this store.
  expect(asked).toMatchObject({ to_lpn_id: 41001 });
  // Nothing has been received yet, so there are lots on the way out and null for those that came
  // in.
  expect(order.value).toMatchObject({
    bizBillNo: transfer.billNo,
    businessOrderItems: [{ outLotCodes: [{ lotCode: 'NN2401', stockNumStr: '5' }], inLotCodes: null }],
  });
});
