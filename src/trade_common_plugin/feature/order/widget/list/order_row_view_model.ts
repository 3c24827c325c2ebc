import type { DistType } from '../../model/list/order_codes';

/** The line at the top of an order's row. Absent texts take no room. */
export interface KQTradeListOrderListItemHeaderViewModel {
  saleWayDesc: string | null;
  createTime: string | null;
  orderNo: string | null;
  statusDesc: string | null;
  /** Where the order goes was changed. */
  isModifyLogistics?: boolean;
  /** How often its pick ticket was printed. */
  printTimes?: number;
}

export interface KQTradeListOrderListItemGoodsViewModel {
  imgUrl: string | null;
  name: string | null;
  skuDesc: string | null;
  buyerMemoDesc?: string | null;
  priceDesc: string;
  numDesc: string;
  refundStateDesc: string | null;
  deliveryStatusDesc?: string | null;
}

/** A piece of the line that says how much was paid. */
export interface KQTradeListOrderListItemPaymentViewModel {
  text: string;
  fontSize: 14 | 20;
  isBold: boolean;
}

/** Something that can be tapped beside a delivery; `event` says what it does, such as "view_delivery". */
export interface Clickable {
  text: string;
  event: string;
}

/** How far a delivery is. */
export interface DeliveryViewModel {
  stateColor: 'blue' | 'red' | 'green' | 'package';
  stateDesc: string | null;
  callDurationDesc?: string | null;
  operations?: readonly Clickable[];
  /** Absent for the courier that is called automatically. */
  packId?: string | null;
}

/** How the order gets to the buyer. */
export interface KQTradeListOrderListItemFulfillViewModel {
  warehouseName?: string | null;
  expectTimeDesc?: string | null;
  timeoutDesc?: string | null;
  address?: string | null;
  deliveryDistance?: string | null;
  pickUpCode?: string | null;
  deliveries?: readonly DeliveryViewModel[];
  distTypeDesc?: string | null;
  isReminder: boolean;
  fulfillNo: string | null;
  distType: DistType;
  receiverName: string | null;
}

/** An order as its row in a list shows it. */
export interface KQTradeListOrderListItemViewModel {
  header: KQTradeListOrderListItemHeaderViewModel | null;
  goods: readonly KQTradeListOrderListItemGoodsViewModel[] | null;
  payments: readonly KQTradeListOrderListItemPaymentViewModel[];
  fulfill?: KQTradeListOrderListItemFulfillViewModel | null;
  /** Opens the buyer's data; there is nothing to open without it. */
  encryptStr?: string | null;
}
