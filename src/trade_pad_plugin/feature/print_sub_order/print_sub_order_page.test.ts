/*
 * Runs the print page against a demo host whose answers can be lost or delayed, and checks what is
 * sent, what stays ticked and which toasts show.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { appLayers } from '@/toolkit/page_container';
import { startPage } from '@/toolkit/page_store';
import { wait } from '@/toolkit/wait';
import { PrintSubOrderPage } from './print_sub_order_page';
import { PrintSubOrderAction } from './print_sub_order_state';

const PRINT = 'korvex.retail.printer.api.service.print/1.0.0';

it('prints only lines that the server knows, and after a lost answer sends the clerk to the printer', async () => {
  const counter = demoHost();
  // The second line has no id, so it counts neither for isAllSelect nor for the print.
  const listData = [{ title: '拿铁', item_id: 7 }, { title: '可颂' }];
  const page = startPage(PrintSubOrderPage, { listData, printType: 'print_order_sub_split', orderNo: 'E1' });
  page.dispatch(PrintSubOrderAction.allSelectGoods(true));
  expect(page.state.isAllSelect).toBe(true);
  // The request arrives but its answer doesn't, so only the printer can show whether it was
  // printed.
  counter.lose(PRINT);
  await expect(page.dispatch(PrintSubOrderAction.printSubOrder())).rejects.toThrow(
    '是否已打印，请查看打印机',
  );
  expect(await counter.sent(PRINT)).toMatchObject([{ item_id_list: ['7'] }]);
});

it('begins anew for who doesn’t wait until the rules are read, and still says what came', async () => {
  const counter = demoHost();
  const RULES = 'korvex.retail.peripheral.query.devicerule/1.0.0';
  const listData = [{ item_id: 7 }, { item_id: 8 }];
  const page = startPage(PrintSubOrderPage, { listData, printType: 'print_order_sub_split', orderNo: 'E1' });
  page.dispatch(PrintSubOrderAction.goodsSelectChange('7'));
  await counter.answer(PRINT, true);
  await counter.answer(RULES, { is_success: false, print_tips: '没有设置分单打印' });
  // Long enough to be dismissed while it is pending, and shorter than the wait of 80 below, so the
  // rules come after the page has begun anew.
  await counter.delay(RULES, 60);
  const printing = page.dispatch(PrintSubOrderAction.printSubOrder());
  await vi.waitFor(async () => expect(await counter.sent(RULES)).toHaveLength(1));
  appLayers.dismissTop();
  await printing;
  page.dispatch(PrintSubOrderAction.goodsSelectChange('8'));
  await wait(80);
  // Giving up the wait cleared 7 before 8 was ticked, and the late answer must not touch the new
  // tick.
  expect([...page.state.selected]).toEqual(['8']);
  expect(await counter.toasts()).toEqual(['没有设置分单打印']);
});
