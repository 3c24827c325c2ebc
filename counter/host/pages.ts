import { HostError } from '@/toolkit/host_link';
import { enterAddress, readAddress } from './address';
import { callApp } from './app_link';
import { closeTopNativePage, openNativePage } from './native_pages';
import { Shown } from './shown';

/** How a page opens as a modal of the host: at the right or in the middle, closed by a tap beside it or not. */
export interface Modal {
  side: 'right' | null;
  outsideClose: boolean;
}

let lastId = 0;
let routes: readonly string[] | null = null;
const waiting: Array<(names: readonly string[]) => void> = [];

/** The route names that the app registered last; none before it has started for the first time. */
export const knownRoutes = new Shown<readonly string[]>([]);

/** The route names of the app, once it has registered them. */
export const appRoutes = async () =>
  routes ?? new Promise<readonly string[]>((resolve) => void waiting.push(resolve));

/** Takes the names that the app registers; null when the app starts again. */
export function setAppRoutes(names: readonly string[] | null) {
  routes = names;
  if (!names) return;
  for (const resolve of waiting.splice(0)) resolve(names);
  knownRoutes.value = names;
}

/** Opens a page, of the app or of the host, as the host does; resolves with its result when it closes. */
export async function openPage(name: string, args: Record<string, unknown> | null = null, modal?: Modal) {
  if (!(await appRoutes()).includes(name)) return openNativePage(name, args);
  const instanceId = `counter-${++lastId}`;
  const leaveAddress = enterAddress(name, args);
  try {
    const result = await callApp('page_container', 'open', { name, args, instanceId, modal: modal ?? null });
    leaveAddress();
    return result;
  } catch (error) {
    // The app is loaded again. The address keeps the page, which opens anew.
    if (error instanceof HostError && error.code === 'host_gone') return null;
    leaveAddress();
    throw error;
  }
}

/** Opens the page in the counter's address, if there is one: that of a link, or the one before a reload. */
export async function openAddressed() {
  const page = readAddress();
  if (page) await openPage(...page);
}

/** Closes the page on top, whatever it is doing; false when none is open. */
export const closePage = async (result: unknown = null) =>
  closeTopNativePage(result) || callApp('page_container', 'close', { result });

export async function closeAllPages() {
  while (await closePage());
}

/** The system's back; false when nothing was there to take it. */
export const goBack = async () => closeTopNativePage(null) || callApp('page_container', 'back', null);
