const LONGEST = 60_000;

/**
 * What is being handled: the same again is not handled a second time meanwhile, but after a minute, as the host may
 * never answer. A page keeps one in its state.
 */
export class InHand {
  private readonly _since = new Map<string, number>();

  has(key: string) {
    return Date.now() - (this._since.get(key) ?? 0) < LONGEST;
  }

  async once(key: string, handle: () => unknown): Promise<void> {
    if (this.has(key)) return;
    const now = Date.now();
    this._since.set(key, now);
    try {
      await handle();
    } finally {
      if (this._since.get(key) === now) this._since.delete(key);
    }
  }
}
