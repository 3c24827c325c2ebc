/*
 * Decides which buttons a transfer offers in this shop. The status and the shop's side of the
 * transfer settle whether a button is visible, and the shop's permissions settle separately
 * whether it is enabled, so a visible button can still be disabled. showCheck holds the rule for
 * reviews, on which several buttons depend.
 */
import { ShopType } from '@/common_plugin/service/channel/retail_account';
import {
  AllotCheckConfig,
  StockAllotStatus,
} from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import type { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { OrderDisplayAction } from '../../../common/definition/order_display_action';
import type { BottomBarItem } from '../../../common/widget/stock_receipt/detail/bottom_bar';
import { AllotDisplayAction } from './allot_display_effect';
import type { AllotDisplayShop } from './allot_display_shop';

const { waitCommit, checkPending, outPending, inPending, rejected, finished, closed } = StockAllotStatus;

/**
 * A transfer without a status matches none of the lists.
 */
const isOneOf = ({ status }: AllotOrder, statuses: readonly StockAllotStatus[]) =>
  status !== null && statuses.includes(status);

/** Whether this shop reviews the transfer: the head office, or the store that sends. */
export function showCheck(order: AllotOrder, { lpnId, shopType }: AllotDisplayShop) {
  if (order.status !== checkPending) return false;
  const { checkByCenter, checkByStore } = AllotCheckConfig;
  // For a review by the centre the type of shop alone counts, even if the head office is neither
  // sender nor receiver. Any configuration other than these two leaves nobody to review.
  if (order.allotCheckConfig === checkByCenter) return shopType === ShopType.hq;
  return order.allotCheckConfig === checkByStore && order.fromLpnId === lpnId;
}

/** What can be done with a transfer, as far as it is. */
export function allotBottomBar(order: AllotOrder, shop: AllotDisplayShop): BottomBarItem[] {
  const { permissions, shopConfig, lpnId } = shop;
  // Worked out once, since it shows reject and approve, opens editing during a review, and takes
  // the main style from the edit button so that approve stands out.
  const isReviewed = showCheck(order, shop);
  // The same status gives each side its own buttons. At outPending the sender sees 作废 and 调拨出库,
  // the receiver 作废 alone; at inPending the receiver sees 调拨入库 and the sender 撤回. The approve
  // button says that goods leave at once unless transferOutNeedConfirm is set, so a missing
  // shopConfig also gives 审核通过并出库.
  return [
    {
      title: '作废',
      action: OrderDisplayAction.onOrderCancel(),
      visible: isOneOf(order, [waitCommit, checkPending, outPending, rejected]),
      enabled: permissions.closeOrder,
    },
    {
      title: '编辑',
      action: OrderDisplayAction.onOrderEdit(),
      style: isReviewed ? 'normal' : 'major',
      visible: isReviewed || isOneOf(order, [waitCommit, rejected]),
      enabled: permissions.newOrder,
    },
    {
      title: '审核驳回',
      action: OrderDisplayAction.onOrderReject(),
      visible: isReviewed,
      enabled: permissions.checkOrder,
    },
    {
      title: shopConfig?.transferOutNeedConfirm ? '审核通过' : '审核通过并出库',
      action: OrderDisplayAction.onOrderAccept(),
      style: 'major',
      visible: isReviewed,
      enabled: permissions.checkOrder,
    },
    {
      title: '调拨出库',
      action: AllotDisplayAction.onOrderOut(),
      style: 'major',
      visible: order.status === outPending && order.fromLpnId === lpnId,
      enabled: permissions.outOrder,
    },
    {
      title: '调拨入库',
      action: AllotDisplayAction.onOrderIn(),
      style: 'major',
      visible: order.status === inPending && order.toLpnId === lpnId,
      enabled: permissions.inOrder,
    },
    {
      title: '再次调拨',
      action: AllotDisplayAction.onOrderAgain(),
      visible: isOneOf(order, [finished, closed]),
      enabled: permissions.newOrder,
    },
    {
      title: '撤回',
      action: AllotDisplayAction.revert(),
      visible: order.status === inPending && order.fromLpnId === lpnId,
      enabled: permissions.revertOrder,
    },
  ];
}
