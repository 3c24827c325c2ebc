import { callApp } from './app_link';
import { openNativePage } from './native_pages';

/** How a page opens as a modal of the host: at the right or in the middle, closed by a tap beside it or not. */
export interface Modal {
  side: 'right' | null;
  outsideClose: boolean;
}

let routes: readonly string[] = [];
let lastId = 0;

/** The route names of the app, as it has registered them. */
export const appRoutes = () => routes;

export const setAppRoutes = (names: readonly string[]) => {
  routes = names;
};

/** Opens a page, of the app or of the host, as the host does; resolves with its result when it closes. */
export async function openPage(name: string, args: Record<string, unknown> | null = null, modal?: Modal) {
  if (!routes.includes(name)) return openNativePage(name, args);
  const instanceId = `counter-${Date.now()}-${++lastId}`;
  return callApp('page_container', 'open', { name, args, instanceId, modal: modal ?? null });
}

/** Closes the page on top, whatever it is doing; false when none is open. */
export const closePage = (result: unknown = null) => callApp('page_container', 'close', { result });
