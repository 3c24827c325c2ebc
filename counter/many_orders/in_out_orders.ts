import { SupplyOrderRevertService } from '@/stock_common_plugin/common/service/revert/revert_service';
import type { StockInOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import { type Books, HERE, type Open } from './books';
import { type Handing, ORDER_KINDS, type OrderKind } from './order_kinds';

const APPROVE = 'korvex.retail.stock.order.agree.inout/1.0.0';

/** Takes an order back; whether the server has done so. */
export async function takeBack(outBizBillNo: string, fromLpnId: number) {
  const task = await SupplyOrderRevertService.revertOrder({ outBizBillNo, copySelf: false, fromLpnId });
  return (await SupplyOrderRevertService.queryTaskStatus(task)).status > 0;
}

/** Orders into and out of stock of one kind, from the new one to its end. */
function inOutOrders(books: Books, kind: OrderKind) {
  const { roll, pick, send } = books;
  const { business, sign } = kind;
  const handings: Handing[] = [
    { isDraft: true, check: false },
    { isDraft: false, check: true },
    { isDraft: false, check: false },
  ];

  function newLine() {
    const [line] = books.someLines();
    return Object.assign(new kind.Line({ skuId: line?.skuId ?? 0 }), { appAmount: line?.amount });
  }

  /** Some lines have other amounts, one is gone, one is new. */
  function changed(saved: readonly StockInOutOrderGoods[]) {
    const now = saved.map((line) => line.copy() as StockInOutOrderGoods);
    for (const line of now) if (roll(2) === 0) line.appAmount = 1 + roll(30_000);
    if (now.length > 1 && roll(3) === 0) now.splice(roll(now.length), 1);
    if (roll(3) === 0) now.push(newLine());
    return now;
  }

  function handedIn(
    billNo: string,
    items: readonly StockInOutOrderGoods[],
    { isDraft, check }: Handing,
  ): Open {
    const lines = items.map(({ skuId, appAmount }) => ({ skuId, amount: appAmount ?? 0 }));
    const close = async () => void (await StockInOutOrderService.closeOrRefuse(billNo, true, HERE));
    const change = async () => {
      const saved = await kind.read(billNo);
      const [now, handing] = [changed(saved), pick(handings)];
      await send(kind.updatePath, () => kind.update(billNo, saved, now, handing));
      return handedIn(billNo, now, handing);
    };
    const finished = () => {
      books.book(HERE, lines, sign);
      const takeBackOnce = async () => {
        if (await takeBack(billNo, HERE)) books.book(HERE, lines, sign === 1 ? -1 : 1);
        return undefined;
      };
      return { 'take back': takeBackOnce };
    };
    if (isDraft) return { change, void: close };
    if (!check) return finished();
    return {
      void: close,
      refuse: async () => {
        await StockInOutOrderService.closeOrRefuse(billNo, false, HERE);
        return { change, void: close };
      },
      approve: async () => {
        const badLines = await send(APPROVE, () =>
          StockInOutOrderService.auditAccept(billNo, business, HERE),
        );
        return badLines ? handedIn(billNo, items, { isDraft, check }) : finished();
      },
    };
  }

  return async () => {
    const items = Array.from({ length: 1 + roll(3) }, newLine);
    const handing = pick(handings);
    const billNo = await send(kind.createPath, () => kind.create(items, handing));
    return handedIn(billNo ?? '', items, handing);
  };
}

export const allInOutOrders = (books: Books) =>
  Object.fromEntries(Object.entries(ORDER_KINDS).map(([name, kind]) => [name, inOutOrders(books, kind)]));
