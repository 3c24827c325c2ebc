import { readJson, writeJson } from '@/toolkit/host_link';
import { useStore } from '@/toolkit/use_store';

const PREFIX = 'counter/';
const storage = typeof localStorage === 'undefined' ? null : localStorage;
const all = new Map<string, Kept<unknown>>();
const touched = new Set<Kept<unknown>>();
let saving = false;

/** Something of the counter that survives a reload, until `resetKept`. */
export class Kept<T> {
  private _value: T | undefined;
  private _saved: string | null = null;
  private _version = 0;
  private readonly _listeners = new Set<() => void>();

  constructor(
    private readonly _key: string,
    private readonly _first: () => T,
  ) {}

  /** The live value: change it in place, or set another. Changes are found and saved by themselves. */
  get value(): T {
    if (this._value === undefined) {
      this._saved = storage?.getItem(this._key) ?? null;
      this._value = this._saved === null ? this._first() : (readJson(this._saved) as T);
      this._saved ??= writeJson(this._value);
    }
    this._touch();
    return this._value;
  }

  set value(value: T) {
    this._value = value;
    this._touch();
  }

  reset() {
    this._value = undefined;
    storage?.removeItem(this._key);
    this._changed();
  }

  /** Writes the value down if it has changed since the last time. */
  save() {
    if (this._value === undefined) return;
    const text = writeJson(this._value);
    if (text === this._saved) return;
    this._saved = text;
    try {
      storage?.setItem(this._key, text);
    } catch (error) {
      console.error(`"${this._key}" is too large to survive a reload. Reset the demo shop.`, error);
    }
    this._changed();
  }

  readonly subscribe = (listener: () => void) => {
    this._listeners.add(listener);
    return () => void this._listeners.delete(listener);
  };

  readonly version = () => this._version;

  private _touch() {
    touched.add(this as Kept<unknown>);
    if (saving) return;
    saving = true;
    setTimeout(saveTouched, 20);
  }

  private _changed() {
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

function saveTouched() {
  saving = false;
  const changed = [...touched];
  touched.clear();
  for (const one of changed) one.save();
}

export function resetKept() {
  touched.clear();
  for (const one of all.values()) one.reset();
}

globalThis.addEventListener?.('pagehide', saveTouched);
