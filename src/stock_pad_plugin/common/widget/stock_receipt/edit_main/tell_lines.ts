import type { EffectContext } from '@/toolkit/page_store';
import { type AnyOrder, type LineOf, OrderEditAction } from './order_edit_state';

/**
 * Tells the lines of an order what has been asked about them. In place: copies would count as changed since the order was
 * sent. Another list draws them anew.
 */
export function tellLines<Order extends AnyOrder>(
  { state, dispatch }: EffectContext<Order>,
  tell: (line: LineOf<Order>) => void,
) {
  for (const line of state.goodsList) tell(line);
  dispatch(OrderEditAction.update({ goodsList: [...state.goodsList] }));
}
