/*
 * Plays the return of goods by a customer: the till announces an amount, and the clerk sorts it
 * into good and damaged and hands in a receiving order. That order is either committed at once or
 * left as a draft, to be finished in a later step with a newly drawn split. Good amounts enter the
 * books on commitment; damaged ones never do.
 */
import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import { StockSyncReceivingOrderType } from '@/stock_common_plugin/feature/inout_order/model/inout_order_request';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import { SaleReturnInOrderDiffUtil } from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_diff';
import { SaleReturnInOrderGoods } from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_goods';
import { SaleReturnInService } from '@/stock_common_plugin/feature/sale_return_in/service/sale_return_in_service';
import { timeText } from '../shop/shop';
import { BUSINESS } from '../shop/stock/business';
import { notifyOrders } from '../shop/stock/notify_orders';
import { type Books, HERE, type Open } from './books';

const RECEIVE = 'korvex.retail.scm.create.syncreceiving/1.0.0';
const UPDATE = 'korvex.retail.scm.update.inoutorder/1.0.0';

/** What the till announces. */
function announce(books: Books) {
  const lines = [{ skuId: books.someGoods().id, quantity: 1 + books.roll(9000) }];
  // The number comes from the count of announcements: with 3 there, the next is TH93. It stays
  // unique as long as none are removed.
  const billNo = `TH9${notifyOrders.rows.length}`;
  notifyOrders.add({
    ...{ billNo, lines, business: BUSINESS.returnIn, warehouseId: HERE },
    ...{ vendorId: 0, createdAt: Date.now() },
  });
  return billNo;
}

/** Goods that customers bring back, some of them damaged. */
export function customerReturns(books: Books) {
  const { roll, send } = books;

  // Changes the lines in place. The two parts always add up to what was announced: of 5000 with
  // 1200 damaged, 3800 are good. Everything may be damaged, which leaves 0 to book.
  function sort(lines: readonly SaleReturnInOrderGoods[], announced: number) {
    for (const line of lines) {
      line.lossAmount = roll(3) === 0 ? roll(announced + 1) : 0;
      line.goodAmount = announced - line.lossAmount;
    }
  }
  const book = (lines: readonly SaleReturnInOrderGoods[]) =>
    books.book(
      HERE,
      lines.map(({ skuId, goodAmount }) => ({ skuId, amount: goodAmount })),
      1,
    );

  // Keeps the announced amount from the first step, because finishing sorts the whole of it again,
  // whatever split the draft was saved with.
  const draft = (billNo: string, announced: number): Open => ({
    'finish return': async () => {
      const { goods: saved } = await SaleReturnInService.requestInoutOrderInfo(billNo, String(HERE));
      // Sorting writes into the lines, so it works on copies; otherwise `saved` would change as
      // well and the comparison for the update would find no difference.
      const lines = saved.map((line) => line.copy());
      sort(lines, announced);
      await send(UPDATE, () =>
        StockInOutOrderService.updateInoutOrder(
          {
            ...{ bizBillNo: billNo, businessDetailType: StockOrderBizType.saleReturnIn },
            ...{ warehouseId: HERE, commitStatus: 1, check: false },
          },
          SaleReturnInOrderDiffUtil.buildUpdateSubmitItemsParam(lines, saved),
        ),
      );
      // The draft booked nothing, so the full good amount is entered now, and after the request,
      // so that a refusal leaves the books alone.
      book(lines);
      return undefined;
    },
  });

  return async () => {
    const sourceOrderNo = announce(books);
    const order = await SaleReturnInService.requestNotifyOrderInfo(sourceOrderNo);
    // One line is enough, as `announce` puts exactly one into each announcement.
    const [returned] = order?.returnOrderItems ?? [];
    // Turns the text in whole units into thousandths: "2.5" becomes 2500. Rounding removes the
    // remainder of floating point, as 1.005 times 1000 falls just below 1005.
    const announced = Math.round(Number(returned?.returnNumStr) * 1000);
    const { skuId = 0, unit = null } = returned ?? {};
    const lines = [new SaleReturnInOrderGoods({ skuId, unit })];
    sort(lines, announced);
    const commitStatus = roll(2) === 0 ? 0 : 1;
    const billNo = await send(RECEIVE, () =>
      StockInOutOrderService.syncCreateReceivingOrder(
        {
          ...{ orderType: StockSyncReceivingOrderType.saleReturn, discrepancyConfig: false, sourceOrderNo },
          ...{ businessTime: timeText(Date.now()), warehouseId: HERE, commitStatus, check: false },
        },
        SaleReturnInOrderDiffUtil.buildCommonSubmitItemsParam(lines),
      ),
    );
    // Status 0 is a draft: nothing is booked, and the step that finishes it is returned instead.
    if (commitStatus === 0) return draft(billNo, announced);
    book(lines);
    return undefined;
  };
}
