import { useLayoutEffect, useState } from 'preact/compat';
import { KQRefreshController } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import type { LoadedPages } from './loaded';

/** Lets a `KQRefresh` load more of a list in pages at its end: `<KQRefresh {...useMorePages(state.orders, dispatch)}>`. */
export function useMorePages(of: LoadedPages, dispatch: Dispatch) {
  const { run, isLoading, isComplete, error } = of;
  const success = !error;
  const [refreshController] = useState(() => new KQRefreshController());
  // biome-ignore lint/correctness/useExhaustiveDependencies(run): each ends once, however quickly the answer comes
  useLayoutEffect(() => {
    if (isLoading) return;
    refreshController.finishRefresh({ success });
    refreshController.finishLoad({ success, noMore: isComplete });
  }, [refreshController, run, isLoading, success, isComplete]);
  return {
    refreshController,
    autoRefreshAfterInit: false,
    enableInfiniteLoad: true,
    onLoadCallback: of.items.length > 0 ? () => dispatch(of.loadMore()) : undefined,
  };
}
