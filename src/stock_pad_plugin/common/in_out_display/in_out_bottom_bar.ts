/*
 * Turns an order's status, the page's settings and the clerk's rights into the buttons below the
 * order. Rights decide on `enabled` but not on `visible`, so a clerk without a right still finds
 * the button in the list, disabled. The actions are only created here; the page's effects carry
 * them out.
 */
import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import { InOutOrderStatus } from '@/stock_common_plugin/feature/inout/model/in_out_order_status';
import { OrderDisplayAction } from '../definition/order_display_action';
import type { BottomBarItem } from '../widget/stock_receipt/detail/bottom_bar';
import type { InOutDisplay, InOutDisplayShop, Order } from './in_out_display';
import { InOutAction } from './in_out_effect';
import { finished } from './in_out_texts';

const { preSubmit, preReview, rejected } = InOutOrderStatus;

/** What can be done with an order, as far as it is. */
export function bottomBarOf(display: InOutDisplay, order: Order, shop: InOutDisplayShop): BottomBarItem[] {
  const { permission, lpnId } = shop;
  const canChange = display.canChange?.(order) ?? true;
  // An order that this page may not change gives that as the reason, even if the clerk lacks the
  // right as well.
  const disabledTip = canChange ? '你没有相关操作权限' : '请在该类单据的页面操作';
  const isOpen = order.status === preSubmit || order.status === rejected;
  const isInReview = order.status === preReview;
  const canClose = isOpen || (isInReview && !!display.closesInReview);
  const isOwn = order.orderBizType === StockOrderBizType.goodsOut && order.lpnId === lpnId;
  // Shared by both ways to revert. An order that was reverted before keeps the buttons, disabled;
  // one of another store or not yet finished doesn't show them. `canChange` has no say here.
  const revert = {
    enabled: permission.revert && !order.customFieldMap?.reverted,
    visible: !!display.permissions.revert && isOwn && finished.includes(order.status),
  };
  const right = (name: 'close' | 'edit' | 'audit') => ({
    enabled: permission[name] && canChange,
    disabledTip,
  });
  return [
    { title: '作废', action: OrderDisplayAction.onOrderCancel(), visible: canClose, ...right('close') },
    {
      title: '编辑',
      action: OrderDisplayAction.onOrderEdit(),
      style: 'major',
      visible: isOpen && !!display.editRoute,
      ...right('edit'),
    },
    { title: '审核驳回', action: OrderDisplayAction.onOrderReject(), visible: isInReview, ...right('audit') },
    {
      title: '审核通过',
      action: OrderDisplayAction.onOrderAccept(),
      style: 'major',
      visible: isInReview,
      ...right('audit'),
    },
    { title: '撤回并复制', action: InOutAction.revert(true), ...revert },
    { title: '撤回', action: InOutAction.revert(false), ...revert },
  ];
}
