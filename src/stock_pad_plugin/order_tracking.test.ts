/*
 * Checks what the pages report when goods are added, a header is changed or an order is submitted.
 * Each test works an editor against the demo host, then lastEvent searches what went over the
 * native channel for the newest event with the given id and returns its parameters. The reports of
 * a submission are compared with the number of the order that the shop has by then.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { goods } from '@/counter/shop/stock/goods';
import { stockOrders } from '@/counter/shop/stock/stock_orders';
import { transfers } from '@/counter/shop/stock/transfers';
import { StockReceiptCreate } from './common/widget/stock_receipt/create';
import { OrderEditBasicAction } from './common/widget/stock_receipt/edit_main';
import { startEditor } from './common/widget/stock_receipt/edit_main/start_editor';
import { StockLossEditMainPage } from './feature/loss_out_edit/stock_loss_edit_main_page';
import { basicInfoOf } from './feature/sale_return_in/sale_return_in_order';
import { AllotOutOrderEditMainPage } from './feature/stock_allot/in_out/allot_out_order_edit_main_page';
import { StockCheckOrderEditMainPage } from './feature/stock_check_edit/stock_check_order_edit_main_page';
import { orderEditors } from './order_editors';

let counter: ReturnType<typeof demoHost>;
// A new host for each test, so that lastEvent finds no events of the test before.
beforeEach(() => {
  counter = demoHost();
});

async function lastEvent(id: string) {
  const events = (await counter.sent('retail_native_channel/trackEvent')) as {
    eventId: string;
    eventParam: object;
  }[];
  // Undefined if no such event was sent, which then fails the comparison.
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
  // The same goods are scanned twice, and the last event has the sum: a check reports it as 2, a
  // loss as 2000, in thousandths.
  for (const _ of [1, 2]) await scan(goods.get(800021).barcode);
  expect(await lastEvent('supply_add_goods_statistics')).toMatchObject(event);
});

it('calls another header of a loss one of an order out of stock', async () => {
  const { page } = await startEditor(StockLossEditMainPage);
  // Stands in for the dialog of the header and answers at once, as nobody is there to fill it in.
  const edit = vi.spyOn(StockReceiptCreate, 'edit').mockResolvedValue({});
  await page.dispatch(OrderEditBasicAction.onModifyBasic());
  edit.mockRestore();
  // Compared with toEqual, so the event may have no further fields.
  expect(await lastEvent('modify_receipt_basic')).toEqual({ bizType: 'orderOut' });
});

const SUBMITTED = 'supply_common_receipt_submit';
const returned = { returnOrderNo: 'TH0002', warehouseId: '41001', isReceivingOrder: false };
/**
 * A function, because the order to look up exists only after it was saved.
 */
const lastOrder = () => stockOrders.rows.at(-1)?.billNo;

it.each([
  ['a check', '盘点', {}, lastOrder, { action: 'new' }],
  [
    'a copied transfer',
    '调拨',
    { bizBillNo: 'DB0003', orderRenew: true },
    () => transfers.rows.at(-1)?.billNo,
    { action: 'new', is_copy_receipt: 1 },
  ],
  ['what leaves for another store', '调拨出库', { bizBillNo: 'DB0003' }, lastOrder, { action: 'out' }],
  [
    'what a customer brings back',
    '退货入库',
    { basicInfo: basicInfoOf(returned) },
    lastOrder,
    { action: 'in' },
  ],
] as const)('tells the number of %s', async (_, name, args, numberOf, event) => {
  await counter.set('taskQuestions', 0);
  const { page, scan, commit, draft } = await startEditor(orderEditors[name].page, args);
  // Orders opened by a number may bring their lines along; one that is still empty needs goods
  // before it can be saved.
  if (page.state.goodsList.length === 0) await scan(goods.get(800021).barcode);
  // A check and a transfer are saved as drafts here, the others are committed. Both ways must
  // report the submission.
  await (name === '盘点' || name === '调拨' ? draft() : commit());
  expect(await lastEvent(SUBMITTED)).toMatchObject({ ...event, success: 1, biz_bill_no: numberOf() });
});

it('tells which lines were refused', async () => {
  const { commit } = await startEditor(AllotOutOrderEditMainPage, { bizBillNo: 'DB0003' });
  // Refuses the next commit with an error that names one of the goods, as the report has to say
  // which it was.
  await counter.refuse('korvex.retail.stock.sending.create.sync/1.1.0', {
    ...{ code: 7, message: '商品有误' },
    error_data: { errorItems: [{ skuId: 800015, errorMsg: '库存不足' }] },
  });
  // The clerk looks at the list of them.
  void commit();
  // The commit isn't awaited, so the event is polled for. The detail must have both the goods and
  // the reason, in either order.
  await vi.waitFor(async () =>
    expect(await lastEvent(`${SUBMITTED}_fail`)).toMatchObject({
      error_msg: '提交商品错误',
      error_detail: expect.stringMatching(/800015.*库存不足|库存不足.*800015/),
    }),
  );
});
