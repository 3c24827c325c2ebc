import { clearAddress } from './host/address';
import { reloadApp } from './host/app_frame';
import { sendEvent } from './host/app_link';
import { showToCamera } from './host/camera';
import { alter, arm, type Change, disarm, type RefusalOf } from './host/faults';
import {
  readCard,
  scanCode,
  type TelephoneEvent,
  tellKeyboard,
  tellLifecycle,
  tellTelephone,
} from './host/hardware';
import { clearJournal, recordedCalls, sentTo } from './host/journal';
import { resetKept } from './host/kept';
import { setMenuItem } from './host/menu_items';
import { appRoutes, goBack, openPage } from './host/pages';
import { setSetting } from './host/settings';

/**
 * What end-to-end tests and the curious can do in the counter, as `window.counter`. A fault is armed for the next
 * call of a name: a server API's path with its version, or "channel/method".
 */
export const counterCalls = {
  /** Resolves with the page's result, once it closes. */
  open: async (route: string, args?: Record<string, unknown> | null) => openPage(route, args),
  back: async () => goBack(),
  lifecycle: tellLifecycle,

  /** Has the page on top show something else, such as another order. */
  reload: async (args: Record<string, unknown>) => sendEvent('app_container_reload_key', args),

  scan: async (code: string | null) => scanCode(code),
  /** Puts a code in front of the camera; false when none is looking. */
  camera: async (code: string) => showToCamera(code),
  card: async (text: string | null) => readCard(text),
  telephone: async (event: TelephoneEvent | string) => tellTelephone(event),
  keyboard: async (event: { is_show: boolean | number; height: number }) => tellKeyboard(event),

  /** What the app has sent since the last reset, in order. */
  calls: async (channel?: string) => recordedCalls(channel).map((call) => ({ ...call })),

  /** The parameters of each request to a server API, or the arguments of each call of a "channel/method", in order. */
  sent: async (name: string) => sentTo(name),

  answer: async (name: string, result: unknown) => arm(name, { outcome: { result } }),
  delay: async (name: string, ms: number) => arm(name, { delay: ms }),
  refuse: async (name: string, refusal: RefusalOf) => arm(name, { outcome: { refusal } }),
  fail: async (name: string) => arm(name, { outcome: { broken: true } }),
  /** The call is carried out, but its reply never comes. */
  lose: async (name: string) => arm(name, { outcome: { lost: true } }),
  /** Changes all replies of the name from now on, as `(reply) => { delete reply.items[0].sku_id; }`. */
  alter: async (name: string, change: Change) => alter(name, change),

  /** Changes a permission (true, false), an ability (1 ordered, 2 expired, 3 not ordered) or a setting. */
  set: async (name: string, value: unknown) =>
    name.startsWith('PERM_') ? setMenuItem(name, value as boolean | number) : setSetting(name, value),

  /** Closes all pages, clears faults and log, and opens the demo shop as on its first day. */
  async reset() {
    disarm();
    resetKept();
    clearAddress();
    reloadApp();
    await appRoutes();
    clearJournal();
  },
};

export type CounterCalls = typeof counterCalls;
