import { keepGoing } from '../keep_going';
import { KeyFinder } from '../key_finder';
import { type Action, Lifecycle } from './action';
import type { AnyComponent, ItemSource, RowKey } from './component';
import { settleMounts } from './lifecycle';
import type { MountedComponent } from './mounted_component';
import { reduce } from './reduce';

/** The state of one open page, and the components that stand on it. */
export class PageStore {
  /** Whose effects hear the page's actions. Parents before their children. */
  readonly components = new Set<MountedComponent>();
  /** What redraws: the page's own component, which passes it on to those below. */
  readonly roots = new Set<MountedComponent>();
  /** How many actions the reducers have seen. */
  changes = 0;
  /** For the rows of each list, while all components read their slices and nothing changes. */
  private _finders: Map<ItemSource, KeyFinder<RowKey>> | null = null;
  private _closed = false;
  private _reducing = false;
  private _waiting: (() => void)[] = [];

  constructor(
    readonly page: AnyComponent,
    public state: unknown,
  ) {}

  /** From now on the page takes nothing more, and what still runs for it dispatches into the void. */
  close() {
    this._closed = true;
  }

  dispatch(from: MountedComponent, action: Action): unknown {
    if (this._closed) return undefined;
    if (this._reducing) {
      this._waiting.push(() => this.dispatch(from, action));
      return undefined;
    }
    settleMounts();
    const effect = effectOf(from, action);
    if (effect) return effect(from, action.payload);
    if (action instanceof Lifecycle) return undefined;
    this.broadcast(from, action);
    this._reduce(action);
    return undefined;
  }

  /** Offers an action to the effects of all components but the one that it comes from. */
  broadcast(from: MountedComponent, action: Action) {
    if (this._closed) return;
    settleMounts();
    for (const component of [...this.components]) {
      const effect = component !== from && effectOf(component, action);
      if (effect) keepGoing(() => effect(component, action.payload));
    }
  }

  private _reduce(action: Action) {
    this._reducing = true;
    try {
      this.state = reduce(this.page, this.state, action);
    } finally {
      this._reducing = false;
      this._redraw();
      const waiting = this._waiting;
      this._waiting = [];
      for (const dispatch of waiting) keepGoing(dispatch);
    }
  }

  /** What tells the rows of a list where they stand now. */
  finderOf(source: ItemSource): KeyFinder<RowKey> {
    const known = this._finders?.get(source);
    if (known) return known;
    const finder = new KeyFinder(source.itemCount, (index) => source.getItemKey(index));
    this._finders?.set(source, finder);
    return finder;
  }

  private _redraw() {
    this.changes++;
    this.readTogether(() => {
      for (const root of this.roots) root.readAgain();
    });
  }

  /** While components read their slices nothing changes: one look at a list does for all of its rows. */
  readTogether(read: () => void) {
    this._finders = new Map();
    try {
      read();
    } finally {
      this._finders = null;
    }
  }
}

type Run = (component: MountedComponent, payload: unknown) => unknown;

const effectOf = ({ component }: MountedComponent, { type }: Action) =>
  component.definition.effects?.get(type) as Run | undefined;
