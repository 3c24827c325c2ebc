import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { OrderDetailAction } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_action';
import { SaleOrder } from './sale_order_detail_page';

it('hands the host nothing of an exchange whose order it does not know', async () => {
  const counter = demoHost();
  const page = startPage(SaleOrder, { exchangeNo: 'H1' });
  for (const code of ['print_order', 'cancel', 'exchange_record&exchangeType=1'])
    await page.dispatch(OrderDetailAction.eventHandle(`operation?code=${code}`));
  expect(await counter.toasts()).toEqual(Array(3).fill('订单号为空!'));
  expect(await counter.sent('retail_trade_channel/handle_order_operation')).toEqual([]);
});

it('hands on goods alone for their tickets, and the events of the host’s own pages as they came', async () => {
  const counter = demoHost();
  const latte = { type: 'goodsInfo', title: '拿铁', item_id: 7 };
  await counter.answer('korvex.retailapp.sale.order.query.detail/1.0.0', {
    body: { sections: [[latte, { type: 'splitLine' }, { type: 'textInfo', title: '共 1 件' }]] },
  });
  const page = startPage(SaleOrder, { orderNo: 'E1' });
  await vi.waitFor(() => expect(page.state.detail.value).not.toBeNull());
  void page.dispatch(OrderDetailAction.eventHandle('operation?code=print_order_sub_split'));
  await vi.waitFor(async () => expect(await counter.sent('page_container/open')).toHaveLength(1));
  expect(await counter.sent('page_container/open')).toMatchObject([
    { args: { listData: [{ title: '拿铁', item_id: 7 }], printType: 'print_order_sub_split' } },
  ]);
  const event = 'operation?code=exchange_record&exchangeType=1&title=换货 记录';
  await counter.answer('retail_trade_channel/handle_order_operation', null);
  await page.dispatch(OrderDetailAction.eventHandle(event));
  expect(await counter.sent('retail_trade_channel/handle_order_operation')).toMatchObject([{ event }]);
});
