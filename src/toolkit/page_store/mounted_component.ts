import type { FragmentInstance } from 'react';
import type {} from 'react-dom';
import type { Anchor } from '@/toolkit/page_container';
import { afterFrame } from '../after_frame';
import { findByKey } from '../find_by_key';
import type { Action } from './action';
import type { AnyComponent, ItemSource, RowKey, Slot } from './component';
import type { PageStore } from './page_store';
import type { EffectContext } from './tables';

/** A component that stands on an open page: what its effects work with, and what its view redraws on. */
export class MountedComponent implements EffectContext<unknown> {
  readonly depth: number;
  mounted = false;
  private readonly _children = new Set<MountedComponent>();
  /** What the view shows: the slice as it was read after the latest dispatch. */
  shown: unknown;
  /** Counts the redraws. The state itself says nothing to React: it may have changed in place. */
  private _redraws = 0;
  private _readAt: number;
  private _redraw?: () => void;
  private _fragment: FragmentInstance | null = null;
  private _firstElement: Element | null = null;
  private _lastState: unknown;

  constructor(
    readonly store: PageStore,
    readonly component: AnyComponent,
    private readonly _parent: MountedComponent | null = null,
    private readonly _slice: (parentState: unknown) => unknown = (state) => state,
  ) {
    this.depth = _parent ? _parent.depth + 1 : 0;
    this.shown = this._read(_parent ? _parent.shown : store.state);
    this._keep(this.shown);
    this._readAt = store.changes;
  }

  /** What stands in one of its slots. */
  inSlot(slot: Slot<unknown>) {
    return new MountedComponent(this.store, slot.component, this, (state) => slot.connector.get(state));
  }

  /** One of its rows. It finds itself by its key, so it stays itself when others come and go. */
  asRow(component: AnyComponent, key: RowKey, position: number) {
    let lastPosition = position;
    return new MountedComponent(this.store, component, this, (state) => {
      const source = state as ItemSource;
      const now = findByKey(source.itemCount, (index) => source.getItemKey(index), key, lastPosition);
      if (now < 0) return undefined;
      lastPosition = now;
      return source.getItemData(now);
    });
  }

  /** A row that has left the list, or a slot that has emptied, keeps its last state for effects still at work. */
  get state(): unknown {
    return this._keep(this._read(this._parent ? this._parent.state : this.store.state));
  }

  readonly dispatch = (action: Action): unknown => this.store.dispatch(this, action);

  readonly broadcast = (action: Action) => this.store.broadcast(this, action);

  get anchor(): Anchor {
    return firstElement(this._fragment) ?? this._parent?.anchor ?? this._firstElement;
  }

  readonly afterFrame = () => new Promise<void>(afterFrame);

  readonly holdView = (fragment: FragmentInstance | null) => {
    this._fragment = fragment;
    // Kept for effects that outlive the page: without an anchor, their dialogs would open above other pages.
    this._firstElement ??= firstElement(fragment);
  };

  /** Redraws with the page's dispatches from now on, also while its slot is empty. */
  readonly watch = () => {
    const siblings = this._parent ? this._parent._children : this.store.roots;
    siblings.add(this);
    return () => void siblings.delete(this);
  };

  readonly subscribe = (redraw: () => void) => {
    this._redraw = redraw;
    if (this._readAt !== this.store.changes) this.readAgain();
    return () => {
      this._redraw = undefined;
    };
  };

  readonly redraws = () => this._redraws;

  enter() {
    this.mounted = true;
    this.store.components.add(this);
  }

  leave() {
    this.mounted = false;
    this.store.components.delete(this);
    if (!this._parent) this.store.close();
  }

  /** After each dispatch: reads the slice once, redraws when it has changed, and goes on with what stands below. */
  readAgain() {
    const before = this.shown;
    this.shown = this._read(this._parent ? this._parent.shown : this.store.state);
    this._keep(this.shown);
    this._readAt = this.store.changes;
    if (this._hasChanged(before, this.shown)) {
      this._redraws++;
      this._redraw?.();
    }
    for (const child of this._children) child.readAgain();
  }

  private _hasChanged(before: unknown, now: unknown) {
    const { shouldUpdate } = this.component.definition;
    if (shouldUpdate && isThere(before) && isThere(now)) return shouldUpdate(before, now);
    return before !== now;
  }

  private _read(parentState: unknown): unknown {
    return isThere(parentState) ? this._slice(parentState) : undefined;
  }

  private _keep(state: unknown) {
    if (isThere(state)) this._lastState = state;
    return this._lastState;
  }
}

export const isThere = (state: unknown) => state !== null && state !== undefined;

/** React offers no element of a fragment, but hands them to an observer. */
function firstElement(fragment: FragmentInstance | null): Element | null {
  let found: Element | null = null;
  const observer = {
    observe: (element: Element) => {
      found ??= element;
    },
    unobserve: () => {},
  } as unknown as ResizeObserver;
  fragment?.observeUsing(observer);
  fragment?.unobserveUsing(observer);
  return found;
}
