import { eventChannel, lastFour, listenToHost } from '@/toolkit/host_link';
import { keepGoing } from '@/toolkit/keep_going';
import { text } from '@/toolkit/model';
import type { ListenerOwner } from './on_scan_listener';
import { PageListeners } from './page_listeners';
import { RetailLogChannel } from './retail_log_channel';

const name = 'retail_telephone_channel';
const events = eventChannel(name, text.required);

const shown = (event: string) =>
  event.replace(/("phoneNumber"\s*:\s*"?)([^",}]+)/, (_, key, number) => key + lastFour(number));

interface TelephoneListener {
  owner: ListenerOwner;
  onTelephoneResult(event: string): void;
}

class TelephoneChannel {
  private readonly _listeners = new PageListeners<TelephoneListener>();
  private _started = false;

  /**
   * Gets every event of the telephone line as its JSON text, "status", "callDuration" and "phoneNumber", also while
   * the page is covered: a call that has ended must not go on there. Returns what leaves before the page closes.
   */
  register(owner: ListenerOwner, onTelephoneResult: (event: string) => void): () => void {
    this.start();
    const listener = { owner, onTelephoneResult };
    this._listeners.add(listener);
    RetailLogChannel.info(name, `_register(); telephoneListeners.length = ${this._listeners.count}`);
    return () => {
      this._listeners.remove(listener);
      RetailLogChannel.info(name, `unregister(); telephoneListeners.length = ${this._listeners.count}`);
    };
  }

  start() {
    if (!this._started) listenToHost(events, this._onEvent);
    this._started = true;
  }

  private readonly _onEvent = (event: string) => {
    for (const listener of this._listeners.present) {
      RetailLogChannel.info(name, `_onTelephoneResult()；data=  ${shown(event)}`);
      keepGoing(() => listener.onTelephoneResult(event));
    }
  };
}

export const RetailTelephoneChannel = new TelephoneChannel();
