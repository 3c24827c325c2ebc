import type { Anchor } from '@/toolkit/page_container';
import { type Action, type ActionType, type AnyActionType, Lifecycle } from './action';

/**
 * Hands an action to the page. The answer is what the dispatching component's own effect returns, else a promise for
 * the other components' effects that still run, or nothing when all is done. Await it, or hand it to the button.
 */
export type Dispatch = (action: Action) => unknown;

/** What an effect works with. It stays usable after `await`, also when its component is gone. */
export interface EffectContext<State> {
  /** The state as it stands now, not as it was when the effect began. */
  readonly state: State;
  readonly dispatch: Dispatch;
  /** Offers an action to the effects of the page's other components, and to no reducer. Answers as a dispatch does. */
  readonly broadcast: Dispatch;
  /** The view's element: where toasts, dialogs and pop-ups of this component belong. */
  readonly anchor: Anchor;
  /** Whether the component is still on its page. */
  readonly mounted: boolean;
  /** Resolves when the screen shows what has been dispatched so far. */
  readonly afterFrame: () => Promise<void>;
}

export type Reducer<State, Payload> = (state: State, payload: Payload) => State;
type StoredEffect<State, Payload> = (context: EffectContext<State>, payload: Payload) => unknown;
type StoredEffects<State> = readonly StoredEffect<State, never>[];
/** `isLatest` says, after an `await`, whether the component has not started this effect again since. */
export type Effect<State, Payload> = (
  context: EffectContext<State>,
  payload: Payload,
  isLatest: () => boolean,
) => unknown;

const lifecycle = new Set<AnyActionType>(Object.values(Lifecycle));

class ActionTable<Entry> {
  private readonly _entries = new Map<AnyActionType, Entry>();

  constructor(included: readonly ActionTable<unknown>[]) {
    for (const table of included) {
      for (const [type, entry] of table._entries) this.add(type, entry as Entry);
    }
  }

  get types(): Iterable<AnyActionType> {
    return this._entries.keys();
  }

  get(type: AnyActionType): Entry | undefined {
    return this._entries.get(type);
  }

  protected add(type: AnyActionType, entry: Entry): this {
    this._entries.set(type, entry);
    return this;
  }
}

/** What a component's actions change, by action type. */
class ReducerTable<State> extends ActionTable<Reducer<State, never>> {
  /** Only for the type check: a table fits its state and those derived from it, whose copies keep their class. */
  declare readonly reduces: (state: State) => void;

  /** Returns the state itself when nothing changes, else a copy: `copyWith(state, { selected })`. */
  on<Payload>(type: ActionType<Payload>, reducer: Reducer<State, Payload>): this {
    return this.add(type, reducer);
  }
}

/** What a component's actions do beyond its state: requests, toasts, further pages; by action type. */
export class EffectTable<State> extends ActionTable<StoredEffects<State>> {
  /** Only for the type check. */
  declare readonly serves: (state: State) => void;

  on<Payload>(type: ActionType<Payload>, effect: Effect<State, Payload>): this {
    const latest = new WeakMap<EffectContext<State>, object>();
    const stored = (context: EffectContext<State>, payload: Payload) => {
      const run = {};
      latest.set(context, run);
      return effect(context, payload, () => latest.get(context) === run);
    };
    return this.add(type, [stored]);
  }

  /** A shared table and the feature's own both start and end what is theirs. */
  protected override add(type: AnyActionType, effects: StoredEffects<State>): this {
    const others = lifecycle.has(type) ? (this.get(type) ?? []) : [];
    return super.add(type, [...new Set([...others, ...effects])]);
  }
}

export type Reduces<State> = ActionTable<unknown> & Pick<ReducerTable<State>, 'reduces'>;
export type Serves<State> = ActionTable<unknown> & Pick<EffectTable<State>, 'serves'>;

/**
 * An empty table, or one that starts with what the given tables hold; `on` replaces what they say. Only effects on
 * `Lifecycle` replace none: all of them run, in this order.
 */
export const reducerTable = <State>(...included: Reduces<State>[]) => new ReducerTable<State>(included);
export const effectTable = <State>(...included: Serves<State>[]) => new EffectTable<State>(included);
