import { KQLoading } from '@/qelkitplugins_ui';
import type { EffectContext } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../../definition/order_display_action';

type Context = Pick<EffectContext<unknown>, 'anchor' | 'dispatch'>;

/**
 * A failure of what is done about an order in the list shows the order anew: only the reply may be lost, or a colleague
 * was faster, and what is done can't be done again.
 */
export const orShowOrderAnew = <Answer>({ dispatch }: Context, row: unknown, doing: Promise<Answer>) =>
  doing.catch((error) => {
    // The clerk hears of the first failure.
    void Promise.resolve(dispatch(OrderDisplayAction.onOrderRefresh(row))).catch(() => {});
    throw error;
  });

/** Sends something about an order in the list, under the loading box. */
export const sendAboutOrder = <Answer>(context: Context, row: unknown, send: () => Promise<Answer>) =>
  orShowOrderAnew(context, row, KQLoading.during(context.anchor, send));
