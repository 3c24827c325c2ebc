/*
 * Makes transfers between two stores and tells what a clerk can do with them next. A new order is
 * saved, then read back from the service, and its status decides which named actions are offered.
 * Most actions end by reading the order again, so the choices follow the server and not a state
 * kept here. Stock is booked in this code only when an order turns out to be finished.
 */
import { AllotApplyGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_apply_goods';
import { AllotCreateRequest } from '@/stock_common_plugin/feature/stock_allot/model/allot_create_request';
import { StockAllotStatus, StockAllotType } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { AllotService } from '@/stock_common_plugin/feature/stock_allot/service/allot_service';
import { StockAllotService } from '@/stock_common_plugin/feature/stock_allot/service/stock_allot_service';
import { type Books, HERE, type Open, THERE } from './books';
import { sendGoods } from './on_the_way';

const CREATE = 'korvex.retail.stock.biz.stockallot.api.create/1.1.0';
const UPDATE = 'korvex.retail.stock.biz.stockallot.api.update/1.1.0';

const { waitCommit, checkPending, outPending, rejected, finished } = StockAllotStatus;

/** Transfers between the two stores, which both have a clerk, or none. */
export function transfers(books: Books) {
  const { roll, send } = books;

  // Gives back what `send` answers, which the callers use as the bill number for `next`. `roll`
  // decides whether the order is committed at once or only saved, so `next` has to cope with both.
  const save = (order: AllotOrder, lines: readonly AllotApplyGoods[], isUpdate: boolean) => {
    const options = { isUpdate, isCommit: roll(3) > 0, hasPermission: false, canAllotNoStock: true };
    const request = AllotCreateRequest(order, lines, options);
    return send(isUpdate ? UPDATE : CREATE, () => AllotService.createOrUpdateAllotOrder(request));
  };

  /** What can be done with a transfer by what the app says of it. */
  async function next(billNo: string): Promise<Open | undefined> {
    const order = await AllotService.allotOrderDetail(billNo);
    const saved = await AllotService.loopQueryAllotOrderGoods(billNo);
    const lines = saved.map(({ skuId, stockAmount }) => ({ skuId, amount: stockAmount }));
    // Gives no further actions, so a voided transfer ends here.
    const close = async () => void (await StockAllotService.closeOrder(billNo));
    // Takes the verdict first and gives back the action, so that one function serves both approval
    // and refusal.
    const review = (isOk: boolean) => async () => {
      await StockAllotService.reviewAllotOrder(billNo, isOk);
      return next(billNo);
    };
    const change = async () => {
      // Writes the new amounts into the lines just read, which are then sent as an update of the
      // same order.
      for (const line of saved) line.appAmount = 1 + roll(30_000);
      return next(await save(order, saved, true));
    };
    switch (order.status) {
      case waitCommit:
      // A refused transfer can be changed and saved again, just like one that was never committed.
      case rejected:
        return { 'change transfer': change, 'void transfer': close };
      case checkPending:
        return { 'approve transfer': review(true), 'refuse transfer': review(false), 'void transfer': close };
      case outPending:
        return { send: () => sendGoods(books, order, lines, () => next(billNo)), 'void transfer': close };
      case finished:
        // Nobody has confirmed it: a quick one.
        books.book(Number(order.fromLpnId), lines, -1);
        // The same lines are booked twice, with -1 for the store they leave and with 1 for the
        // store they reach.
        books.book(Number(order.toLpnId), lines, 1);
        return undefined;
      default:
        throw new Error(`Nobody has sent ${billNo}, and still it is ${order.status}.`);
    }
  }

  return (businessType: StockAllotType) => async () => {
    // Goods go in either direction, so each store is sometimes the sender.
    const [fromLpnId, toLpnId] = roll(2) === 0 ? [HERE, THERE] : [THERE, HERE];
    const lines = books
      .someLines()
      .map(({ skuId, amount }) => Object.assign(new AllotApplyGoods({ skuId }), { appAmount: amount }));
    return next(await save(new AllotOrder({ fromLpnId, toLpnId, businessType }), lines, false));
  };
}

export const { between, inner } = StockAllotType;
