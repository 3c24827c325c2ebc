import { readJson, writeJson } from '@/toolkit/host_link';
import { useStore } from '@/toolkit/use_store';
import { type Live, live } from './live';

const PREFIX = 'counter/';
const storage = typeof localStorage === 'undefined' ? null : localStorage;
const all = new Map<string, Kept<unknown>>();
const changed = new Set<Kept<unknown>>();
/** Those that nobody has read since they were declared or reset. */
const unread = new Set<Kept<unknown>>();
let isMaking = false;
let saving = false;

/** Something of the counter that survives a reload, until `resetKept`. */
export class Kept<T> {
  private _records: { value: T } | null = null;
  private _live: Live<{ value: T }> | null = null;
  private _version = 0;
  private readonly _listeners = new Set<() => void>();

  constructor(
    private readonly _key: string,
    private readonly _first: () => T,
  ) {
    unread.add(this as Kept<unknown>);
  }

  /** The live value: change it in place, or set another. Changes are saved by themselves. */
  get value(): T {
    return this._opened().value;
  }

  set value(value: T) {
    this._opened().value = value;
  }

  /** Makes the first value, unless an earlier one was written down. */
  makeFirst() {
    if (!storage?.getItem(this._key)) this._read();
  }

  reset() {
    this._records = null;
    this._live = null;
    unread.add(this as Kept<unknown>);
    storage?.removeItem(this._key);
    this._tell();
  }

  takeBack() {
    this._live?.takeBack();
  }

  /** Writes the value down if it has changed since the last time. */
  save() {
    if (!changed.delete(this as Kept<unknown>) || !this._records) return;
    try {
      storage?.setItem(this._key, writeJson(this._records.value));
    } catch (error) {
      console.error(`"${this._key}" is too large to survive a reload. Reset the demo shop.`, error);
    }
    this._tell();
  }

  readonly subscribe = (listener: () => void) => {
    this._listeners.add(listener);
    return () => void this._listeners.delete(listener);
  };

  readonly version = () => this._version;

  private _opened() {
    if (unread.size > 0) makeAllFirst();
    // Nobody has to hear what happens while first values are made, and views of all rows take their time.
    if (isMaking) return this._read();
    this._live ??= live(this._read(), () => this._changed());
    return this._live.view;
  }

  /** What is made anew is written down, too: made again after a reload, it could follow from other records. */
  private _read() {
    if (this._records) return this._records;
    const saved = storage?.getItem(this._key) ?? null;
    this._records = { value: saved === null ? this._first() : (readJson(saved) as T) };
    if (saved === null) this._changed();
    return this._records;
  }

  private _changed() {
    changed.add(this as Kept<unknown>);
    if (saving) return;
    saving = true;
    setTimeout(saveChanged, 20);
  }

  private _tell() {
    this._version++;
    for (const listener of this._listeners) listener();
  }
}

/** Something that survives a reload; `first` makes what it is at the beginning. */
export function kept<T>(name: string, first: () => T): Kept<T> {
  const key = PREFIX + name;
  if (all.has(key))
    throw new Error(`Two parts of the counter keep "${name}". Give one of them another name.`);
  const made = new Kept(key, first);
  all.set(key, made as Kept<unknown>);
  return made;
}

/** Draws a component again whenever the kept value changes. */
export function useKept<T>(from: Kept<T>): T {
  useStore(from.subscribe, from.version);
  return from.value;
}

/** Removes what was written under names that are out of use. */
export function forgetKept(isOld: (name: string) => boolean) {
  for (const key of Object.keys(storage ?? {}))
    if (key.startsWith(PREFIX) && isOld(key.slice(PREFIX.length))) storage?.removeItem(key);
}

/** All are made before the first one is read: made later, the sales of last week would have today's new price. */
function makeAllFirst() {
  const waiting = [...unread];
  unread.clear();
  isMaking = true;
  try {
    for (const one of waiting) one.makeFirst();
  } finally {
    isMaking = false;
  }
}

function saveChanged() {
  saving = false;
  for (const one of [...changed]) one.save();
}

export function resetKept() {
  changed.clear();
  for (const one of all.values()) one.reset();
}

/** Takes back all that has changed since the first day. After a small test that is much quicker than a new shop. */
export function takeBackChanges() {
  for (const one of all.values()) one.takeBack();
}

globalThis.addEventListener?.('pagehide', saveChanged);
