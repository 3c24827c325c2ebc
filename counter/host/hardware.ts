import { writeJson } from '@/toolkit/host_link';
import { wait } from '@/toolkit/wait';
import { callApp, sendEvent } from './app_link';
import { logLine, recordedCalls } from './journal';
import { Shown } from './shown';

/** Each tells whether the app took it. */
export const scanCode = (code: string | null) => sendEvent('retail_virtual_input_channel', code);
export const readCard = (number: string | null) => sendEvent('retail_read_card_channel', number);

/**
 * Sends a code or a card and tells whether a page has taken it: the app listens once for all of its pages, and only
 * its log says which of them got the code.
 */
export async function reachesPage(send: () => boolean): Promise<boolean> {
  const known = new Set(recordedCalls('retail_log_channel'));
  if (!send()) return false;
  await wait(300);
  return recordedCalls('retail_log_channel').some(
    (call) =>
      !known.has(call) && (call.args as { message: string }).message.endsWith('_activateListen = true'),
  );
}

/** 1 hung up, 2 a customer calls, 3 connected, 4 the shop calls. */
export interface TelephoneEvent {
  status: 1 | 2 | 3 | 4;
  callDuration: number;
  phoneNumber: string;
}

export const tellTelephone = (event: TelephoneEvent | string) =>
  sendEvent('retail_telephone_channel', typeof event === 'string' ? event : writeJson(event));

/** The height is in device pixels, as the host measures it. */
export const tellKeyboard = (event: { is_show: boolean | number; height: number }) =>
  sendEvent('retail_keyboard_listener_channel', event);

export type AppState = 'resumed' | 'inactive';

/** Whether the app is in use, as it was last told; a started one is. */
export const lifecycle = new Shown<AppState>('resumed');

export async function tellLifecycle(next: AppState) {
  lifecycle.value = next;
  logLine('lifecycle', next);
  await callApp('page_container', 'lifecycle', next);
}
