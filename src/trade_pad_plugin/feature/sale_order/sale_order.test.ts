import { expect, it } from 'vitest';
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
