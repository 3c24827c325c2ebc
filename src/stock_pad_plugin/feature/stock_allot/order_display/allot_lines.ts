/*
 * Loads the lines of a transfer page by page and tells whether all of them are there.
 * `withAllotLines` asks for a page of lines, waits for the header, adds the lots and returns a
 * copy of the order with the page appended. `allotLines` offers the same path to the display page
 * for each further page, starting from the order already loaded.
 */
import { ListExt } from '@/common_plugin/utils/list_ext';
import { joinLots } from '@/stock_common_plugin/feature/inout/model/join_lots';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import { StockAllotStatus } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import type { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import type { AllotOrderGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_order_goods';
import { AllotService } from '@/stock_common_plugin/feature/stock_allot/service/allot_service';
import type { Id } from '@/toolkit/model';
import { copyWith } from '@/toolkit/page_store';
import type { OrderLines } from '../../../common/widget/stock_receipt/display_main/order_display_kind';

/**
 * Serves both the request and the remainder test in `areAll`; the two have to agree.
 */
const PAGE_SIZE = 50;

const { inPending, finished } = StockAllotStatus;

/** The lots of what was sent, and of what was received. Lines without them are better than none. */
async function addLots(order: AllotOrder, lines: readonly AllotOrderGoods[]) {
  const { status, outBizBillNo, inBizBillNo, fromLpnId, toLpnId } = order;
  const inLots = lines.filter(({ isLotCodeItem }) => isLotCodeItem);
  const lotsOf = async (billNo: string | null, warehouseId: Id | null, isStockIn: boolean) => {
    // No bill number or no line kept by lot means no request, and null as the answer.
    if (!billNo || inLots.length === 0) return null;
    const skuIds = inLots.map(({ skuId }) => skuId);
    const { loopQueryInoutOrderLotCodeInfos } = StockInOutOrderService;
    const lots = loopQueryInoutOrderLotCodeInfos(billNo, String(warehouseId), skuIds, isStockIn);
    // The second handler turns a failed lookup into null, so the page of lines still appears.
    return lots.then(
      (found) => ListExt.groupBy(found, ({ skuId }) => skuId),
      () => null,
    );
  };
  const isReceived = status === finished;
  // Sent lots are asked for once the goods are on the way or received, received lots only after
  // the receipt. Both lookups run side by side.
  const [sent, received] = await Promise.all([
    isReceived || status === inPending ? lotsOf(outBizBillNo, fromLpnId, false) : null,
    isReceived ? lotsOf(inBizBillNo, toLpnId, true) : null,
  ]);
  for (const line of inLots) {
    // Null means not asked or failed. If the lookup worked but knows nothing of the SKU, an empty
    // list goes to `joinLots`. The lines are changed in place, so this must be done before they
    // are put into the order.
    line.outLotCodes = sent && joinLots(sent.get(line.skuId) ?? []);
    line.inLotCodes = received && joinLots(received.get(line.skuId) ?? []);
  }
}

export const allotLines: OrderLines<AllotOrder, unknown> = {
  pageSize: PAGE_SIZE,
  of: ({ businessOrderItems }) => businessOrderItems,
  /** Sums of lines say nothing before that. */
  areAll({ businessOrderItems, extInfoMap: { itemsNum } }) {
    const loaded = businessOrderItems?.length ?? 0;
    // With `itemsNum` 120, 100 loaded lines are not all and 120 are. Without a count above zero, a
    // page that is not full marks the end: 30 lines are all, while 50 leave a remainder of 0 and
    // count as unfinished.
    return itemsNum > 0 ? loaded >= itemsNum : loaded % PAGE_SIZE > 0;
  },
  withPage: (order, pageNo) => withAllotLines(order.bizBillNo, order, pageNo),
};

/** A transfer with one more page of its lines, which is asked for beside a header that is still on its way. */
export async function withAllotLines(
  bizBillNo: string | null,
  header: AllotOrder | Promise<AllotOrder>,
  pageNo: number,
): Promise<AllotOrder> {
  // The lines need only the bill number and do not wait for the header. The lots need its status,
  // bill numbers and stores, hence the order of the awaits.
  const lines = await AllotService.allotOrderGoods(bizBillNo ?? '', pageNo, PAGE_SIZE);
  const order = await header;
  await addLots(order, lines);
  // Appends without looking for duplicates, so each page must be added once and in sequence. A
  // header without lines starts from an empty list.
  return copyWith(order, { businessOrderItems: [...(order.businessOrderItems ?? []), ...lines] });
}
