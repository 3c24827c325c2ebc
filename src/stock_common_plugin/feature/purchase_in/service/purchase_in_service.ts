/*
 * Sends orders of goods from vendors and reads them back. An order that goes at once is posted in
 * one body, with all of its lines when it is new and with the result of purchaseInChanges when it
 * was saved before. A receipt of a purchase goes through the batch service instead, which works
 * from the description that PurchaseInOrderBatchProcessing builds. For an update the caller has to
 * keep the lines as they were loaded apart from the edited ones, since the changes are found by
 * comparing the two.
 */
import { PaginatorResponse } from '@/common_plugin/model/paginator';
import type { OpenRequests } from '@/common_plugin/service/open_requests';
import { callServer } from '@/qel_net_plugin';
import type { Id } from '@/toolkit/model';
import { SupplyBatchService } from '../../../common/service/base_batch/supply_batch_service';
import { postOrder } from '../../../common/service/post_order';
import { BatchQueryUtil } from '../../../common/utils/batch/batch_query_util';
import { readBillNo } from '../../inout/model/bill_no';
import { StockInOutOrderService } from '../../inout_order/service/inout_order_service';
import { type PurchaseInOrderDetailModel, PurchaseInOrderItem } from '../model/purchase_in_order';
import { PurchaseInOrderGoods } from '../model/purchase_in_order_goods';
import { type PurchaseInOrderListRequest, PurchaseInRequestOrder } from '../model/purchase_in_request';
import { PurchaseInRequestGoods } from '../model/purchase_in_request_goods';
import { purchaseInChanges } from './purchase_in_changes';
import { PurchaseInOrderBatchProcessing } from './purchase_in_order_batch_processing';
import { withStockInfo } from './with_stock_info';

type Lines = readonly PurchaseInOrderGoods[];

/** Orders of goods that come from vendors. `check` has a manager review them first. */
export const PurchaseInService = {
  // The request has the type of what PurchaseInOrderListRequest returns, so a change of that
  // function shows up here when types are checked.
  queryPurchaseInOrders: (request: ReturnType<typeof PurchaseInOrderListRequest>) =>
    callServer('korvex.retail.product.search.order.api/1.0.0/search', request, (result) =>
      PaginatorResponse.shownFromJson(result, (item) => PurchaseInOrderItem.fromJson(item)),
    ),

  /** Gives the number of the new order. */
  syncCreatePurchaseIn: (
    order: PurchaseInOrderDetailModel,
    lines: Lines,
    isDraft: boolean,
    check: boolean,
    openRequests?: OpenRequests,
  ) =>
    postOrder(
      'korvex.retail.stock.create.syncpurchasein/1.0.0',
      PurchaseInRequestOrder(
        order,
        isDraft,
        check,
        lines.map((line) => PurchaseInRequestGoods(line)),
      ),
      readBillNo,
      { openRequests },
    ),

  /** Sends what has changed in a saved order. */
  syncUpdatePurchaseIn: (
    order: PurchaseInOrderDetailModel,
    saved: Lines,
    current: Lines,
    isDraft: boolean,
    check: boolean,
    openRequests?: OpenRequests,
  ) =>
    postOrder(
      'korvex.retail.stock.update.syncpurchasein/1.0.0',
      PurchaseInRequestOrder(
        order,
        isDraft,
        check,
        purchaseInChanges(saved, current, PurchaseInRequestGoods, { withPrices: true }),
      ),
      readBillNo,
      { openRequests },
    ),

  /** Sends a receipt of a purchase, which can be long, and waits for its end. */
  batchPurchaseInOrderSubmit: (
    order: PurchaseInOrderDetailModel,
    saved: Lines,
    current: Lines,
    isDraft: boolean,
    check: boolean,
    openRequests?: OpenRequests,
  ) =>
    SupplyBatchService.startBatchTask(
      PurchaseInOrderBatchProcessing(order, saved, current, isDraft, check),
      openRequests,
    ),

  /** All lines of a saved order, with their stock and units. */
  async batchQueryPurchaseInItems(bizBillNo: string, lpnId: Id): Promise<PurchaseInOrderGoods[]> {
    // Reads one page as a plain list, the form in which batchQueryList gets it; the bill number
    // and the warehouse stay the same for all pages.
    const page = async (page_no: number, page_size: number) => {
      const { items } = await StockInOutOrderService.queryReceivingStockInItems(
        bizBillNo,
        String(lpnId),
        { page_no, page_size },
        PurchaseInOrderGoods.fromOrder,
      );
      // A page without items counts as an empty list, so the result is always an array.
      return items ?? [];
    };
    // Stock is asked for once the pages are together, with the SKUs of all lines in one call.
    // withStockInfo fills in the same line objects and returns the same array. If reading the
    // pages fails, the stock is not asked for and the caller gets the error.
    return withStockInfo(await BatchQueryUtil.batchQueryList(page, 100));
  },
};
