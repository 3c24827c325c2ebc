import { expect } from 'vitest';
import { StockSyncReceivingOrderType } from '@/stock_common_plugin/feature/inout_order/model/inout_order_request';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import { AllotApplyGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_apply_goods';
import { AllotCreateRequest } from '@/stock_common_plugin/feature/stock_allot/model/allot_create_request';
import { StockAllotStatus, StockAllotType } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { AllotService } from '@/stock_common_plugin/feature/stock_allot/service/allot_service';
import { StockAllotService } from '@/stock_common_plugin/feature/stock_allot/service/service';
import { StockOutService } from '@/stock_common_plugin/feature/stock_out/service/out_service';
import { type Books, HERE, type Line, type Open, THERE } from './books';
import { takeBack } from './in_out_orders';

const CREATE = 'korvex.retail.stock.biz.stockallot.api.create/1.1.0';
const UPDATE = 'korvex.retail.stock.biz.stockallot.api.update/1.1.0';
const SEND = 'korvex.retail.stock.sending.create.sync/1.1.0';
const RECEIVE = 'korvex.retail.scm.create.syncreceiving/1.0.0';

const { waitCommit, checkPending, outPending, inPending, rejected, finished } = StockAllotStatus;
const textOf = (amount: number) => String(amount / 1000);

/** Transfers between the two stores, which both have a clerk, or none. */
export function transfers(books: Books) {
  const { roll, send } = books;

  const save = (order: AllotOrder, lines: readonly AllotApplyGoods[], isUpdate: boolean) => {
    const options = { isUpdate, isCommit: roll(3) > 0, hasPermission: false, canAllotNoStock: true };
    const request = AllotCreateRequest(order, lines, options);
    return send(isUpdate ? UPDATE : CREATE, () => AllotService.createOrUpdateAllotOrder(request));
  };

  /** Less than there is of some. */
  const someOf = (lines: readonly Line[]) =>
    lines.map((line) => (roll(3) === 0 ? { ...line, amount: roll(line.amount + 1) } : line));

  async function sendGoods(order: AllotOrder, lines: readonly Line[]): Promise<Open> {
    const billNo = String(order.bizBillNo);
    const [from, to] = [Number(order.fromLpnId), Number(order.toLpnId)];
    const sent = someOf(lines);
    const outNo = await send(SEND, () =>
      StockOutService.createSyncSendOrder({
        ...{ from_lpn_id: from, to_lpn_id: to, warehouse_id: from, order_type: 3, source_order_no: billNo },
        sending_goods_time: null,
        items: sent.map(({ skuId, amount }) => ({
          ...{
            sku_id: skuId,
            unit: null,
            stock_out_num_str: textOf(amount),
            lot_code: null,
            serial_no: null,
          },
          ...{ order_unit: null, order_unit_actual_out_num_str: null },
        })),
      }),
    );
    books.book(from, sent, -1);
    const receive = (lines: readonly Line[]) => {
      const header = { orderType: StockSyncReceivingOrderType.allot, sourceOrderNo: billNo, warehouseId: to };
      return StockInOutOrderService.syncCreateReceivingOrder(
        { ...header, discrepancyConfig: true, businessTime: null, commitStatus: 1 },
        lines.map(({ skuId, amount }) => ({ sku_id: skuId, stock_num_str: textOf(amount) })),
      );
    };
    const onTheWay: Open = {
      'take back what was sent': async () => {
        if (!(await takeBack(outNo, from))) return onTheWay;
        books.book(from, sent, 1);
        return next(billNo);
      },
      receive: async () => {
        const received = someOf(sent);
        await send(RECEIVE, () => receive(received));
        books.book(to, received, 1);
        return undefined;
      },
      'receive too much': async () => {
        const tooMuch = sent.map((line) => ({ ...line, amount: line.amount + 1 }));
        await expect(receive(tooMuch)).rejects.toThrow('入库数量大于出库数量');
        return onTheWay;
      },
    };
    return onTheWay;
  }

  /** What can be done with a transfer by what the app says of it. */
  async function next(billNo: string): Promise<Open | undefined> {
    const order = await AllotService.allotOrderDetail(billNo);
    const saved = await AllotService.loopQueryAllotOrderGoods(billNo);
    const lines = saved.map(({ skuId, stockAmount }) => ({ skuId, amount: stockAmount }));
    const close = async () => void (await StockAllotService.closeOrder(billNo));
    const review = (isOk: boolean) => async () => {
      await StockAllotService.reviewAllotOrder(billNo, isOk);
      return next(billNo);
    };
    const change = async () => {
      for (const line of saved) line.appAmount = 1 + roll(30_000);
      return next(await save(order, saved, true));
    };
    switch (order.status) {
      case waitCommit:
      case rejected:
        return { 'change transfer': change, 'void transfer': close };
      case checkPending:
        return { 'approve transfer': review(true), 'refuse transfer': review(false), 'void transfer': close };
      case outPending:
        return { send: () => sendGoods(order, lines), 'void transfer': close };
      case finished:
        // Nobody has confirmed it: a quick one.
        books.book(Number(order.fromLpnId), lines, -1);
        books.book(Number(order.toLpnId), lines, 1);
        return undefined;
      default:
        throw new Error(`A transfer that nobody has sent is ${order.status}, not ${inPending}.`);
    }
  }

  return (businessType: StockAllotType) => async () => {
    const [fromLpnId, toLpnId] = roll(2) === 0 ? [HERE, THERE] : [THERE, HERE];
    const lines = books
      .someLines()
      .map(({ skuId, amount }) => Object.assign(new AllotApplyGoods({ skuId }), { appAmount: amount }));
    return next(await save(new AllotOrder({ fromLpnId, toLpnId, businessType }), lines, false));
  };
}

export const { between, inner } = StockAllotType;
