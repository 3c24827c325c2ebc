import { KQLoading } from '@/qelkitplugins_ui';
import type { EffectContext } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../../definition/order_display_action';

/**
 * Sends something about an order in the list, under the loading box. A failure shows the order anew: only the reply may
 * be lost, or a colleague was faster, and what is done can't be done again.
 */
export const sendAboutOrder = <Answer>(
  { anchor, dispatch }: Pick<EffectContext<unknown>, 'anchor' | 'dispatch'>,
  row: unknown,
  send: () => Promise<Answer>,
): Promise<Answer> =>
  KQLoading.during(anchor, send).catch((error) => {
    // The clerk hears of the first failure.
    void Promise.resolve(dispatch(OrderDisplayAction.onOrderRefresh(row))).catch(() => {});
    throw error;
  });
