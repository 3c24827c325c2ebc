/*
 * Converts an order as the host sends it into the view model of its row in the fulfilment list.
 * fulfillItemOf puts the row together from header, goods, payments and the fulfil part; fulfillOf
 * builds that last part and takes from wayOf what depends on the delivery way. The shared text
 * helpers and delivery_converter.ts do the wording. Nothing here keeps state or changes the order
 * passed in.
 */
import {
  headerOf,
  paymentsOf,
  priceDescOf,
  quantityDescOf,
} from '@/trade_common_plugin/common/utils/order_row_texts';
import type {
  KQTradeListDataModel,
  KQTradeListItemInfo,
} from '@/trade_common_plugin/feature/order/model/list/kq_trade_list_data_model';
import { DistType } from '@/trade_common_plugin/feature/order/model/list/order_codes';
import type {
  KQTradeListOrderListItemFulfillViewModel,
  KQTradeListOrderListItemViewModel,
} from '@/trade_common_plugin/feature/order/widget/list/order_row_view_model';
import { courierDeliveriesOf, parcelDeliveriesOf } from './delivery_converter';

/** "2 件", but "2 × 500g". */
function numDescOf(item: KQTradeListItemInfo) {
  // A unit that begins with a digit needs the sign, or "2 500g" would read as one number. An empty
  // unit leaves only the trailing space, which trimEnd removes.
  const separator = /^\d/.test(item.unit) ? ' × ' : ' ';
  return (quantityDescOf(item) + separator + item.unit).trimEnd();
}

const goodsOf = (item: KQTradeListItemInfo) => ({
  imgUrl: item.imgUrl,
  name: item.title,
  skuDesc: item.skuDesc,
  buyerMemoDesc: item.buyerMemoDesc,
  priceDesc: priceDescOf(item),
  numDesc: numDescOf(item),
  refundStateDesc: item.refundStateDesc,
  deliveryStatusDesc: item.deliveryStatusDesc,
});

const TIMEOUTS: Record<number, string> = { 1: '即将超时', 2: '已超时' };

/** What only this way of getting the order to the buyer has to say. */
function wayOf(order: KQTradeListDataModel): Partial<KQTradeListOrderListItemFulfillViewModel> {
  const { orderAddressInfo: address, orderExpressInfo: express, fulfillOrder } = order;
  const warehouseName = fulfillOrder?.warehouseName;
  // fulfillOf has already turned away missing and unknown ways, so the default branch serves the
  // remaining ones, such as parcels. It gives no distTypeDesc.
  switch (fulfillOrder?.distType) {
    case DistType.selfFetch:
      return { distTypeDesc: '自提', expectTimeDesc: address?.expectSelfFetchTimeDesc };
    case DistType.localDelivery:
      return {
        warehouseName,
        distTypeDesc: '同城配送',
        expectTimeDesc: address?.expectDeliveryTimeDesc,
        address: (address?.deliveryDistrict ?? '') + (address?.deliveryStreet ?? ''),
        deliveryDistance: fulfillOrder.deliveryDistance,
        timeoutDesc: TIMEOUTS[fulfillOrder.deliveryTimeout ?? 0],
        deliveries: courierDeliveriesOf(express),
      };
    default:
      return { warehouseName, deliveries: parcelDeliveriesOf(express) };
  }
}

function fulfillOf(order: KQTradeListDataModel, showsWay: boolean) {
  const { fulfillOrder, mainOrderInfo, orderAddressInfo } = order;
  // A missing distType counts as unknown. This check is also what makes the cast of distType below
  // valid.
  if (!fulfillOrder || (fulfillOrder.distType ?? DistType.unknown) === DistType.unknown) return null;
  // The description is taken out of the spread so that a list with a single way can blank it while
  // keeping the rest.
  const { distTypeDesc, ...way } = wayOf(order);
  return {
    ...way,
    distTypeDesc: showsWay ? distTypeDesc : null,
    fulfillNo: fulfillOrder.fulfillNo,
    distType: fulfillOrder.distType as DistType,
    pickUpCode: mainOrderInfo?.pickUpCode,
    receiverName: orderAddressInfo?.receiverName ?? null,
    isReminder: fulfillOrder.reminderStatus === 1,
  };
}

function paidFor({ itemInfo, fulfillOrder, paymentInfo }: KQTradeListDataModel) {
  // An order split over several warehouses shows the total of this shipment; otherwise the total
  // payment of the whole order is shown.
  if (!fulfillOrder?.multiWarehouse) return paymentsOf(itemInfo, paymentInfo?.totalPayment ?? null);
  return paymentsOf(itemInfo, fulfillOrder.fulfillTotalPayment, '件商品,商品总计');
}

/** What is to be sent as its row in the list; `showsWay` where the list has several ways of getting it there. */
export function fulfillItemOf(
  order: KQTradeListDataModel,
  showsWay: boolean,
): KQTradeListOrderListItemViewModel {
  const { mainOrderInfo, itemInfo, fulfillOrder, encryptStr } = order;
  const header = headerOf(mainOrderInfo, fulfillOrder?.fulfillStatusDesc ?? null);
  // The empty object stands in for missing print info, as destructuring null would throw. Both
  // fields are then undefined, and printTimes becomes 0. A count is also shown as 0 unless the
  // print state is 1.
  const { pickingTicketPrintState, pickingTicketPrintTimes } = fulfillOrder?.printInfo ?? {};
  return {
    header: header && {
      ...header,
      isModifyLogistics: mainOrderInfo?.isModifyLogistics ?? false,
      printTimes: pickingTicketPrintState === 1 ? (pickingTicketPrintTimes ?? 0) : 0,
    },
    goods: itemInfo?.map(goodsOf) ?? null,
    payments: paidFor(order),
    fulfill: fulfillOf(order, showsWay),
    encryptStr,
  };
}
