/*
 * Puts the calls for stock orders into one object, so that callers need a single import. Lines,
 * lots and changes are spread in from their own modules; headers, the list of orders and received
 * items are added here. The header queries for editing pass the answer through `withAsked` with
 * the number and warehouse of the request. Received items are turned into lines by a function that
 * the caller brings.
 */
import { PaginatorResponse } from '@/common_plugin/model/paginator';
import { MapExt } from '@/common_plugin/utils/map_ext';
import { callServer } from '@/qel_net_plugin';
import type { Id } from '@/toolkit/model';
import { BatchQueryUtil } from '../../../common/utils/batch/batch_query_util';
import { withAsked } from '../../../common/utils/with_asked';
import {
  StockInOrderDetailModel,
  StockOutOrderDetailModel,
} from '../../inout/model/stock_in_out_order_detail_model';
import { StockInOutOrderModel } from '../../inout/model/stock_in_out_order_model';
import type { StockInOutOrderDetailRequest } from '../model/inout_order_request';
import { StockInoutOrderDetailModel } from '../model/stock_inout_order_detail_model';
import { inoutOrderChanges } from './inout_order_changes';
import { inoutOrderLines } from './inout_order_lines';
import { inoutOrderLots } from './inout_order_lots';

type Warehouse = Id | string | null;

/**
 * Shared by two queries that read the same answer into different models.
 */
const IN_ORDER = 'korvex.retail.stock.receiving.stock.in.order/1.0.0/query';

/**
 * Renames the warehouse to `lpnId`, the name it has in the header of an order, so that both
 * objects given to `withAsked` speak of it alike.
 */
const askedBy = ({ bizBillNo, warehouseId }: StockInOutOrderDetailRequest) => ({
  bizBillNo,
  lpnId: warehouseId,
});

/** What the server knows of orders into and out of stock, and does with them. */
export const StockInOutOrderService = {
  ...inoutOrderLines,
  ...inoutOrderLots,
  ...inoutOrderChanges,

  queryInOrderDetail: (request: StockInOutOrderDetailRequest) =>
    callServer(IN_ORDER, MapExt.camelToSnakeCase({ ...request }), (result) =>
      withAsked(StockInOrderDetailModel.fromJson(result), askedBy(request)),
    ),

  queryOutOrderDetail: (request: StockInOutOrderDetailRequest) =>
    callServer(
      'korvex.retail.stock.sending.stock.out.order/1.0.0/query',
      MapExt.camelToSnakeCase({ ...request }),
      (result) => withAsked(StockOutOrderDetailModel.fromJson(result), askedBy(request)),
    ),

  /** A page of orders; the parameters are the page's own. */
  queryInOutOrder: (params: Record<string, unknown>) =>
    callServer('korvex.retail.stock.manufacture.search.with.status/1.0.0/num', params, (result) =>
      StockInOutOrderModel.fromJson(result),
    ),

  // Calls the same service as `queryInOrderDetail`, but reads another model and doesn't use
  // `withAsked`: number and warehouse are here only what the answer says.
  queryReceivingStockInOrderInfo: (biz_bill_no: string, warehouse_id: Warehouse) =>
    callServer(IN_ORDER, { biz_bill_no, warehouse_id }, (result) =>
      StockInoutOrderDetailModel.fromJson(result),
    ),

  /** A page of received lines, each read by those who ask. */
  queryReceivingStockInItems: <Line>(
    biz_bill_no: string,
    warehouse_id: Warehouse,
    page: { page_no: number; page_size: number },
    readLine: (item: unknown) => Line,
  ) =>
    callServer(
      'korvex.retail.stock.receiving.stock.in.item.page/1.0.0/query',
      { biz_bill_no, warehouse_id, ...page },
      (result) => PaginatorResponse.fromJson(result, readLine),
    ),

  // Hands whole `PaginatorResponse` pages to the counted batch query, not bare lists as the other
  // loops do. It names the service object instead of using `this`, so it also works when passed on
  // as a plain function.
  loopQueryReceivingStockInItems: <Line>(
    bizBillNo: string,
    warehouseId: Warehouse,
    readLine: (item: unknown) => Line,
  ) =>
    BatchQueryUtil.batchQueryCounted(
      (page_no, page_size) =>
        StockInOutOrderService.queryReceivingStockInItems(
          bizBillNo,
          warehouseId,
          { page_no, page_size },
          readLine,
        ),
      100,
    ),
};
