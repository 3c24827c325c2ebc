import type { Sender } from '@/common_plugin/service/open_requests';
import type { Id } from '@/toolkit/model';
import type { StockOrderBizType } from '../../../common/definition/business_order_enum';

/** What services send under the same names in snake_case. */
export interface StockInOutOrderDetailRequest {
  bizBillNo: string | null;
  /** The shop that the order belongs to (`lpnId` of its header). */
  warehouseId: Id | null;
}

export interface StockInOutGoodsInOrderRequest extends StockInOutOrderDetailRequest {
  pageNo: number;
  pageSize: number;
}

/** What the header of an order says whenever it is sent. */
export interface OrderParams extends Sender {
  /** 0 saves a draft, 1 commits. */
  commitStatus: 0 | 1;
  /** A manager reviews it first. */
  check?: boolean | null;
  warehouseId?: Id | string | null;
  remark?: string | null;
  attachmentPhotos?: string[] | null;
}

/** The header of a saved order, sent with those of its lines that have changed. */
export interface StockUpdateInoutOrderParamsModel extends OrderParams {
  bizBillNo: string | null;
  parentOrderNo?: string | null;
  businessDetailType: StockOrderBizType;
  /** The business time, as "2026-05-01 00:00:00". */
  estimatedArrivalTime?: string | null;
  customType?: Id | null;
}

/** What is received of a sale's return, or of a transfer. */
export interface StockSyncReceivingOrderParamsModel extends OrderParams {
  orderType: StockSyncReceivingOrderType;
  /** The return or transfer that it answers. */
  sourceOrderNo: string | null;
  /** The shop may receive another quantity than was sent. */
  discrepancyConfig: boolean;
  /** As "2026-05-01 08:30:00". */
  businessTime: string | null;
}

/** What a receiving order answers. */
export enum StockSyncReceivingOrderType {
  purchase = 1,
  delivery = 2,
  allot = 3,
  saleReturn = 4,
  deliveryReturn = 5,
}
