import { callServer } from '@/qel_net_plugin';
import {
  type Id,
  idOrText,
  intOrText,
  listOf,
  model,
  modelOf,
  shownListOf,
  snakeKeys,
} from '@/toolkit/model';
import { BatchQueryUtil } from '../../../common/utils/batch/batch_query_util';
import { withAsked } from '../../../common/utils/with_asked';
import { GoodsUnit } from '../../multi_unit/model/goods_unit';
import type { StockInfo } from '../../stock/model/stock_info';
import { ParaSelect, StockInfoService } from '../../stock/service/stock_info_service';
import { SettlementWay } from '../../vendor/model/settlement_way';
import { DemandApplyOrderDetail, DemandApplyOrderPage } from '../model/demand_apply_order_detail';
import { DemandApplyOrderGoods } from '../model/demand_apply_order_goods';
import {
  DemandApplyOrderDetailRequest,
  type DemandApplyOrderSearchRequest,
} from '../model/demand_apply_request';
import { DemandApplyTemplate } from '../model/demand_apply_template';

class SkuUnits extends model('SkuUnits', { unitSettings: listOf(() => GoodsUnit) }) {}

class OrderItem extends model('OrderItem', {
  itemVO: modelOf(() => DemandApplyOrderGoods).required,
  skuVO: modelOf(() => SkuUnits),
}) {}

const OrderItems = model('OrderItems', { items: listOf(() => OrderItem).or([]) });
const templateGoods = listOf(() => DemandApplyOrderGoods).or([]);
const Templates = model('Templates', { items: shownListOf(() => DemandApplyTemplate) });

class Settlement extends model('Settlement', snakeKeys({ settlementWay: intOrText })) {}
class StoreRelation extends model('StoreRelation', snakeKeys({ warehouseId: idOrText })) {}

const { moneyFirst, goodsFirst, bySale, deductionRate, none } = SettlementWay;
const settlementWays = [moneyFirst, goodsFirst, bySale, deductionRate];

/** One line a SKU, which is all that the server keeps, with its stock and prices. */
async function withStock(found: readonly DemandApplyOrderGoods[]): Promise<DemandApplyOrderGoods[]> {
  const lines = new Map<Id, DemandApplyOrderGoods>();
  for (const line of found) if (!lines.has(line.skuId)) lines.set(line.skuId, line);
  const infos = await DemandApplyService.queryStockInfo([...lines.keys()]);
  for (const line of lines.values()) {
    line.appStockInfo = infos.get(line.skuId) ?? null;
    line.spuId ??= line.appStockInfo?.spuId ?? null;
  }
  return [...lines.values()];
}

/** A line as saved, in the units in which its SKU can be asked for now. */
function lineOf({ itemVO, skuVO }: OrderItem): DemandApplyOrderGoods {
  if (skuVO?.unitSettings) itemVO.setupUnits(skuVO.unitSettings);
  return itemVO;
}

/** What stores ask the warehouse for that supplies them. */
export const DemandApplyService = {
  applyOrderSearch: (request: ReturnType<typeof DemandApplyOrderSearchRequest>) =>
    callServer('korvex.retail.search.biz.goodsapply.api.searchgoodsapplyorder/1.1.1', request, (result) =>
      DemandApplyOrderPage.fromJson(result),
    ),

  queryOrderDetail: (request: ReturnType<typeof DemandApplyOrderDetailRequest>) =>
    callServer('korvex.retail.stock.biz.goodsapply.api.page/1.0.0/detail', request, (result) =>
      withAsked(DemandApplyOrderDetail.fromJson(result), { bizBillNo: request.biz_bill_no }),
    ),

  /** An application with all its lines, to be edited. */
  async queryOrderDetailInOrderEdit(bizBillNo: string): Promise<DemandApplyOrderDetail> {
    const order = await DemandApplyService.queryOrderDetail(
      DemandApplyOrderDetailRequest(bizBillNo, 1, false),
    );
    order.businessOrderItems = await DemandApplyService.queryGoodsInOrderLoop(bizBillNo);
    return order;
  },

  /** All lines of an application. A page can be short because a SKU stood on it twice: only an empty one is the last. */
  queryGoodsInOrderLoop: (bizBillNo: string) =>
    BatchQueryUtil.batchQueryList(
      (page) => DemandApplyService.queryGoodsInOrder(bizBillNo, page),
      100,
      (page) => page.length === 0,
    ),

  /** A page of them, with stock and prices. */
  async queryGoodsInOrder(biz_bill_no: string, page_no: number): Promise<DemandApplyOrderGoods[]> {
    return withStock(
      await callServer(
        'korvex.retail.stock.inter.biz.order.item.api/1.0.0/page',
        { biz_bill_no, is_show_sku: true, page_no, page_size: 100 },
        (result) => OrderItems.fromJson(result).items.map(lineOf),
      ),
    );
  },

  /** The goods of a template, with stock and prices. */
  async templateGoodsDetail(template_no: string): Promise<DemandApplyOrderGoods[]> {
    const path = 'korvex.retail.supplychain.goodsapply.template.item.product.query.all/1.0.0';
    return withStock(
      await callServer(path, { template_no }, (result) => templateGoods.read(result, 'template goods')),
    );
  },

  templateSearch: (text: string, page_no: number): Promise<DemandApplyTemplate[]> =>
    callServer(
      'korvex.retail.supplychain.goodsapply.template.search/1.0.0',
      { page_no, page_size: 50, ...(text && { template_name_or_no: text }) },
      (result) => Templates.fromJson(result).items,
    ),

  /** Stock and prices as the lines of applications show them. */
  queryStockInfo: (skuIds: readonly Id[]): Promise<Map<Id, StockInfo>> => {
    const { goods, inStock, allocatableStock, salePrice } = ParaSelect;
    return StockInfoService.queryGoodsInStockInfoMap(skuIds, {
      paras: [goods, inStock, allocatableStock, salePrice],
    });
  },

  /** How the shop pays its supplier. */
  querySettlement: () =>
    callServer('korvex.retail.finance.organization.belong/1.0.0/get', {}, (result) => {
      const way = modelOf(() => Settlement).read(result, 'settlement')?.settlementWay;
      return settlementWays.find((known) => known === way) ?? none;
    }),

  /** The warehouse that supplies the shop; null when none is configured. */
  queryStoreRelation: () =>
    callServer('korvex.retail.stock.require.goods.relation.simple/1.0.0/queryone', {}, (result) => {
      const warehouseId = modelOf(() => StoreRelation).read(result, 'store relation')?.warehouseId ?? 0;
      return warehouseId > 0 ? warehouseId : null;
    }),
};
