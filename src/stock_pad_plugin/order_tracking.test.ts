import { beforeEach, expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { goods } from '@/counter/shop/stock/goods';
import { StockReceiptCreate } from './common/widget/stock_receipt/create';
import { OrderEditBasicAction } from './common/widget/stock_receipt/edit_main';
import { startEditor } from './common/widget/stock_receipt/edit_main/start_editor';
import { StockLossEditMainPage } from './feature/loss_out_edit/stock_loss_edit_main_page';
import { StockAllotOrderEditMainPage } from './feature/stock_allot/apply/stock_allot_order_edit_convert';
import { StockCheckOrderEditMainPage } from './feature/stock_check_edit/stock_check_order_edit_main_page';

let counter: ReturnType<typeof demoHost>;
beforeEach(() => {
  counter = demoHost();
});

async function lastEvent(id: string) {
  const events = (await counter.sent('retail_native_channel/trackEvent')) as {
    eventId: string;
    eventParam: object;
  }[];
  return events.findLast(({ eventId }) => eventId === id)?.eventParam;
}

it.each([
  [
    'a check',
    () => startEditor(StockCheckOrderEditMainPage),
    { receipt_biz_type: 'stockCheck', receipt_item_count: 2 },
  ],
  [
    'a loss',
    () => startEditor(StockLossEditMainPage),
    { receipt_biz_type: 'lossOut', receipt_sub_biz_type: 'loss_out', receipt_item_count: 2000 },
  ],
])('tells how goods come into %s', async (_, open, event) => {
  const { scan } = await open();
  for (const _ of [1, 2]) await scan(goods.get(800021).barcode);
  expect(await lastEvent('supply_add_goods_statistics')).toMatchObject(event);
});

it('calls another header of a loss one of an order out of stock', async () => {
  const { page } = await startEditor(StockLossEditMainPage);
  const edit = vi.spyOn(StockReceiptCreate, 'edit').mockResolvedValue({});
  await page.dispatch(OrderEditBasicAction.onModifyBasic());
  edit.mockRestore();
  expect(await lastEvent('modify_receipt_basic')).toEqual({ bizType: 'orderOut' });
});

it('calls a copied transfer a new one', async () => {
  const { draft } = await startEditor(StockAllotOrderEditMainPage, { bizBillNo: 'DB0003', orderRenew: true });
  await draft();
  expect(await lastEvent('supply_common_receipt_submit')).toMatchObject({
    action: 'new',
    is_copy_receipt: 1,
  });
});
