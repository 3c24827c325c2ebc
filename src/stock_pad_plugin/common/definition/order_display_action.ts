import type { Anchor } from '@/toolkit/page_container';
import { actionTypes, payload } from '@/toolkit/page_store';

/** The lists of orders that an editor can tell of what it has saved. */
export type StockOrderList = 'inOut' | 'transfer' | 'check' | 'demandApply' | 'manufacture';

/** What can be asked for on the pages that show stock orders. The ones in the middle are up to the kind of order. */
export const OrderDisplayAction = actionTypes('OrderDisplayAction', {
  /**
   * An event on the bus, after an order has been saved:
   *
   *     QelEventBus.eventBus.fire(OrderDisplayAction.onListRefresh('inOut'));
   */
  onListRefresh: payload<StockOrderList>(),
  /**
   * Shows an order as it is now, and its row in the list. It names the row that a request was about (`state.order.asked`
   * from before): another one may be open by then.
   */
  onOrderRefresh: payload<unknown>(),

  createOrder: payload(),
  onOrderEdit: payload(),
  onOrderCancel: payload(),
  onOrderAccept: payload(),
  onOrderReject: payload(),
  onLogisticsDetail: payload(),
  onNoticeTap: payload(),

  onCopyBizBillNo: payload<string>(),
  viewAttachments: payload<readonly string[]>(),
  /** Of one line; the popover opens below the link. */
  onGoodsSerialDetail: payload<{ line: unknown; link: Anchor }>(),
});
