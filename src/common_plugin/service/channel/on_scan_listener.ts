import { type Anchor, isCovered, isOnTop } from '@/toolkit/page_container';
import { RetailLogChannel } from './retail_log_channel';

/**
 * Who listens to the hardware: the context of a page's effect, or what a hook makes of a view's element.
 * It is asked anew for each event, because the page may show another element by then, or be gone.
 */
export interface ListenerOwner {
  readonly anchor: Anchor;
  readonly mounted: boolean;
}

/** A code as it was read; null when the host could not read it. */
export type Code = string | null;

/** A page's registration with the scan gun or the card reader. */
export class OnScanListener {
  private static _lastId = 0;
  private readonly _id = ++OnScanListener._lastId;
  private _activateListen = true;

  constructor(
    readonly owner: ListenerOwner,
    readonly onScanResult: (code: Code) => void,
    private readonly _tag: string,
    private readonly _unregister: (listener: OnScanListener) => void,
  ) {}

  /** Codes go to the page on top, which stays so under its own pop-ups. */
  get listens() {
    return this._activateListen && isOnTop(this.owner.anchor);
  }

  /** Below a further page of ours codes count nothing, and who scans must hear it. */
  get isCovered() {
    return this._activateListen && isCovered(this.owner.anchor);
  }

  activateListen() {
    this._activateListen = true;
  }

  /** Turns listening off; called twice in a row, it turns it on again. */
  deactivateListen() {
    this._activateListen = !this._activateListen;
    RetailLogChannel.info(this._tag, `deactivateListen: _activateListen = ${this._activateListen}, ${this}`);
  }

  /** Leaves before the page closes. A page that closes leaves by itself. */
  disposeListen() {
    this._unregister(this);
    RetailLogChannel.info(this._tag, `disposeListen, ${this}`);
  }

  toString() {
    return `${this._tag} ${this._id}`;
  }
}
