import { actionTypes, payload } from '@/toolkit/page_store';

/** Events on the bus, for the open lists of orders. */
export const KQTradeListOrderListAction = actionTypes('KQTradeListOrderListAction', {
  /** Orders have changed: lists load anew. */
  onRefresh: payload(),
  /** A dialog of the host takes the scans meanwhile. */
  deactivateListen: payload(),
  activateListen: payload(),
});
