import { Listeners } from '../listeners';
import { BackHandlers } from './back_handlers';
import type { Layer, LayerOptions, LayerView } from './layer';

let lastId = 0;

export class LayerEntry<Result = unknown> implements Layer<Result> {
  readonly id = ++lastId;
  readonly openedAt = performance.now();
  readonly closed: Promise<Result | undefined>;
  readonly backHandlers = new BackHandlers();
  closing = false;
  /** How long it stays on the screen after closing. */
  leaving: number;
  dismissible: boolean | 'back';
  /** What was opened from it, and closes with it. */
  private readonly _carried = new Set<Layer>();
  private _settle!: (result: Result | undefined) => void;

  constructor(
    private readonly _stack: LayerStack,
    readonly options: LayerOptions,
    readonly view: LayerView<Result>,
  ) {
    this.leaving = options.leaving ?? 0;
    this.dismissible = options.dismissible ?? true;
    this.closed = new Promise((resolve) => {
      this._settle = resolve;
    });
    void this.closed.then(() => {
      for (const layer of this._carried) layer.close();
    });
  }

  /** Closes another one with itself. What has closed before is let go: a page may open thousands of keypads. */
  carry(layer: Layer) {
    this._carried.add(layer);
    void layer.closed.then(() => this._carried.delete(layer));
  }

  /** A function of its own, since views hand it on: `<Lines onChoose={layer.close} />`. */
  readonly close = (result?: Result) => {
    if (this.closing) return;
    this.closing = true;
    this._settle(result);
    this._stack.leave(this as LayerEntry);
  };

  get barrier() {
    return this.options.barrier ?? (this.options.kind === 'modal' ? 'clear' : 'none');
  }

  /** Whether what lies below is no longer the page in use. */
  get covers() {
    return this.options.kind === 'page' && !this.closing;
  }

  /** A page that fills the screen, unlike one that the host has shown as a modal. */
  get isFullPage() {
    return this.options.kind === 'page' && this.barrier === 'none';
  }

  /** Whether what lies below can be neither touched nor reached with the system's back. */
  get blocks() {
    return (this.options.kind !== 'floating' || this.barrier !== 'none') && !this.closing;
  }

  /** A tap beside it, or Escape. */
  dismiss() {
    if (this.dismissible === true) this.close();
  }

  /** The system's back. False when the layer leaves it to what lies below. */
  back(): boolean {
    if (this.backHandlers.run()) return true;
    if (this.dismissible === false) return this.blocks;
    this.close();
    return true;
  }
}

/** The layers on top of one page, or on top of the whole app; the newest last. */
export class LayerStack {
  /** Of the page itself, asked when no layer stands on it. */
  readonly backHandlers = new BackHandlers();
  private _entries: readonly LayerEntry[] = [];
  private readonly _listeners = new Listeners();

  readonly entries = () => this._entries;

  readonly subscribe = this._listeners.add;

  open<Result>(options: LayerOptions, view: LayerView<Result>): LayerEntry<Result> {
    for (const entry of this.standing()) {
      if (options.slot && entry.options.slot === options.slot) entry.close();
    }
    const entry = new LayerEntry(this, options, view);
    this.add(entry as LayerEntry);
    return entry;
  }

  add<Entry extends LayerEntry>(entry: Entry): Entry {
    this._update([...this._entries, entry]);
    return entry;
  }

  /** Called by an entry that closes. */
  leave(entry: LayerEntry) {
    const remove = () => this._update(this._entries.filter((other) => other !== entry));
    if (!entry.leaving) return remove();
    this._update([...this._entries]);
    setTimeout(remove, entry.leaving);
  }

  /** The layers that are not closing, the newest first. */
  standing(): LayerEntry[] {
    return this._entries.filter((entry) => !entry.closing).reverse();
  }

  /** The system's back: the topmost layer that takes it, else the page itself. False when nothing does. */
  dismissTop(): boolean {
    return this.standing().some((entry) => entry.back()) || this.backHandlers.run();
  }

  /** Closes all layers, or only those above a given one. */
  closeAll(above?: LayerEntry) {
    for (const entry of this.standing()) {
      if (entry === above) return;
      entry.close();
    }
  }

  private _update(entries: readonly LayerEntry[]) {
    this._entries = entries;
    this._listeners.tell();
  }
}
