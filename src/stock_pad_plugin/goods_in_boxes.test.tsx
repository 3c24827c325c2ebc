/*
 * Opens five editors in turn on a single line counted in 箱, presses the button of each and checks
 * that the booked line has the very quantity it began with. Each entry of kinds puts the line into
 * an order of the demo shop, names the button and finds what was booked, so one test body serves
 * them all. Quantities are in thousandths of the stock unit: 20_010 is 20.01.
 */
import { expect, it, onTestFinished } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { applicationOf, applications } from '@/counter/shop/stock/applications';
import { TRANSFER_STATUS } from '@/counter/shop/stock/first_transfers';
import { goods } from '@/counter/shop/stock/goods';
import { sendTransfer } from '@/counter/shop/stock/move_transfer';
import { notifyOrderOf } from '@/counter/shop/stock/notify_orders';
import { type StockOrderLine, stockOrders } from '@/counter/shop/stock/stock_orders';
import { receivedOf, sentOf, transferOf } from '@/counter/shop/stock/transfers';
import { DemandApplyOrderDetail } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_detail';
import { PurchaseInOrderDetailModel } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order';
import { appLayers, Layers, type PageArguments } from '@/toolkit/page_container';
import { PageView } from '@/toolkit/page_store';
import { render } from '@/toolkit/render_for_test';
import { type EditorName, orderEditors } from './order_editors';

// Three decimals of a 箱 are seldom whole 瓶, and never grams: no page may lose what they leave out.

const [HERE, THERE] = [41001, 41002];
const [WEIGHED, COUNTED] = [800001, 800015];

interface Kind {
  name: EditorName;
  /** Has an order with this line, and says what opens it. */
  argsFor(line: StockOrderLine): PageArguments;
  button: string;
  /** What the shop has once that is pressed. */
  booked(): { lines: readonly object[] } | undefined;
  /** Two taps that undo each other. */
  thereAndBack?: [string, string];
}

const transfer = () => transferOf('DB0003');

function argsOfTransfer(line: StockOrderLine, status: number) {
  // Overwrites the shop's own order in place, so that the page finds just this line, in the status
  // it is meant for.
  Object.assign(transfer(), { status, lines: [{ ...line, price: 100 }] });
  return { bizBillNo: 'DB0003' };
}

const kinds: Kind[] = [
  {
    name: '采购入库',
    argsFor(line) {
      // The line sits in the announced order in the shop; the page is given only the numbers that
      // lead to it.
      notifyOrderOf('CG0005').lines = [line];
      const announced = { sourceOrderNo: 'CG0005', parentOrderNo: 'CG0005', vendorId: 52001 };
      return { orderDetail: new PurchaseInOrderDetailModel({ businessTime: Date.now(), ...announced }) };
    },
    button: '确定入库',
    // Looked up only when called, after the button was pressed, because the new order is the last
    // row only then.
    booked: () => stockOrders.rows.at(-1),
  },
  {
    name: '要货',
    // The same once more.
    argsFor(line) {
      applicationOf('YH0002').lines = [line];
      const wanted = { businessTime: Date.now(), estimatedArrivalTime: '2030-01-01' };
      return {
        orderData: new DemandApplyOrderDetail({ bizBillNo: 'YH0002' }),
        orderDetail: new DemandApplyOrderDetail(wanted),
      };
    },
    button: '提交',
    booked: () => applications.rows.at(-1),
  },
  {
    name: '调拨',
    argsFor: (line) => argsOfTransfer(line, TRANSFER_STATUS.draft),
    button: '提交',
    booked: transfer,
  },
  {
    name: '调拨出库',
    argsFor: (line) => argsOfTransfer(line, TRANSFER_STATUS.toSend),
    button: '确认出库',
    booked: () => sentOf(transfer()),
  },
  {
    name: '调拨入库',
    argsFor(line) {
      // Goods can be received only once they are on the way, so the transfer is first set up as
      // waiting to be sent, then sent in the shop, and the page opens after that.
      const args = argsOfTransfer(line, TRANSFER_STATUS.toSend);
      sendTransfer(transfer());
      return args;
    },
    button: '确认入库',
    booked: () => receivedOf(transfer()),
    // No more can come than was sent.
    thereAndBack: ['减少', '增加'],
  },
];

it.each(kinds)('$name: what came in boxes goes out, to the gram and to the bottle', async (kind) => {
  const { name, argsFor, button, booked, thereAndBack = ['增加', '减少'] } = kind;
  // The quantities are chosen for what three decimals of a 箱 do to them. 20.01 of 20 is 1.0005箱,
  // which three decimals cannot hold. 28.992 of 24 is exactly 1.208箱. 29 of 24 is 1.20833…, also
  // shown as 1.208, so a page that computes back from the shown number would book 28.992 instead
  // of 29.
  for (const [skuId, holds, quantity, isTouched] of [
    [WEIGHED, 20, 20_010, false],
    [WEIGHED, 24, 28_992, false],
    [COUNTED, 24, 29_000, true],
  ] as const) {
    const counter = demoHost();
    await counter.set('taskQuestions', 0);
    await counter.set('SUPPLY/allot_discrepancy_config', true);
    // A transfer is received in the other store than the one that sends it.
    await counter.set('store', name === '调拨入库' ? THERE : HERE);
    goods.get(skuId).orderUnits = [{ id: 2, name: '箱', holds: holds * 1000 }];
    const args = argsFor({ skuId, quantity, orderUnit: '箱' });
    const page = render(
      <Layers stack={appLayers}>
        <PageView page={orderEditors[name].page} args={args} />
      </Layers>,
    );
    onTestFinished(() => appLayers.closeAll());
    const press = (label: string) => page.getByRole('button', { name: label, exact: true }).first().click();
    const shows = (text: string) => expect.element(page.getByText(text)).toBeVisible();
    if (isTouched) {
      await shows('1.208箱=29');
      await press(thereAndBack[0]);
      // One 箱 is 24 pieces: 29 + 24 = 53 at 2.208箱, or 29 - 24 = 5 at 0.208箱. The second tap must
      // lead back to 29, though 1.208 times 24 is less.
      await shows(thereAndBack[0] === '增加' ? '2.208箱=53' : '0.208箱=5');
      await press(thereAndBack[1]);
    }
    await shows(`=${quantity / 1000}`);
    await press(button);
    // The toast tells that the booking is done; before it, the last row could still be an older
    // order.
    await expect.poll(async () => (await counter.toasts()).at(-1)).toMatch('成功');
    expect(booked()?.lines).toMatchObject([{ skuId, quantity }]);
    // The loop renders again within the same test, so this page has to go before the next one
    // comes.
    page.unmount();
  }
});
