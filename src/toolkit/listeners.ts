import { keepGoing } from './keep_going';

/** Who hears of something, such as a change: `readonly subscribe = this._listeners.add`. */
export class Listeners<Heard extends readonly unknown[] = []> {
  private readonly _all = new Set<(...heard: Heard) => void>();

  /** Tells the listener each time, until the returned function is called. */
  readonly add = (listener: (...heard: Heard) => void) => {
    this._all.add(listener);
    return () => void this._all.delete(listener);
  };

  /** One that leaves while others are told hears no more; one that comes meanwhile hears of the next time. */
  tell(...heard: Heard) {
    for (const listener of [...this._all]) if (this._all.has(listener)) keepGoing(() => listener(...heard));
  }
}
