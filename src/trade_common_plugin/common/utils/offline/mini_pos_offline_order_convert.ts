/*
 * Turns an offline order into the two models that server orders use: a list entry and a detail
 * page. Both take their state from stateOf and their goods from the line helpers, each by its own
 * mapping. The detail is put together from small builders for header, buyer, prices and times,
 * which leave out rows that have nothing to show. Nothing is changed in the order that comes in.
 */
import { NumAmountUtils } from '@/common_plugin/utils/amount_utils';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { OfflineOrderStatus } from '../../../feature/offline_order/offline_codes';
import type { MemberVO, OfflineOrderModel } from '../../../feature/offline_order/offline_order_model';
import { type BodyRow, SplitLine } from '../../../feature/order/model/body_row/body_row';
import { NormalInfo } from '../../../feature/order/model/body_row/normal_info';
import { OrderInfo, SingleOrderInfo } from '../../../feature/order/model/body_row/order_info';
import { OrderPriceFontSize, OrderPriceInfo } from '../../../feature/order/model/body_row/order_price_info';
import { Body, Header, OrderDetail } from '../../../feature/order/model/detail/order_detail';
import {
  KQTradeListDataModel,
  KQTradeListMainOrderInfo,
  KQTradeListPaymentInfo,
} from '../../../feature/order/model/list/kq_trade_list_data_model';
import { KQTradeOrderSaleWay, KQTradeOrderState } from '../../../feature/order/model/list/order_codes';
import { goodsInfoOf, listItemOf } from './offline_order_line';

type State = Partial<Pick<KQTradeListMainOrderInfo, 'state' | 'stateDesc'>>;

/**
 * Shared by both paid statuses. It reads the same as the fallback in stateOf but carries another
 * code, toSend rather than success.
 */
const PAID: State = { state: KQTradeOrderState.toSend, stateDesc: '交易成功' };
const STATES: Partial<Record<OfflineOrderStatus, State>> = {
  [OfflineOrderStatus.waitPay]: { state: KQTradeOrderState.toPay, stateDesc: '未付款' },
  [OfflineOrderStatus.paid]: PAID,
  [OfflineOrderStatus.paid1]: PAID,
  [OfflineOrderStatus.closed]: { state: KQTradeOrderState.close, stateDesc: '交易关闭' },
};

/**
 * The status decides as soon as there is one; isPayCompleted counts only when it is null. An empty
 * result leaves state and text unset, and the header's title then becomes null.
 */
function stateOf({ status, isPayCompleted }: OfflineOrderModel): State {
  if (status !== null) return STATES[status] ?? {};
  return isPayCompleted ? { state: KQTradeOrderState.success, stateDesc: '交易成功' } : {};
}

const timeText = DateFormatUtils.toDateAndTime;
const amountText = NumAmountUtils.realPriceDisplaySymbol;

/**
 * Without a name the mobile number stands alone, with no leading space.
 */
function buyerOf(member: MemberVO | null): string {
  if (!member) return '匿名买家';
  return `${member.name ? `${member.name} ` : ''}${member.mobile ?? ''}`;
}

function headerOf(order: OfflineOrderModel) {
  const createdAt = timeText(order.createTime) ?? '';
  return new Header({
    title: stateOf(order).stateDesc ?? null,
    desc: '',
    tag: '门店',
    info: `${createdAt}    |    离线单号  ${order.orderNo ?? ''}`,
    copyText: order.orderNo,
    needShowStarView: false,
  });
}

/**
 * The rows run total, promotions, amount received: the promotions are built first, then the total
 * is put in front and the received amount behind.
 */
function pricesOf(order: OfflineOrderModel): OrderPriceInfo[] {
  const { payment, changedOriginalPrice: total, promotionInfos, realAmount, payWayName } = order;
  const prices = (promotionInfos ?? []).map(
    ({ title, promotionPrice }) =>
      new OrderPriceInfo({ title, content: `- ${amountText(promotionPrice ?? 0)}` }),
  );
  // The payment serves only as a condition here; the amount shown is changedOriginalPrice.
  if (payment !== null && total !== null)
    prices.unshift(new OrderPriceInfo({ title: '商品总价', content: amountText(total) }));
  // Null and 0 both give no row.
  if (realAmount && realAmount > 0)
    prices.push(
      new OrderPriceInfo({
        title: '实收金额',
        content: amountText(realAmount),
        contentFontSize: OrderPriceFontSize.Big,
        needHighlight: true,
        subInfo: payWayName,
      }),
    );
  return prices;
}

/**
 * The model's one payment time fills both the payment and the completion line. A time of 0 counts
 * as absent, so it isn't shown as a date.
 */
function orderInfoOf({ cashierName, createTime, payTime }: OfflineOrderModel) {
  const paidAt = payTime && payTime > 0 ? timeText(payTime) : null;
  const lines: [title: string, content: string | null][] = [
    ['收银员', cashierName],
    ['创建时间', createTime && createTime > 0 ? timeText(createTime) : null],
    ['付款时间', paidAt],
    ['完成时间', paidAt],
  ];
  const orderInfos = lines.flatMap(([title, content]) =>
    content ? [new SingleOrderInfo({ title, content })] : [],
  );
  return new OrderInfo({ orderInfos });
}

/**
 * The goods bring their own closing line, so an order without goods doesn't get two lines in a row
 * ahead of its prices.
 */
function sectionsOf(order: OfflineOrderModel): BodyRow[] {
  const goods = (order.orderItemInfos ?? []).map(goodsInfoOf);
  return [
    new NormalInfo({ title: '买家', content: buyerOf(order.member) }),
    ...(order.remark ? [new NormalInfo({ title: '商家备注', content: order.remark })] : []),
    new SplitLine(),
    ...goods,
    ...(goods.length > 0 ? [new SplitLine()] : []),
    ...pricesOf(order),
    new SplitLine(),
    orderInfoOf(order),
  ];
}

/** Gives what the till has sold without network the shape of the server's orders. */
export const MiniPosOfflineOrderConvert = {
  // The number here is lxOrderNo, whereas the detail's header shows and copies orderNo.
  convertListData: (order: OfflineOrderModel) =>
    new KQTradeListDataModel({
      mainOrderInfo: new KQTradeListMainOrderInfo({
        ...stateOf(order),
        orderNo: order.lxOrderNo,
        createTime: order.createTime,
        saleWay: KQTradeOrderSaleWay.offline,
        saleWayDesc: '门店',
      }),
      itemInfo: (order.orderItemInfos ?? []).map(listItemOf),
      paymentInfo: new KQTradeListPaymentInfo({ payment: order.payment }),
    }),

  // All rows go into a single section, and the order offers no operations.
  convertDetailData: (order: OfflineOrderModel) =>
    new OrderDetail({
      header: headerOf(order),
      body: new Body({ sections: [sectionsOf(order)] }),
      operations: [],
    }),
};
