/*
 * Decides whether an edited order may be sent, and sends it. problemOf gives the first obstacle it
 * finds as a text for the clerk, or null. commitManufacture checks nothing itself, so problemOf
 * has to come first. It takes the materials as a separate argument and sends them beside the
 * products in one request.
 */
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { StockReceiptSubmitTracker } from '@/stock_common_plugin/common/utils/event_tracker/event_tracker';
import { ManufactureOrderType } from '@/stock_common_plugin/feature/manufacture/model/manufacture_enum';
import type { ManufactureOrderGoods } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_goods';
import {
  ManufactureBizReceipt,
  ManufacturSelectType,
} from '@/stock_common_plugin/feature/manufacture/model/manufacture_request';
import { NO_BOM } from '@/stock_common_plugin/feature/manufacture/model/stock_product_bom';
import { ManufactureService } from '@/stock_common_plugin/feature/manufacture/service/manufacture_service';
import { StockReceiptOrderEditType } from '../../../common/definition/stock_receipt_order_edit_type';
import type { ManufactureOrder } from './manufacture_shop';

/**
 * The limit is inclusive: 200 products pass, 201 do not.
 */
const MOST_PRODUCTS = 200;

/** The server is told no type: it takes a new order that has ended for one that was made, and books it. */
const isOverduePlan = ({ detail, editType }: ManufactureOrder) =>
  editType !== StockReceiptOrderEditType.edit &&
  detail.orderType === ManufactureOrderType.manufacturePlan &&
  (detail.businessEndTime ?? 0) <= Date.now();

/** Why the order cannot be sent. */
export function problemOf(order: ManufactureOrder): string | null {
  const { detail, goodsList, shop } = order;
  // Other shops need not choose: commitManufacture falls back to the shop's own warehouse when
  // lpnId is empty or 0.
  if (!detail.lpnId && shop.isHeadOffice) return '请选择仓库/门店';
  if (goodsList.length === 0) return '请选择成品';
  if (goodsList.length > MOST_PRODUCTS) return `商品最多能选择${MOST_PRODUCTS}条`;
  if (goodsList.some(({ isProduceDateMissing }) => isProduceDateMissing)) return '请选择生产日期';
  // Only the first product without a recipe counts. If it has recipes to choose from, the clerk is
  // asked to choose; if it has none, the text is NO_BOM.
  const withoutRecipe = goodsList.find(({ appProductBom }) => !appProductBom);
  if (withoutRecipe) return withoutRecipe.stockBomsList.length > 0 ? '请选择配方' : NO_BOM;
  // A new plan without an end counts as ended at 0 and is refused. A saved order passes whatever
  // its end.
  return isOverduePlan(order) ? '计划加工的结束时间已过，请修改加工时间' : null;
}

const trackEdit = ({ detail, editType }: ManufactureOrder) =>
  void EventTracker.trackEvent('manufacture_order_edit', {
    eventName: '加工单表单编辑',
    type: 'custom',
    eventParam: ManufactureBizReceipt(
      detail.manufactureGroupName ? ManufacturSelectType.groupSelect : ManufacturSelectType.directSelect,
      StockReceiptOrderEditType[editType],
    ),
  });

/** Creates the order, or changes the saved one. Gives what to tell the clerk. */
export async function commitManufacture(
  order: ManufactureOrder,
  materials: readonly ManufactureOrderGoods[],
): Promise<string> {
  const { bizBillNo, detail, editType, goodsList: products, shop } = order;
  const isSaved = editType === StockReceiptOrderEditType.edit;
  // Not awaited and done before the request, so the edit is tracked even if sending fails.
  trackEdit(order);
  // If this rejects, no number is marked and the caller gets the error.
  const number = await ManufactureService.createOrUpdateManufactureOrder({
    warehouseId: detail.lpnId || (shop.warehouseId ?? 0),
    start: detail.businessTime ?? 0,
    end: detail.businessEndTime,
    products,
    materials,
    remark: detail.remark,
    manufactureGroupId: detail.manufactureGroupId,
    bizBillNo: isSaved ? bizBillNo : null,
    openRequests: order.openRequests,
  });
  StockReceiptSubmitTracker.markNumber(number);
  return isSaved ? '保存成功' : '提交成功';
}
