import { type EventChannel, eventChannel, lastFour, listenToHost } from '@/toolkit/host_link';
import { keepGoing } from '@/toolkit/keep_going';
import { text } from '@/toolkit/model';
import { type AppState, appLifecycle, popUpOf, whenPageStands } from '@/toolkit/page_container';
import { wait } from '@/toolkit/wait';
import { type Code, type ListenerOwner, OnScanListener } from './on_scan_listener';
import { PageListeners } from './page_listeners';
import { RetailLogChannel } from './retail_log_channel';
import { RetailScannerChannel } from './retail_scanner_channel';

/** Within this time a gun may read the same code twice. In milliseconds. */
const rereadWithin = 1000;

/** A device that reads codes, and the pages that listen to it. */
export class CodeChannel {
  private readonly _events: EventChannel<Code>;
  private readonly _listeners = new PageListeners<OnScanListener>();
  private _started = false;
  private _cancel: (() => void) | undefined;
  /** What a page has taken last. */
  private _taken: { code: Code; at: number } | null = null;

  constructor(
    private readonly _name: string,
    private readonly _listenerTag: string,
  ) {
    this._events = eventChannel(_name, text);
  }

  /** Listens for as long as the owner stands on its page. */
  protected add(owner: ListenerOwner, onScanResult: (code: Code) => void): OnScanListener {
    this.start();
    const listener = new OnScanListener(owner, onScanResult, this._listenerTag, this._unregister);
    this._listeners.add(listener);
    this._log('register scanListener');
    return listener;
  }

  private readonly _unregister = (listener: OnScanListener) => {
    this._listeners.remove(listener);
    this._log(`unregister scanListener, listener remain ${this._listeners.count}`);
  };

  start() {
    if (this._started) return;
    this._started = true;
    appLifecycle.subscribe(this._follow);
    this._follow(appLifecycle.state);
  }

  /** Exactly one subscription while the app is in use; in the background codes are not meant for it. */
  private readonly _follow = (state: AppState) => {
    if (state === 'resumed') this._cancel ??= listenToHost(this._events, this._onScanResult);
    else {
      this._cancel?.();
      this._cancel = undefined;
    }
    this._log(`state is ${state}, _activate = ${!!this._cancel}`);
  };

  private readonly _onScanResult = (code: Code) => {
    const at = Date.now();
    whenPageStands(() => this._deliver(code, at));
  };

  /** For a page that closes with the next code: it goes to the one that listens below. */
  async passOn(code: Code) {
    await wait(0);
    this._onScanResult(code);
  }

  private _deliver(code: Code, at: number) {
    const { present } = this._listeners;
    const shown = code && lastFour(code);
    this._log(`onScanResult code = ${shown}, _activate = true, listener remain = ${present.length}`);
    // Who listens is settled first, so that a page which this code opens doesn't get it as well.
    const listening = present.filter((listener) => {
      const { listens } = listener;
      this._log(`onScanResult scanListener _activateListen = ${listens}`);
      return listens;
    });
    if (listening.length > 0) this._taken = { code, at };
    else if (present.some(({ isCovered }) => isCovered) && !this._isReread(code, at))
      void RetailScannerChannel.playVoiceError();
    for (const listener of inTopPopUp(listening)) keepGoing(() => listener.onScanResult(code));
  }

  private _isReread(code: Code, at: number) {
    return this._taken?.code === code && at - this._taken.at < rereadWithin;
  }

  private _log(message: string) {
    RetailLogChannel.info(this._name, message);
  }
}

/** A pop-up that listens gets the codes alone: what is scanned into it is not meant for the page below. */
function inTopPopUp(listeners: readonly OnScanListener[]) {
  const popUps = listeners.map(({ owner }) => popUpOf(owner.anchor));
  const top = popUps.reduce((below, popUp) => (popUp && !isAbove(below, popUp) ? popUp : below), null);
  return top ? listeners.filter((_, index) => popUps[index] === top) : listeners;
}

const isAbove = (one: Element | null, other: Element) =>
  !!one && !!(one.compareDocumentPosition(other) & Node.DOCUMENT_POSITION_PRECEDING);
