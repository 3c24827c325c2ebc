import { PaginatorResponse } from '@/common_plugin/model/paginator';
import { ListExt } from '@/common_plugin/utils/list_ext';
import { callServer } from '@/qel_net_plugin';
import { type Id, listOf } from '@/toolkit/model';
import { BatchQueryUtil } from '../../../common/utils/batch/batch_query_util';
import { withAsked } from '../../../common/utils/with_asked';
import { joinLots } from '../../inout/model/join_lots';
import { StockInOutOrderService } from '../../inout_order/service/inout_order_service';
import { StockLotCodeInfo } from '../../product/model/lot_code';
import { SaleReturnInOrderModel } from '../model/sale_return_in_order_detail';
import { ReturnedLotCode, SaleReturnInOrderGoods } from '../model/sale_return_in_order_goods';
import {
  type SaleReturnInOrderDetailRequest,
  SaleReturnInOrderDetailResult,
  type SaleReturnInOrderSearchRequest,
  SaleReturnInOrderSearchResult,
  SaleReturnInOrderSerialNosDetail,
} from '../model/sale_return_in_search';

const serialDetails = listOf(() => SaleReturnInOrderSerialNosDetail).or([]);

/** Goods that customers have brought back, and their receipts. */
export const SaleReturnInService = {
  searchSaleReturnInOrder: (request: ReturnType<typeof SaleReturnInOrderSearchRequest>) =>
    callServer('korvex.retail.stock.receiving.order/1.0.0/search', request, (result) =>
      SaleReturnInOrderSearchResult.fromJson(result),
    ),

  async requestSaleReturnInOrderDetail(request: ReturnType<typeof SaleReturnInOrderDetailRequest>) {
    const path = 'korvex.retail.stock.receiving.order.queryone/1.0.0/paged';
    const detail = await callServer(path, request, (result) =>
      withAsked(SaleReturnInOrderDetailResult.fromJson(result), { bizBillNo: request.biz_bill_no }),
    );
    if (!detail.items.some(({ isSerialItem }) => isSerialItem)) return detail;
    return SaleReturnInService.requestSaleReturnInOrderSerialNos(detail.bizBillNo, detail);
  },

  /** Adds the serial numbers to a return. It is shown without them when they cannot be had. */
  async requestSaleReturnInOrderSerialNos(
    refund_order_no: string | null,
    detail: SaleReturnInOrderDetailResult,
  ): Promise<SaleReturnInOrderDetailResult> {
    try {
      const path = 'korvex.retail.stock.biz.returnorder.serialno/1.0.0/query';
      const found = await callServer(path, { refund_order_no }, (result) =>
        serialDetails.read(result, 'serial numbers'),
      );
      detail.serialNosMap = Object.fromEntries(found.map(({ skuId, serialNos }) => [skuId, serialNos]));
    } catch {
      // The rest of the return can still be read.
    }
    return detail;
  },

  /** A return by its number; null when this shop has none of that number. */
  requestNotifyOrderInfo: (refund_order_no: string): Promise<SaleReturnInOrderModel | null> =>
    callServer(
      'korvex.retail.stock.biz.returnorder.api/1.0.0/queryone',
      { show_item: true, refund_order_no },
      (result) => (result === null ? null : SaleReturnInOrderModel.fromJson(result)),
    ),

  /** The number that the lots of a return are known under; empty when there is none. */
  async queryReturnOrderNo(refundOrderNo: string): Promise<string> {
    return (await SaleReturnInService.requestNotifyOrderInfo(refundOrderNo))?.sourceOrderNo ?? '';
  },

  /** All lots of a return, with how much of each can come back. */
  loopQuerySaleReturnLotCodes: (biz_bill_no: string): Promise<StockLotCodeInfo[]> =>
    BatchQueryUtil.batchQueryList(async (page_no, page_size) => {
      const path = 'korvex.retail.lot.inventory.query.salesreturnnum/2.0.0';
      const { items } = await callServer(path, { biz_bill_no, page_no, page_size }, (result) =>
        PaginatorResponse.fromJson(result, (item) => StockLotCodeInfo.fromJson(item)),
      );
      return items ?? [];
    }, 100),

  /** A saved receipt with all its lines and their lots, as `goods`. */
  async requestInoutOrderInfo(bizBillNo: string, warehouseId: Id | string) {
    const order = await StockInOutOrderService.queryReceivingStockInOrderInfo(bizBillNo, warehouseId);
    const goods = await StockInOutOrderService.loopQueryReceivingStockInItems(
      bizBillNo,
      warehouseId,
      (item) => SaleReturnInOrderGoods.fromJson(item),
    );
    const inLots = goods.filter(({ isLotCodeItem }) => isLotCodeItem).map(({ skuId }) => skuId);
    if (inLots.length > 0) {
      const lots = await StockInOutOrderService.loopQueryInoutOrderLotCodeInfos(
        bizBillNo,
        warehouseId,
        inLots,
        true,
      );
      const lotsBySku = ListExt.groupBy(lots, ({ skuId }) => skuId);
      for (const line of goods)
        line.lotCodeInfos = joinLots(
          (lotsBySku.get(line.skuId) ?? []).map((lot) => new ReturnedLotCode(lot)),
        );
    }
    return Object.assign(order, { goods });
  },
};
