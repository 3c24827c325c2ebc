/*
 * Checks and submits an order that makes one product, ahead of any request to create it.
 * `commitOrderData` fetches the shop, lets `problemOf` look for the first thing missing, and
 * throws that text if there is one. Otherwise the order goes to `ManufactureService`, and a
 * refusal from there is turned into the message of its first refused line. The check functions
 * share one convention: an empty string means that nothing is wrong.
 */
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import type { OpenRequests } from '@/common_plugin/service/open_requests';
import { ServiceError } from '@/qel_net_plugin';
import { SupplyReceiptShotcutTracker } from '../../../../common/utils/event_tracker/supply_receipt_shotcut_tracker';
import { StockGoodsUnvailable } from '../../../product/model/stock_goods_unvailable';
import type { OrderErrorItems } from '../../../stock/model/order_error_items';
import { ManufactureOrderDetail } from '../../model/manufacture_order_detail';
import type { ManufactureOrderGoods } from '../../model/manufacture_order_goods';
import { NO_BOM } from '../../model/stock_product_bom';
import { ManufactureService } from '../../service/manufacture_service';

/** Why a goods cannot be made in a single step; empty when it can. */
const unusableText = StockGoodsUnvailable.shortcutUnavailableText;

function problemOfProduct(line: ManufactureOrderGoods | undefined): string {
  if (!line) return '商品信息不能为空';
  if (!line.appProductBom) return NO_BOM;
  // Comes before the quantity check, so nobody is asked for the quantity of goods that are turned
  // down anyway.
  if (line.isSerialItem || line.isLotCodeItem) return unusableText(line);
  // A quantity of null gets the same answer as 0.
  if (!line.appManufactureAmount) return '加工数量不能为0';
  if (line.isProduceDateMissing) return '请选择生产日期';
  return unusableText(line);
}

function problemOf(order: ManufactureOrderDetail, shopId: unknown): string {
  // The order is expected to hold one product: only its first line is checked here.
  const problem = problemOfProduct(order.products?.[0]);
  if (problem) return problem;
  if (shopId === null) return '门店/仓库信息不能为空';
  if (order.businessTime === null) return '加工开始时间不能为空';
  if (order.businessEndTime === null) return '加工结束时间不能为空';
  return order.materials?.length ? '' : '原材料不能为空';
}

/** The clerk sees what is wrong with the first refused line, not that something is. */
function sayFirstRefused(thrown: unknown): never {
  const [first] = (thrown as ServiceError<OrderErrorItems>).errorDataInfo?.errorItems ?? [];
  // Errors without refused lines, such as the one for a material without a quantity, pass through
  // unchanged.
  if (!first) throw thrown;
  throw new ServiceError({ message: first.errorMsg ?? (thrown as ServiceError).message });
}

/** Makes one product in a single step. */
export const ManufactureShotCutCreateEffect = {
  newOrder: () => ManufactureOrderDetail.begin(),

  unusableText,

  /** Gives the number of the order. */
  async commitOrderData(order: ManufactureOrderDetail, openRequests?: OpenRequests): Promise<string> {
    const warehouseId = await RetailAccount.getLpnId();
    const problem = problemOf(order, warehouseId);
    if (problem) throw new ServiceError({ message: problem });
    // `problemOf` has already refused a null shop or time, so the zeros only satisfy the types.
    return ManufactureService.createOrUpdateManufactureOrder({
      warehouseId: warehouseId ?? 0,
      start: order.businessTime ?? 0,
      end: order.businessEndTime ?? 0,
      products: order.products ?? [],
      materials: order.materials ?? [],
      remark: order.remark,
      openRequests,
    }).catch(sayFirstRefused);
  },

  trackSubmit: (success: boolean, { error = null }: { error?: string | null } = {}) =>
    SupplyReceiptShotcutTracker.stockDetailShotcutSubmit('manufactureOrder', success, error),
};
