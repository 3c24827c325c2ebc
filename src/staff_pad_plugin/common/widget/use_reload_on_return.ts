import { useEffect } from 'preact/compat';
import type { Loaded } from '@/common_plugin/load';
import { appLifecycle } from '@/toolkit/page_container';
import type { Dispatch } from '@/toolkit/page_store';

/** Loads a report anew when the app comes back: the host sells while it is in the background. */
export function useReloadOnReturn({ reload }: Loaded, dispatch: Dispatch, isRunning = true) {
  useEffect(
    () => appLifecycle.subscribe((app) => app === 'resumed' && isRunning && dispatch(reload())),
    [reload, dispatch, isRunning],
  );
}
