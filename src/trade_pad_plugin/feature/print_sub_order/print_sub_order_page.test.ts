import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { PrintSubOrderPage } from './print_sub_order_page';
import { PrintSubOrderAction } from './print_sub_order_state';

const PRINT = 'korvex.retail.printer.api.service.print/1.0.0';

it('prints only lines that the server knows, and after a lost answer sends the clerk to the printer', async () => {
  const counter = demoHost();
  const listData = [{ title: '拿铁', item_id: 7 }, { title: '可颂' }];
  const page = startPage(PrintSubOrderPage, { listData, printType: 'print_order_sub_split', orderNo: 'E1' });
  page.dispatch(PrintSubOrderAction.allSelectGoods(true));
  expect(page.state.isAllSelect).toBe(true);
  counter.lose(PRINT);
  await expect(page.dispatch(PrintSubOrderAction.printSubOrder())).rejects.toThrow(
    '是否已打印，请查看打印机',
  );
  expect(await counter.sent(PRINT)).toMatchObject([{ item_id_list: ['7'] }]);
});
