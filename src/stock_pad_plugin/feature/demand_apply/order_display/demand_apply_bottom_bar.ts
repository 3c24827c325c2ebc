/*
 * Decides which buttons stand below an open application. The status, and for a payment also the
 * kind of shop, settles whether a button is visible; the clerk's permission settles only whether
 * it is enabled. Each item merely carries an action, and the page's effects do the work.
 */
import type { DemandApplyOrderDetail } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_detail';
import {
  DemandApplyOrderPaymentStatus,
  DemandApplyOrderStatus,
} from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_status';
import { OrderDisplayAction } from '../../../common/definition/order_display_action';
import type { BottomBarItem } from '../../../common/widget/stock_receipt/detail/bottom_bar';
import type { DemandApplyDisplayShop } from './demand_apply_display_shop';
import { DemandApplyDisplayAction } from './demand_apply_effect';

const { closed, done, deliverying, reviewed, submit } = DemandApplyOrderStatus;

/** What can be done with an application, as far as it is. */
export function demandApplyBottomBar(
  order: DemandApplyOrderDetail,
  shop: DemandApplyDisplayShop,
): BottomBarItem[] {
  const { status, paymentStatus } = order;
  const canEdit = shop.permDemandApplyOrderEdit;
  // An application under delivery counts as over too. So a submitted one offers 作废 and 编辑, a
  // reviewed one 作废 and, in a join shop that has yet to pay, 付款申请, while one that is done, closed
  // or under delivery offers just 再次要货.
  const isOver = status === done || status === closed || status === deliverying;
  return [
    { title: '作废', action: OrderDisplayAction.onOrderCancel(), visible: !isOver, enabled: canEdit },
    {
      title: '编辑',
      action: OrderDisplayAction.onOrderEdit(),
      style: 'major',
      visible: status === submit,
      enabled: canEdit,
    },
    {
      title: '付款申请',
      action: DemandApplyDisplayAction.onOrderPayApply(),
      style: 'major',
      visible:
        shop.isJoinShop && status === reviewed && paymentStatus === DemandApplyOrderPaymentStatus.waitPay,
      enabled: canEdit,
    },
    {
      title: '再次要货',
      action: DemandApplyDisplayAction.onOrderRenew(),
      visible: isOver,
      enabled: shop.permDemandApplyOrderNew,
    },
  ];
}
