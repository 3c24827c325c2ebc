import { PaginatorResponse } from '@/common_plugin/model/paginator';
import { callServer, ServiceError } from '@/qel_net_plugin';
import { type Id, listOf } from '@/toolkit/model';
import type { StockAbilityCode } from '../../../common/definition/stock_ability_code';
import type { StockGoodsAttribute } from '../../../common/definition/stock_goods_attribute';
import { Discrepancy } from '../../../common/model/discrepancy';
import type { StockScanGlobalType } from '../../../common/model/stock_scan_global_type';
import { GoodsSpuModel } from '../../select_goods/model/goods_spu_model';
import { StockSkuOrderInfo } from '../../stock/model/stock_sku_order_info';
import { stockProductRequest, stockSpuGoodsDetailRequest } from '../model/stock_product_request';

const discrepancies = listOf(() => Discrepancy).required;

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
        const { items } = PaginatorResponse.fromJson(result, (item) => StockSkuOrderInfo.fromJson(item));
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
};
