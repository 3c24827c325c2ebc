/** What is being handled: the same again is not handled a second time meanwhile. A page keeps one in its state. */
export class InHand {
  private readonly _keys = new Set<string>();

  async once(key: string, handle: () => unknown): Promise<void> {
    if (this._keys.has(key)) return;
    this._keys.add(key);
    try {
      await handle();
    } finally {
      this._keys.delete(key);
    }
  }
}
