/*
 * Lists announced purchases, loads the lines that they bring, and looks for a receipt already
 * begun. Lines take two steps: they are built from the server's items first, and stock information
 * is added to the whole page afterwards.
 */
import { PaginatorResponse } from '@/common_plugin/model/paginator';
import { callServer } from '@/qel_net_plugin';
import { type Id, listOf } from '@/toolkit/model';
import { StockOrderBizType } from '../../../common/definition/business_order_enum';
import { PurchaseInOrderGoods } from '../../purchase_in/model/purchase_in_order_goods';
import { withStockInfo } from '../../purchase_in/service/with_stock_info';
import { NotifyDraftOrder, PurchaseNotifyOrder } from '../model/purchase_notify_order';

/**
 * Reads a missing list as empty, so that chooseNotifyOrder can take its first entry or fall back
 * to null.
 */
const drafts = listOf(() => NotifyDraftOrder).or([]);

export const PurchaseNotifyOrderService = {
  // An empty nameOrNo is sent as null, the same as when none is given.
  notifyOrderSearch: (page_no: number, { nameOrNo = '' } = {}) =>
    callServer(
      'korvex.retail.stock.order.notify.search/1.0.0',
      { page_no, page_size: 20, status_list: [1, 2, 3], name_or_no: nameOrNo || null },
      (result) => PaginatorResponse.shownFromJson(result, (item) => PurchaseNotifyOrder.fromJson(item)),
    ),

  /** A page of what an announced purchase brings, as lines of its receipt. */
  async notifyQueryItems(
    page_no: number,
    page_size: number,
    biz_bill_no: string | null,
    warehouseId: Id | null,
  ) {
    // Ids of 0 or below stand for no warehouse and are sent as null.
    const warehouse_id = warehouseId && warehouseId > 0 ? warehouseId : null;
    const params = { page_no, page_size, biz_bill_no: biz_bill_no || null, warehouse_id };
    const { paginator, items } = await callServer(
      'korvex.retail.stock.order.notify.queryitems/1.0.0',
      params,
      (result) => PaginatorResponse.fromJson(result, PurchaseInOrderGoods.fromNotifyOrder),
    );
    // The paginator is carried over unchanged. Null items stay null and skip the stock lookup.
    return new PaginatorResponse(paginator, items && (await withStockInfo(items)));
  },

  /** The receipt that has been made of an announced purchase; null when it can begin. */
  chooseNotifyOrder: (biz_bill_no: string, warehouse_id: Id | null) =>
    callServer(
      'korvex.retail.stock.order.notify.operate.check/1.0.0',
      { biz_bill_no, warehouse_id, business_detail_type: String(StockOrderBizType.purchaseIn) },
      (result) => drafts.read(result, 'drafts')[0] ?? null,
    ),
};
