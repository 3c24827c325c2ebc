/*
 * Chooses the buttons below a manufacture order by its status. The status decides which are
 * visible, while the shop's canEdit decides whether they are enabled.
 */
import { ManufactureOrderStatus } from '@/stock_common_plugin/feature/manufacture/model/manufacture_enum';
import type { ManufactureOrderDetail } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_detail';
import { OrderDisplayAction } from '../../../common/definition/order_display_action';
import type { BottomBarItem } from '../../../common/widget/stock_receipt/detail/bottom_bar';
import { ManufactureDisplayAction, type ManufactureDisplayShop } from './manufacture_display_effect';

const { waiting, processing, partFinished, exception } = ManufactureOrderStatus;

/** What can be done with an order, as far as it is. */
export function manufactureBottomBar(
  { status }: ManufactureOrderDetail,
  { canEdit: enabled }: ManufactureDisplayShop,
) {
  // An order without a status matches none of the lists, so each button with a condition is
  // hidden.
  const isOneOf = (...statuses: ManufactureOrderStatus[]) => status !== null && statuses.includes(status);
  // Copying has no condition. Besides it, a processing order offers voiding, editing and
  // finishing, one in exception offers voiding and renewing, and a partly finished one can only be
  // finished.
  const items: Omit<BottomBarItem, 'enabled'>[] = [
    { title: '复制', action: ManufactureDisplayAction.onOrderCopy() },
    {
      title: '作废',
      action: OrderDisplayAction.onOrderCancel(),
      visible: isOneOf(waiting, processing, exception),
    },
    {
      title: '编辑',
      action: OrderDisplayAction.onOrderEdit(),
      style: 'major',
      visible: isOneOf(waiting, processing),
    },
    {
      title: '重新加工',
      action: ManufactureDisplayAction.onOrderRenew(),
      style: 'major',
      visible: isOneOf(exception),
    },
    {
      title: '加工完成',
      action: ManufactureDisplayAction.onOrderFinish(),
      style: 'major',
      visible: isOneOf(processing, partFinished),
    },
  ];
  // canEdit applies to all items alike, copying included, and leaves their visibility as it is.
  return items.map((item) => ({ ...item, enabled }));
}
