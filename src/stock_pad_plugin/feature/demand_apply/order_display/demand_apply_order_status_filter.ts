/*
 * Turns the status codes of an application into what an order list shows: a label with its style,
 * the state of the payment, and the choices of the status filter. The labels sit in two tables,
 * one for the order and one for its payment. Both are typed as full records, so a status added to
 * either type fails to compile here until it has a label.
 */
import type { DemandApplyOrderItem } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_detail';
import {
  DemandApplyOrderPaymentStatus,
  DemandApplyOrderStatus,
} from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_status';
import { SettlementWay } from '@/stock_common_plugin/feature/vendor/model/settlement_way';
import { orderStatusFilter } from '../../../common/widget/stock_receipt/list/list_filter';
import type { PageItemStatus } from '../../../common/widget/stock_receipt/list/page_item';

const { all, waitReview, closed, done, submit, deliverying, reviewed } = DemandApplyOrderStatus;
const { waitReviewChain, waitDelivery, waitDeliveryWithApplyOrder } = DemandApplyOrderStatus;

/**
 * waitDelivery and waitDeliveryWithApplyOrder share one label, so a text can't be mapped back to
 * its status.
 */
const texts: Record<DemandApplyOrderStatus, string> = {
  [all]: '全部',
  [waitReview]: '待合伙人审核',
  [closed]: '已作废',
  [done]: '已完成',
  [submit]: '待提交',
  [deliverying]: '配送中',
  [reviewed]: '已审核',
  [waitReviewChain]: '待总部审核',
  [waitDelivery]: '待发货',
  [waitDeliveryWithApplyOrder]: '待发货',
};

export const statusOf = (status: DemandApplyOrderStatus | null): PageItemStatus => ({
  text: status === null ? '-' : texts[status],
  style: status === done || status === closed ? 'finish' : 'normal',
});

const { waitPay, paying, payed, failure } = DemandApplyOrderPaymentStatus;

const payments: Record<DemandApplyOrderPaymentStatus, string> = {
  [waitPay]: '待付款',
  [paying]: '付款中',
  [payed]: '付款完成',
  [failure]: '付款失败',
};

/** How the payment stands, while it matters: up to the delivery, or beyond for those who pay first. */
export function paymentOf({ status, settlementWay, paymentStatus }: DemandApplyOrderItem): string | null {
  // A reviewed order shows its payment under either settlement way, one in delivery only with
  // moneyFirst. A done order gives null even when it is payed.
  const isAwaited =
    status === reviewed || (status === deliverying && settlementWay === SettlementWay.moneyFirst);
  return isAwaited && paymentStatus !== null ? payments[paymentStatus] : null;
}

/** Whoever reviews, "待审核" finds it. */
export const demandApplyOrderStatusFilter = () =>
  orderStatusFilter([all, submit, waitReview, reviewed, deliverying, done, closed], (status) =>
    status === waitReview ? '待审核' : texts[status],
  );
