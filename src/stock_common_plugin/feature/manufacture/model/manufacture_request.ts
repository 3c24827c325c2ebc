import type { Sender } from '@/common_plugin/service/open_requests';
import { MapExt } from '@/common_plugin/utils/map_ext';
import type { Id } from '@/toolkit/model';
import { ManufactureOrderStatus } from './manufacture_enum';
import type { ManufactureOrderGoods } from './manufacture_order_goods';

export interface ManufactureOrder extends Sender {
  warehouseId: Id;
  /** In milliseconds. */
  start: number;
  /** Null for a saved order whose end nobody has told: a time of ours could book it at once. */
  end: number | null;
  products: readonly ManufactureOrderGoods[];
  materials: readonly ManufactureOrderGoods[];
  remark?: string | null;
  /** Of an order that is changed. */
  bizBillNo?: string | null;
  manufactureGroupId?: Id | null;
}

/** An order that is created or changed. */
export const ManufactureOrderCreateRequest = (order: ManufactureOrder) => ({
  warehouse_id: order.warehouseId,
  manufacture_date_start: order.start,
  manufacture_date_end: order.end,
  products: order.products.map((line) =>
    MapExt.present({
      sku_id: line.skuId,
      bom_biz_no: line.appProductBom?.bomNo,
      plan_in_stock_str: line.appManufactureAmountStr,
      produce_date: line.produceDate,
    }),
  ),
  materials: order.materials.map((line) => ({
    sku_id: line.skuId,
    stand_out_stock: line.standOutStockStr,
    actual_out_stock_str: line.actualOutStockStr,
  })),
  manufacture_group_id: (order.manufactureGroupId ?? -1) < 0 ? null : order.manufactureGroupId,
  remark: order.remark,
  biz_bill_no: order.bizBillNo,
  material_with_bom_no: 0,
});

interface ManufactureOrderFilter {
  /** An order's number, or the name of a goods. */
  nameOrNo?: string | null;
  /** As "2026-05-01 00:00:00". */
  planStartTime?: string | null;
  planEndTime?: string | null;
  status?: ManufactureOrderStatus | null;
}

/** A page of the list. */
export function ManufactureOrderSearchRequest(page_no: number, filter: ManufactureOrderFilter = {}) {
  const { nameOrNo, planStartTime, planEndTime, status = null } = filter;
  return {
    page_no,
    page_size: 20,
    status: status === null || status === ManufactureOrderStatus.all ? null : `[${status}]`,
    plan_start_time: planStartTime,
    plan_end_time: planEndTime,
    name_or_no: nameOrNo,
    order_type: 9,
    business_detail_types: '[901,902]',
  };
}

/** How much of a product was made, good and not, as texts in units. */
export interface ManufacturedGoods {
  skuId: Id;
  amountStr: string;
  lossAmountStr: string;
}

/** How the goods of an order were chosen. */
export enum ManufacturSelectType {
  directSelect = '选择商品库商品',
  allotSelect = '选择调拨商品',
  groupSelect = '选择生产组商品',
}

/** What the monitoring is told of an order that was sent. */
export const ManufactureBizReceipt = (
  manufacture_select_type: ManufacturSelectType,
  manufacture_edit_type: string,
) => ({ manufacture_select_type, manufacture_edit_type });
