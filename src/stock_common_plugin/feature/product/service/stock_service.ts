/*
 * Asks the server about goods and announced receipts and turns its raw answers into models. Each
 * request hands callServer a reader for the answer, so callers get typed results and never the raw
 * JSON. Bodies for goods come from the request builders, the others are written in place. No
 * answers are kept between calls.
 */
import { PaginatorResponse } from '@/common_plugin/model/paginator';
import { callServer, ServiceError } from '@/qel_net_plugin';
import { type Id, listOf, shownListOf } from '@/toolkit/model';
import { StockOrderBizType } from '../../../common/definition/business_order_enum';
import type { StockAbilityCode } from '../../../common/definition/stock_ability_code';
import type { StockGoodsAttribute } from '../../../common/definition/stock_goods_attribute';
import { Discrepancy } from '../../../common/model/discrepancy';
import { StockCheckNotifyOrderResult } from '../../../common/model/stock_check_notify_order_result';
import type { StockScanGlobalType } from '../../../common/model/stock_scan_global_type';
import { closeOrRefuseNotifyOrder } from '../../../common/service/notify_order/close_or_refuse_notify_order';
import { StockNotifyOrderUtil } from '../../../common/utils/stock_notify_order_util';
import { GoodsSpuModel } from '../../select_goods/model/goods_spu_model';
import { StockSkuOrderInfo } from '../../stock/model/stock_sku_order_info';
import { stockProductRequest, stockSpuGoodsDetailRequest } from '../model/stock_product_request';

const discrepancies = shownListOf(() => Discrepancy);
/**
 * A missing list reads as empty, so taking the first draft from it gives undefined instead of
 * failing.
 */
const drafts = listOf(() => StockCheckNotifyOrderResult).or([]);

export const StockServiceImpl = {
  /** All that a scanned or typed code can mean: SKUs, or the one thing with that serial number. At least one. */
  searchSkuOrSpuInfo: (
    abilityCode: StockAbilityCode,
    attributes: StockGoodsAttribute[],
    { detailType, orderType }: StockScanGlobalType,
    scanNo: string,
    warehouseIds: Id[] = [],
    { bizBillNo }: { bizBillNo?: string } = {},
  ) =>
    callServer(
      'korvex.retail.stock.search.sku.item/1.0.0/search',
      stockProductRequest({
        attributes,
        warehouseIds,
        pageSize: 200,
        pageNo: 1,
        abilityCode,
        childCategory: true,
        ...(bizBillNo !== undefined && { bizBillNo }),
        globalOrderType: orderType,
        globalDetailType: detailType,
        scanNo,
      }),
      (result) => {
        // Only page 1 with up to 200 entries was asked for, and the paginator is dropped here, so
        // callers cannot tell whether there were more.
        const { items } = PaginatorResponse.fromJson(result, (item) => StockSkuOrderInfo.fromJson(item));
        // Null and an empty list both end here. Callers may therefore use the first item without
        // checking.
        if (!items?.length) throw new ServiceError({ message: '该商品信息不存在' });
        return items;
      },
    ),

  /** A goods with all its kinds. */
  queryGoodsSpuDetail: (spuId: Id, warehouseIds: readonly (Id | null)[], { attributes = [1, 2] } = {}) =>
    callServer(
      'korvex.retail.product.spu/1.0.0/queryone',
      stockSpuGoodsDetailRequest(spuId, warehouseIds, attributes),
      (result) => GoodsSpuModel.fromJson(result),
    ),

  queryDiscrepancyTypeList: (type: number) =>
    callServer('korvex.retail.stock.biz.discrepancy.api.get.discrepancy/1.0.0/type', { type }, (result) =>
      discrepancies.read(result, 'discrepancies'),
    ),

  /**
   * Before goods are received that were announced: an empty result to begin with them, the draft to go on with, or
   * null when the clerk wants neither.
   */
  async checkNotifyOrder(biz_bill_no: string, warehouse_id: Id): Promise<StockCheckNotifyOrderResult | null> {
    // Refused before any request is made. The method is async, so the caller sees a rejected
    // promise and not a direct throw.
    if (!biz_bill_no) throw new ServiceError({ message: '单号不能为空' });
    // Only the first draft counts, even if the server lists several. The detail type goes out as
    // text and limits the check to receipts of returned sales.
    const [draft] = await callServer(
      'korvex.retail.stock.order.notify.operate.check/1.0.0',
      { biz_bill_no, business_detail_type: String(StockOrderBizType.saleReturnIn), warehouse_id },
      (result) => drafts.read(result, 'drafts'),
    );
    // Without a draft, a fresh result tells the caller to begin. With one, operateNotifyOrder
    // decides, and its null must not be mistaken for "no draft".
    return draft ? StockNotifyOrderUtil.operateNotifyOrder(draft) : new StockCheckNotifyOrderResult();
  },

  closeOrRefuseNotifyOrder,
};
