/*
 * Drives the sale order page through its actions, without drawing it, against a demo host that
 * records what it is sent. The tests look at which events reach the host, which are handled in the
 * app, and how the shown order follows a star that is taken, lost or refused.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { OrderDetailAction } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_action';
import { KQTradeListRequestModel } from '@/trade_common_plugin/feature/sale_order/kq_trade_list_request_model';
import { SaleOrderService } from '@/trade_common_plugin/feature/sale_order/sale_order_service';
import { SaleOrder } from './sale_order_detail_page';

const DETAIL = 'korvex.retailapp.sale.order.query.detail/1.0.0';
const STAR = 'korvex.retail.trade.seller.order/1.0.0/star';

it('hands the host nothing of an exchange whose order it does not know', async () => {
  const counter = demoHost();
  // Only an exchange number is given, so the page has no order number to hand on.
  const page = startPage(SaleOrder, { exchangeNo: 'H1' });
  for (const code of ['print_order', 'cancel', 'exchange_record&exchangeType=1'])
    await page.dispatch(OrderDetailAction.eventHandle(`operation?code=${code}`));
  expect(await counter.toasts()).toEqual(Array(3).fill('订单号为空!'));
  expect(await counter.sent('retail_trade_channel/handle_order_operation')).toEqual([]);
});

it('hands on goods alone for their tickets, and the events of the host’s own pages as they came', async () => {
  const counter = demoHost();
  const latte = { type: 'goodsInfo', title: '拿铁', item_id: 7 };
  // One section of three rows; only the goods row may turn up in listData.
  await counter.answer(DETAIL, {
    body: { sections: [[latte, { type: 'splitLine' }, { type: 'textInfo', title: '共 1 件' }]] },
  });
  const page = startPage(SaleOrder, { orderNo: 'E1' });
  await vi.waitFor(() => expect(page.state.detail.value).not.toBeNull());
  // Not awaited; the next line waits for the open call itself.
  void page.dispatch(OrderDetailAction.eventHandle('operation?code=print_order_sub_split'));
  await vi.waitFor(async () => expect(await counter.sent('page_container/open')).toHaveLength(1));
  expect(await counter.sent('page_container/open')).toMatchObject([
    { args: { listData: [{ title: '拿铁', item_id: 7 }], printType: 'print_order_sub_split' } },
  ]);
  // An exchange record of kind 1 is the host's, and the space and the Chinese title must arrive
  // unchanged.
  const event = 'operation?code=exchange_record&exchangeType=1&title=换货 记录';
  await counter.answer('retail_trade_channel/handle_order_operation', null);
  await page.dispatch(OrderDetailAction.eventHandle(event));
  // Without a code the event is dropped, so the host still has a single one.
  await page.dispatch(OrderDetailAction.eventHandle('operation?title=没有代码'));
  expect(await counter.sent('retail_trade_channel/handle_order_operation')).toMatchObject([{ event }]);
});

it('leaves the buyer’s data open while the clerk marks the order, and reads it anew when he may not have', async () => {
  const counter = demoHost();
  const request = new KQTradeListRequestModel({ expressType: 2, orderState: 100 });
  const [order] = (await SaleOrderService.orderSearch(request)).data ?? [];
  const page = startPage(SaleOrder, { orderNo: order?.mainOrderInfo?.orderNo });
  const shown = () => page.state.detail.value;
  await vi.waitFor(() => expect(shown()).not.toBeNull());
  await page.dispatch(OrderDetailAction.showPrivacyInfo());
  const opened = shown()?.body;
  await page.dispatch(OrderDetailAction.addStar(3));
  expect(shown()?.header?.starNum).toBe(3);
  // The body is still the one opened above, and the single detail query shows that the stars were
  // set in place.
  expect(shown()?.body).toEqual(opened);
  expect(await counter.sent(DETAIL)).toHaveLength(1);

  // The mark is made though its answer is lost: the action rejects, and the reload that it fires
  // brings the 5.
  counter.lose(STAR);
  await expect(page.dispatch(OrderDetailAction.addStar(5))).rejects.toThrow();
  await vi.waitFor(() => expect(shown()?.header?.starNum).toBe(5));

  // The answer to the first one comes when the second has been refused.
  counter.delay(STAR, 50);
  const first = page.dispatch(OrderDetailAction.addStar(2));
  // This refusal is meant for the second mark; the first is already on its way with the delayed
  // answer.
  counter.answer(STAR, false);
  await page.dispatch(OrderDetailAction.addStar(4));
  await first;
  // The first mark is no longer the latest when its answer comes, so the 2 is not set in place but
  // comes from the reload after the refusal.
  await vi.waitFor(() => expect(shown()?.header?.starNum).toBe(2));
});
