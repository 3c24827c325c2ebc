import { PaginatorResponse } from '@/common_plugin/model/paginator';
import type { Sender } from '@/common_plugin/service/open_requests';
import { callServer, ServiceError } from '@/qel_net_plugin';
import { writeJson } from '@/toolkit/host_link';
import type { Id } from '@/toolkit/model';
import { postOrder } from '../../../common/service/post_order';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import { StockUtils } from '../../../common/utils/stock_utils';
import { withAsked } from '../../../common/utils/with_asked';
import { thousandthsOf } from '../../inout/model/stock_in_out_order_goods';
import { ManufactureGoodsType } from '../model/manufacture_enum';
import { ManufactureOrderDetail, ManufactureOrderPage } from '../model/manufacture_order_detail';
import type { ManufactureOrderGoods } from '../model/manufacture_order_goods';
import {
  type ManufacturedGoods,
  type ManufactureOrder,
  ManufactureOrderCreateRequest,
  type ManufactureOrderSearchRequest,
} from '../model/manufacture_request';
import { mergeMaterials, updateMaterialsGoodsByProducts } from '../model/materials';
import { ManufactureGroupGoods, NO_BOM } from '../model/stock_product_bom';
import { bomService } from './bom_service';
import { productRecipes } from './product_recipes';

const { toAmountStr } = StockNumberConvert;

const CREATE = 'korvex.retail.stock.create.manufactureorder/1.0.1';
const MODIFY = 'korvex.retail.stock.modify.manufactureorder/1.0.0';

const queryOrder = (business_order_no: string, warehouse_id: Id | null) =>
  callServer(
    'korvex.retail.stock.biz.manufacture.api/1.0.0/queryone',
    { idempotent_no: StockUtils.idempotentNo(), business_order_no, warehouse_id, show_item: true },
    (result) =>
      withAsked(ManufactureOrderDetail.fromJson(result), {
        bizBillNo: business_order_no,
        lpnId: warehouse_id,
      }),
  );

/** Gives each product its bill of materials. One whose bill is no longer in use comes without. */
async function withBoms(order: ManufactureOrderDetail, warehouseId: Id | null) {
  const products = order.products ?? [];
  const skuIds = products.map(({ skuId }) => skuId);
  const boms = await bomService.batchSearchSkuBomsRelation(skuIds, warehouseId);
  const bomNos = products.flatMap(({ bomBizNo }) => bomBizNo ?? []);
  const chosen = await bomService.batchSearchSkuBomsPage(bomNos, warehouseId);
  for (const product of products) {
    // The server may tell the plan in one way only.
    if (product.planInStockStr) product.planInStock ??= thousandthsOf(product.planInStockStr);
    else if (product.planInStock !== null) product.planInStockStr = toAmountStr(product.planInStock);
    product.appManufactureAmount = product.planInStock;
    product.appProductType = ManufactureGoodsType.product;
    product.appProductBom = chosen.get(product.bomBizNo) ?? null;
    product.productBoms = boms.get(product.skuId) ?? null;
  }
  return products;
}

/**
 * For a request about some products of an order. `products` are all of them, as they were loaded: five more after the
 * first five are another part.
 */
const booksPart =
  (path: string, write: (items: readonly ManufacturedGoods[]) => unknown) =>
  (
    biz_bill_no: string,
    warehouse_id: Id,
    items: readonly ManufacturedGoods[],
    products: readonly ManufactureOrderGoods[],
    { openRequests }: Sender = {},
  ): Promise<true> =>
    postOrder(path, { biz_bill_no, warehouse_id, items: write(items) }, () => true, {
      after: products.map(({ skuId, goodAmountStr: good, lossAmountStr: lost }) => [skuId, good, lost]),
      openRequests,
    });

/** Orders that make products of materials. */
export const ManufactureService = {
  ...bomService,
  ...productRecipes,

  /** Gives the number of the order. */
  async createOrUpdateManufactureOrder(order: ManufactureOrder): Promise<string> {
    if (order.products.some(({ appProductBom }) => !appProductBom))
      throw new ServiceError({ message: NO_BOM });
    const materials = order.products.flatMap(({ appProductBom }) => appProductBom?.relateSkus ?? []);
    const unknown = materials.find(({ relateCombineNum }) => relateCombineNum === null);
    if (unknown) throw new ServiceError({ message: `配方中${unknown.name ?? '原料'}没有用量，无法加工` });
    const { bizBillNo, openRequests } = order;
    const request = ManufactureOrderCreateRequest(order);
    const read = (result: unknown) => String(result ?? '');
    return postOrder(bizBillNo ? MODIFY : CREATE, request, read, { openRequests });
  },

  /**
   * An order with the bills of materials of its products. A copy takes its materials anew from those:
   * `{ useOriginMaterials: false }`.
   */
  async queryManufactureOrderDetail(
    business_order_no: string,
    warehouse_id: Id | null = null,
    { useOriginMaterials = true } = {},
  ): Promise<ManufactureOrderDetail> {
    const order = await queryOrder(business_order_no, warehouse_id);
    const products = await withBoms(order, warehouse_id);
    order.materials = useOriginMaterials
      ? mergeMaterials(order.materials ?? [])
      : updateMaterialsGoodsByProducts(products);
    return order;
  },

  /** The products of an order, to see how far they are. */
  async queryProducts(business_order_no: string, warehouse_id: Id | null): Promise<ManufactureOrderGoods[]> {
    const { products } = await queryOrder(business_order_no, warehouse_id);
    return products ?? [];
  },

  /** The products of a group whose number or name has the keyword in it. */
  searchManufacturGroupsDetail: (id: Id, keyword: string): Promise<ManufactureGroupGoods[]> =>
    callServer(
      'korvex.retail.stock.get.manufacturegroup/1.0.0',
      { idempotent_no: StockUtils.idempotentNo(), id },
      (result) => {
        const { items } = PaginatorResponse.shownFromJson(result, (item) =>
          ManufactureGroupGoods.fromJson(item),
        );
        return (items ?? []).filter(({ skuNo, productName }) =>
          [skuNo, productName].some((text) => (text ?? '').includes(keyword)),
        );
      },
    ),

  manufactureSearch: (request: ReturnType<typeof ManufactureOrderSearchRequest>) =>
    callServer('korvex.retail.stock.manufacture.search.with.status/1.0.0/num', request, (result) =>
      ManufactureOrderPage.fromJson(result),
    ),

  /** Finishes products of an order that had ended in an error. */
  manufactureOrderReComplete: booksPart('korvex.retail.stock.manufacture/1.0.0/recomplete', writeJson),

  /** Books what has been made of products. */
  manufactureOrderUpdatePart: booksPart('korvex.retail.stock.manufactureorder.update.part/1.0.0', (items) =>
    items.map(({ skuId, amountStr, lossAmountStr }) => ({
      ...{ sku_id: skuId, amount_str: amountStr, loss_amount_str: lossAmountStr },
    })),
  ),

  /** Voids an order. */
  manufactureCancel: (biz_bill_no: string, cancel_reason: string, warehouse_id: Id): Promise<void> =>
    callServer(
      'korvex.retail.stock.manufacture/1.0.0/cancel',
      { biz_bill_no, cancel_reason, warehouse_id },
      () => {},
    ),
};
