import { KQLoading } from '@/qelkitplugins_ui';
import type { EffectContext } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../../definition/order_display_action';

type Page = Pick<EffectContext<unknown>, 'anchor' | 'dispatch'>;

/**
 * Sends something about an order in the list, under the loading box. A failure shows the order anew: only the reply may
 * be lost, or a colleague was faster, and what is done can't be done again.
 */
export const sendAboutOrder = <Answer>(
  page: Page,
  row: unknown,
  send: () => Promise<Answer>,
): Promise<Answer> => orShowOrder(page, row, KQLoading.during(page.anchor, send));

/** Shows an order anew when this fails. Without a row it is the one that is open then. */
export function orShowOrder<Answer>(
  { dispatch }: Pick<Page, 'dispatch'>,
  row: unknown,
  answer: Promise<Answer>,
): Promise<Answer> {
  return answer.catch((error) => {
    // The clerk hears of the first failure.
    void Promise.resolve(dispatch(OrderDisplayAction.onOrderRefresh(row))).catch(() => {});
    throw error;
  });
}
