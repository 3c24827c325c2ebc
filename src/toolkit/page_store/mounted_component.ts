import { findDOMNode } from 'preact/compat';
import type { Anchor } from '@/toolkit/page_container';
import { afterFrame } from '../after_frame';
import type { ViewBoundary } from '../view_boundary';
import type { Action } from './action';
import type { AnyComponent, Slot } from './component';
import { enterPage } from './lifecycle';
import type { PageStore } from './page_store';
import type { ItemSource, RowKey } from './rows';
import type { EffectContext } from './tables';

/** A component that stands on an open page: what its effects work with, and what its view redraws on. */
export class MountedComponent implements EffectContext<unknown> {
  readonly depth: number;
  mounted = false;
  private readonly _children = new Set<MountedComponent>();
  private readonly _rows = new Set<MountedComponent>();
  /** What the view shows: the slice as it was read after the latest dispatch. */
  shown: unknown;
  private _readAt: number;
  private _redraw?: () => void;
  private _awaitsDrawing = false;
  private _view: ViewBoundary | null = null;
  private _lastElement: Element | null = null;
  private _lastState: unknown;

  constructor(
    readonly store: PageStore,
    readonly component: AnyComponent,
    private readonly _parent: MountedComponent | null = null,
    private readonly _slice: (parentState: unknown) => unknown = (state) => state,
    private readonly _siblings = _parent ? _parent._children : store.roots,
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
    const read = (state: unknown) => {
      const source = state as ItemSource;
      const now = this.store.finderOf(source).find(key, lastPosition);
      if (now < 0) return undefined;
      lastPosition = now;
      return source.getItemData(now);
    };
    return new MountedComponent(this.store, component, this, read, this._rows);
  }

  /** A row that has left the list, or a slot that has emptied, keeps its last state for effects still at work. */
  get state(): unknown {
    return this._keep(this._read(this._parent ? this._parent.state : this.store.state));
  }

  readonly dispatch = (action: Action): unknown => this.store.dispatch(this, action);

  readonly broadcast = (action: Action) => this.store.broadcast(this, action);

  get anchor(): Anchor {
    return (this._view && elementOf(this._view)) ?? this._parent?.anchor ?? this._lastElement;
  }

  readonly afterFrame = () => new Promise<void>(afterFrame);

  get isPage() {
    return !this._parent;
  }

  /** Whether it has effects to start and end, or a page to close. Most rows have neither. */
  get entersPage() {
    return this.isPage || this.component.definition.effects !== undefined;
  }

  /** For as long as the view stands. Its element is kept longer, for effects that outlive the page. */
  readonly holdView = (view: ViewBoundary | null) => {
    if (!view) return;
    this._view = view;
    const leave = enterPage(this);
    return () => {
      this._lastElement = elementOf(view);
      this._view = null;
      leave();
    };
  };

  /** Redraws with the page's dispatches from now on, also while its slot is empty. */
  watch(redraw: () => void) {
    this._siblings.add(this);
    this._redraw = redraw;
    if (this._readAt !== this.store.changes) this.readAgain();
    return () => {
      this._siblings.delete(this);
      this._redraw = undefined;
    };
  }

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
    if (this._redraw && this._hasChanged(before, this.shown)) {
      this._awaitsDrawing = true;
      this._redraw();
    }
    for (const child of this._children) child.readAgain();
    // Rows wait for the drawing of their list: those that it takes away need not look for themselves any more.
    if (!this._awaitsDrawing) for (const row of this._rows) row.readAgain();
  }

  /** After each drawing but the first. */
  readRows() {
    this._awaitsDrawing = false;
    this.store.readTogether(() => {
      for (const row of this._rows) if (row._readAt !== this.store.changes) row.readAgain();
    });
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

function elementOf(view: ViewBoundary): Element | null {
  const node: Node | null = findDOMNode(view);
  return node instanceof Element ? node : (node?.parentElement ?? null);
}
