import type { Id } from '@/toolkit/model';

/** Remembers one value, for the shop that it belongs to: another shop never sees it. */
export class ShopLevelCache<T> {
  private _shopId: Id | null = null;
  private _value: T | null = null;

  get(shopId: Id | null): T | null {
    return this._shopId === shopId ? this._value : null;
  }

  set(shopId: Id | null, value: T) {
    this._shopId = shopId;
    this._value = value;
  }
}
