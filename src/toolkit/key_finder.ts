/** How far a row moves when others come and go one by one. */
const NEARBY = 8;

/** Finds by key in a list that stands still meanwhile. */
export class KeyFinder<Key> {
  private _keys: Key[] | null = null;

  constructor(
    private readonly _count: number,
    private readonly _keyAt: (index: number) => Key,
  ) {}

  /** The position of what has this key, or -1. It is mostly where it was or close by. */
  find(key: Key, lastIndex = 0): number {
    const nearby = this.findNearby(key, lastIndex);
    if (nearby >= 0) return nearby;
    // When another list comes, all old rows have gone: they must not each look through thousands of new ones.
    this._keys ??= this._readKeys();
    return this._keys.indexOf(key);
  }

  /** The same when it need not be found any further away. */
  findNearby(key: Key, lastIndex: number): number {
    for (let away = 0; away <= NEARBY; away++) {
      if (this._isAt(lastIndex + away, key)) return lastIndex + away;
      if (this._isAt(lastIndex - away, key)) return lastIndex - away;
    }
    return -1;
  }

  private _isAt(index: number, key: Key) {
    return index >= 0 && index < this._count && this._keyAt(index) === key;
  }

  private _readKeys() {
    const keys: Key[] = [];
    for (let index = 0; index < this._count; index++) keys.push(this._keyAt(index));
    return keys;
  }
}
