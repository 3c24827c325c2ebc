import { sayError } from '@/common_plugin/utils/say_reply';
import type { Anchor } from '@/toolkit/page_container';

/**
 * For the list that is loaded once something is `done`, which the clerk has been told. He goes on with the next job, so
 * nothing waits for the list, and its failure must not look like that of the change:
 *
 *     KQToast.showSuccess(anchor, done);
 *     sayUnlessLoaded(anchor, dispatch(goods.reloadInPlace()), done);
 */
export function sayUnlessLoaded(anchor: Anchor, loading: unknown, done?: string) {
  void Promise.resolve(loading).catch((error) => sayError(anchor, error, done && `${done}，但`));
}
