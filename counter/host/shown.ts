import { useStore } from '@/toolkit/use_store';

/** A value of the counter that its page shows: setting it draws again whoever uses it. */
export class Shown<T> {
  private readonly _listeners = new Set<() => void>();

  constructor(private _value: T) {}

  get value(): T {
    return this._value;
  }

  set value(next: T) {
    this._value = next;
    for (const listener of this._listeners) listener();
  }

  readonly subscribe = (listener: () => void) => {
    this._listeners.add(listener);
    return () => void this._listeners.delete(listener);
  };
}

export const useShown = <T>(from: Shown<T>): T => useStore(from.subscribe, () => from.value);
