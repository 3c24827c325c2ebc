/*
 * Turns every entry of ORDER_KINDS into a step that hands in a new order and returns the steps
 * that can follow. The order's number, its lines and its last handing live in the closures of
 * those steps, so each change builds a new set. Stock is booked once the order is finished: at
 * once, or when a manager approves it.
 */
import { SupplyOrderRevertService } from '@/stock_common_plugin/common/service/revert/revert_service';
import type { StockInOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import { type Books, HERE, type Open } from './books';
import { type Handing, ORDER_KINDS, type OrderKind } from './order_kinds';
import { changedLines, newLines } from './some_lines';

const APPROVE = 'korvex.retail.stock.order.agree.inout/1.0.0';

const HANDINGS: Handing[] = [
  { isDraft: true, check: false },
  { isDraft: false, check: true },
  { isDraft: false, check: false },
];

/** Takes an order back; whether the server has done so. */
export async function takeBack(outBizBillNo: string, fromLpnId: number) {
  const task = await SupplyOrderRevertService.revertOrder({ outBizBillNo, copySelf: false, fromLpnId });
  return (await SupplyOrderRevertService.queryTaskStatus(task)).status > 0;
}

/** Orders into and out of stock of one kind, from the new one to its end. */
function inOutOrders(books: Books, kind: OrderKind) {
  const { pick, send } = books;

  function finished(billNo: string, items: readonly StockInOutOrderGoods[]): Open {
    const lines = items.map(({ skuId, appAmount }) => ({ skuId, amount: appAmount }));
    books.book(HERE, lines, kind.sign);
    return {
      'take back': async () => {
        // The books follow when the server reports success, with the sign turned round: 3000
        // booked in with 1 goes out with -1. Whatever the answer, no further step is offered.
        if (await takeBack(billNo, HERE)) books.book(HERE, lines, kind.sign === 1 ? -1 : 1);
        return undefined;
      },
    };
  }

  function handedIn(billNo: string, items: readonly StockInOutOrderGoods[], how: Handing): Open {
    const close = async () => void (await StockInOutOrderService.closeOrRefuse(billNo, true, HERE));
    const change = async () => {
      const saved = await kind.read(billNo);
      const [now, next] = [changedLines(books, kind, saved), pick(HANDINGS)];
      // The update needs the lines as the server has them beside the new ones, so they are read
      // again first. The new handing then decides what follows: a draft sent up with both flags
      // false is finished, and `now` is booked.
      await send(kind.updatePath, () => kind.update(billNo, saved, now, next));
      return handedIn(billNo, now, next);
    };
    const refuse = async () => {
      await StockInOutOrderService.closeOrRefuse(billNo, false, HERE);
      return { change, void: close };
    };
    const approve = async () => {
      const audit = () => StockInOutOrderService.auditAccept(billNo, kind.business, HERE);
      // A truthy answer leaves the order as it was handed in, with the same steps and nothing
      // booked.
      const badLines = await send(APPROVE, audit);
      return badLines ? handedIn(billNo, items, how) : finished(billNo, items);
    };
    // Drafts are tested first, as they have `check` false too and would otherwise be booked as
    // finished.
    if (how.isDraft) return { change, void: close };
    return how.check ? { approve, refuse, void: close } : finished(billNo, items);
  }

  return async () => {
    const [items, how] = [newLines(books, kind), pick(HANDINGS)];
    const billNo = await send(kind.createPath, () => kind.create(items, how));
    return handedIn(billNo ?? '', items, how);
  };
}

export const allInOutOrders = (books: Books) =>
  Object.fromEntries(Object.entries(ORDER_KINDS).map(([name, kind]) => [name, inOutOrders(books, kind)]));
