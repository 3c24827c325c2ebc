import { departures } from '@/toolkit/page_store';
import type { ListenerOwner } from './on_scan_listener';

/** The pages that listen to a device, each for as long as it stands. */
export class PageListeners<Listener extends { readonly owner: ListenerOwner }> {
  private _all: readonly Listener[] = [];

  constructor() {
    departures.add(() => this.present);
  }

  /** Without those that have closed, which are let go. Whoever goes through it sees no later change. */
  get present(): readonly Listener[] {
    this._all = this._all.filter(({ owner }) => owner.mounted);
    return this._all;
  }

  get count() {
    return this._all.length;
  }

  /** An owner that registers again takes the place of its earlier registration: it must not hear all twice. */
  add(listener: Listener) {
    this._all = [...this._all.filter(({ owner }) => owner !== listener.owner), listener];
  }

  remove(listener: Listener) {
    this._all = this._all.filter((other) => other !== listener);
  }
}
