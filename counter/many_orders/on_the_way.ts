/*
 * Carries a transfer from sending to its end: goods are sent, then received or taken back. The
 * sender's books fall when the goods go out, and the receiver's rise by what arrives. Until one of
 * these steps succeeds, the same `onTheWay` object is returned, so its steps stay open.
 */
import { expect } from 'vitest';
import { StockSyncReceivingOrderType } from '@/stock_common_plugin/feature/inout_order/model/inout_order_request';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import type { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { StockOutService } from '@/stock_common_plugin/feature/stock_out/service/out_service';
import type { Books, Line, Open } from './books';
import { takeBack } from './in_out_orders';

const SEND = 'korvex.retail.stock.sending.create.sync/1.1.0';
const RECEIVE = 'korvex.retail.scm.create.syncreceiving/1.0.0';

/**
 * Amounts are kept in thousandths and sent as text in whole units: 1500 becomes "1.5".
 */
const textOf = (amount: number) => String(amount / 1000);

const sendLines = ({ bizBillNo, fromLpnId, toLpnId }: AllotOrder, lines: readonly Line[]) =>
  StockOutService.createSyncSendOrder({
    from_lpn_id: Number(fromLpnId),
    to_lpn_id: Number(toLpnId),
    warehouse_id: Number(fromLpnId),
    order_type: 3,
    source_order_no: bizBillNo,
    sending_goods_time: null,
    items: lines.map(({ skuId, amount }) => ({
      ...{ sku_id: skuId, unit: null, stock_out_num_str: textOf(amount), lot_code: null, serial_no: null },
      ...{ order_unit: null, order_unit_actual_out_num_str: null },
    })),
  });

const receiveLines = (
  { bizBillNo: sourceOrderNo, toLpnId: warehouseId }: AllotOrder,
  lines: readonly Line[],
) =>
  StockInOutOrderService.syncCreateReceivingOrder(
    {
      ...{ orderType: StockSyncReceivingOrderType.allot, sourceOrderNo, warehouseId },
      ...{ discrepancyConfig: true, businessTime: null, commitStatus: 1 },
    },
    lines.map(({ skuId, amount }) => ({ sku_id: skuId, stock_num_str: textOf(amount) })),
  );

/**
 * Sends some of what was asked for, of which some arrives. `takenBack` says what can be done with the transfer when
 * all of it is back.
 */
export async function sendGoods(
  books: Books,
  order: AllotOrder,
  asked: readonly Line[],
  takenBack: () => Promise<Open | undefined>,
): Promise<Open> {
  const { roll, send, book } = books;
  const [from, to] = [Number(order.fromLpnId), Number(order.toLpnId)];
  // About one line in three gets a smaller or equal amount, perhaps 0. Changed lines are copies,
  // because the lines passed in are still needed for later booking.
  const someOf = (lines: readonly Line[]) =>
    lines.map((line) => (roll(3) === 0 ? { ...line, amount: roll(line.amount + 1) } : line));
  const sent = someOf(asked);
  const billNo = await send(SEND, () => sendLines(order, sent));
  // Comes after the request, so a refused sending leaves the books alone.
  book(from, sent, -1);
  const onTheWay: Open = {
    'take back what was sent': async () => {
      // When the server has not taken it back, the goods are still on the way and the books stay
      // as they are.
      if (!(await takeBack(billNo, from))) return onTheWay;
      book(from, sent, 1);
      return takenBack();
    },
    receive: async () => {
      // Drawn from what was sent, not from what was asked. If 5000 were asked, 3000 sent and 2000
      // received, the sender loses 3000 and the receiver gains 2000; the other 1000 is in neither
      // warehouse.
      const received = someOf(sent);
      await send(RECEIVE, () => receiveLines(order, received));
      book(to, received, 1);
      return undefined;
    },
    'receive too much': async () => {
      // A single thousandth too much on every line must be enough for a refusal: 3000 sent is
      // received as "3.001". A line of which 0 was sent is exceeded too.
      const tooMuch = sent.map((line) => ({ ...line, amount: line.amount + 1 }));
      // Called without `send` and without booking, since the refusal is what is wanted and the
      // transfer must go on unchanged.
      await expect(receiveLines(order, tooMuch)).rejects.toThrow('入库数量大于出库数量');
      return onTheWay;
    },
  };
  return onTheWay;
}
