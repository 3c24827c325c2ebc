import { rememberAsker } from '@/toolkit/page_container';
import { keepGoing } from '../keep_going';
import { KeyFinder } from '../key_finder';
import { type Action, Lifecycle } from './action';
import type { AnyComponent } from './component';
import { settleMounts } from './lifecycle';
import type { MountedComponent } from './mounted_component';
import { reduce } from './reduce';
import type { ItemSource, RowKey } from './rows';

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
    const own = effectsOf(from, action);
    if (own.length === 1) return run(own[0] as Run, from, action);
    if (own.length > 1) return this._run([from], action);
    if (action instanceof Lifecycle) return undefined;
    const running = this.broadcast(from, action);
    this._reduce(action);
    return running;
  }

  /** Offers an action to the effects of all components but the one that it comes from. */
  broadcast(from: MountedComponent, action: Action): Promise<void> | undefined {
    if (this._closed) return undefined;
    settleMounts();
    return this._run(
      [...this.components].filter((component) => component !== from),
      action,
    );
  }

  /** Each effect gets its turn, whatever becomes of the others. */
  private _run(components: MountedComponent[], action: Action): Promise<void> | undefined {
    const running: Promise<unknown>[] = [];
    for (const component of components) {
      for (const effect of effectsOf(component, action)) {
        keepGoing(() => {
          const answer = run(effect, component, action);
          if (answer instanceof Promise) running.push(answer);
        });
      }
    }
    return running.length > 0 ? allOf(running) : undefined;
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

const effectsOf = ({ component }: MountedComponent, { type }: Action) =>
  (component.definition.effects?.get(type) ?? []) as readonly Run[];

function run(effect: Run, component: MountedComponent, { payload }: Action) {
  const answer = effect(component, payload);
  return answer instanceof Promise ? rememberAsker(answer, () => component.anchor) : answer;
}

/** Waits for all of them, then fails as the first that failed; the other failures are reported. */
async function allOf(running: readonly Promise<unknown>[]) {
  const ends = await Promise.allSettled(running);
  const [first, ...others] = ends.filter((end) => end.status === 'rejected');
  for (const { reason } of others) void Promise.reject(reason);
  if (first) throw first.reason;
}
