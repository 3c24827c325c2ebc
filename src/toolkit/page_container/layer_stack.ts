import type { Layer, LayerOptions, LayerView } from './layer';

let lastId = 0;

export class LayerEntry<Result = unknown> implements Layer<Result> {
  readonly id = ++lastId;
  readonly closed: Promise<Result | undefined>;
  closing = false;
  private _settle!: (result: Result | undefined) => void;

  constructor(
    private readonly _stack: LayerStack,
    readonly options: LayerOptions,
    readonly view: LayerView<Result>,
  ) {
    this.closed = new Promise((resolve) => {
      this._settle = resolve;
    });
  }

  close(result?: Result) {
    if (this.closing) return;
    this.closing = true;
    this._settle(result);
    this._stack.leave(this as LayerEntry);
  }

  /** Whether the page below can be neither touched nor reached with the system's back. */
  get blocks() {
    return this.options.kind !== 'floating' || (this.options.barrier ?? 'none') !== 'none';
  }

  /** A tap beside it, Escape or the system's back. False when the layer leaves that to what lies below. */
  dismiss(): boolean {
    if (this.options.dismissible === false) return this.blocks;
    this.close();
    return true;
  }
}

/** The layers on top of one page, or on top of the whole app; the newest last. */
export class LayerStack {
  private _entries: readonly LayerEntry[] = [];
  private readonly _listeners = new Set<() => void>();

  readonly entries = () => this._entries;

  readonly subscribe = (listener: () => void) => {
    this._listeners.add(listener);
    return () => this._listeners.delete(listener);
  };

  open<Result>(options: LayerOptions, view: LayerView<Result>): LayerEntry<Result> {
    for (const entry of this.standing()) {
      if (options.slot && entry.options.slot === options.slot) entry.close();
    }
    const entry = new LayerEntry(this, options, view);
    this._update([...this._entries, entry as LayerEntry]);
    return entry;
  }

  /** Called by an entry that closes. */
  leave(entry: LayerEntry) {
    const remove = () => this._update(this._entries.filter((other) => other !== entry));
    if (!entry.options.leaving) return remove();
    this._update([...this._entries]);
    setTimeout(remove, entry.options.leaving);
  }

  /** The layers that are not closing, the newest first. */
  standing(): LayerEntry[] {
    return this._entries.filter((entry) => !entry.closing).reverse();
  }

  /** The system's back, or Escape: the topmost layer that takes it. False when none does. */
  dismissTop(): boolean {
    return this.standing().some((entry) => entry.dismiss());
  }

  closeAll() {
    for (const entry of this.standing()) entry.close();
  }

  private _update(entries: readonly LayerEntry[]) {
    this._entries = entries;
    for (const listener of this._listeners) listener();
  }
}
