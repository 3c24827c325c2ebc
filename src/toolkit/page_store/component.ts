import type { ReactNode } from 'preact/compat';
import type { PageArguments } from '@/toolkit/page_container';
import type { AnyActionType } from './action';
import type { ItemSource, Rows } from './rows';
import { type Dispatch, effectTable, type Reducer, type Reduces, reducerTable, type Serves } from './tables';

export interface ViewProps<State, SlotName extends string = never> {
  state: State;
  dispatch: Dispatch;
  /** Each slot ready to stand in the view; empty while the state has no slice for it. */
  slots: Readonly<Record<SlotName, ReactNode>>;
  rows: Rows;
}

/** How a component reaches its part of the state that it stands in. */
export interface Connector<State, Slice> {
  /** The slice itself, or a copy; nothing when there is none now. */
  get(state: State): Slice | null | undefined;
  /** Writes a changed slice into the state, which is already a copy. Left out by a slot that only reads. */
  set?(state: State, slice: Slice): void;
}

export interface Slot<State> {
  readonly connector: Connector<State, unknown>;
  readonly component: AnyComponent;
  /** Only for the type check: which states the slot fits. */
  readonly fits?: (state: State) => void;
}

/** What fills a field of the state, with all that this takes. */
interface Loader<State> {
  readonly reducers: Reduces<State>;
  readonly effects: Serves<State>;
}

interface ComponentDefinition<State, SlotName extends string = never> {
  view: (props: ViewProps<State, SlotName>) => ReactNode;
  /** The component's own tables come after theirs, and can replace what they do. */
  loads?: readonly Loader<State>[];
  reducers?: Reduces<State>;
  effects?: Serves<State>;
  slots?: { readonly [Name in SlotName]: Slot<State> };
  /** Which component shows which type of row. The state is then an `ItemSource`. */
  rows?: State extends ItemSource<infer Item> ? Readonly<Record<string, RowComponent<Item>>> : never;
  /** Decides alone whether the view redraws after a dispatch. Without it: when the state is another object. */
  shouldUpdate?: (before: State, now: State) => boolean;
}

/** What opened a page. */
export interface Opening {
  args: PageArguments;
  name: string;
  instanceId: string | null;
}

interface PageDefinition<State, SlotName extends string = never>
  extends ComponentDefinition<State, SlotName> {
  initState(opening: Opening): State;
}

interface RowComponent<Item> extends AnyComponent {
  readonly shows?: Item;
}

/** A component as the store sees it, whatever its state. */
export class AnyComponent {
  private static _lastId = 0;
  readonly id = ++AnyComponent._lastId;
  /** What its reducers and those below make of a type of actions. */
  readonly runs = new Map<AnyActionType, Reducer<unknown, unknown>>();
  private _handled?: Set<AnyActionType>;

  constructor(readonly definition: ComponentDefinition<unknown, string>) {}

  /** Whether a reducer of this component, its slots or its rows takes such actions. */
  handles(type: AnyActionType): boolean {
    if (!this._handled) {
      const parts = new Set<AnyComponent>([this]);
      for (const part of parts) for (const child of part._children()) parts.add(child);
      this._handled = new Set([...parts].flatMap((part) => [...(part.definition.reducers?.types ?? [])]));
    }
    return this._handled.has(type);
  }

  private _children(): AnyComponent[] {
    const { slots = {}, rows = {} } = this.definition;
    return [...Object.values(slots).map((slot) => slot.component), ...Object.values<AnyComponent>(rows)];
  }
}

export class Component<State> extends AnyComponent {
  declare readonly shows?: State;
  declare readonly takes?: (state: State) => void;
}

export type AnyPage = AnyComponent & { readonly definition: PageDefinition<unknown, string> };

export class Page<State> extends Component<State> {
  constructor(override readonly definition: PageDefinition<unknown, string>) {
    super(definition);
  }
}

/** A view that names slots needs them. */
type WithSlots<SlotName extends string> = [SlotName] extends [never] ? unknown : { slots: unknown };

/** A part of a page: a view on a slice of the page's state, with its own reducers, effects, slots and rows. */
export const component = <State, SlotName extends string = never>(
  definition: ComponentDefinition<State, SlotName> & WithSlots<SlotName>,
): Component<State> =>
  new Component(withLoads(definition as unknown as ComponentDefinition<unknown, string>));

/** A component that makes its own state. Its route is `pageOf(page)`; it can also stand in a slot of another page. */
export const page = <State, SlotName extends string = never>(
  definition: PageDefinition<State, SlotName> & WithSlots<SlotName>,
): Page<State> => new Page(withLoads(definition as unknown as PageDefinition<unknown, string>));

function withLoads<Definition extends ComponentDefinition<unknown, string>>(
  definition: Definition,
): Definition {
  const { loads } = definition;
  if (!loads) return definition;
  const { reducers = reducerTable(), effects = effectTable() } = definition;
  return {
    ...definition,
    loads: undefined,
    reducers: reducerTable(...loads.map((loader) => loader.reducers), reducers),
    effects: effectTable(...loads.map((loader) => loader.effects), effects),
  };
}

/**
 * Puts a component into a slot, on a field of the state or on what a connector reads:
 *
 *     slots: { list: slot('list', RecordList), total: slot(TotalConnector, TotalBar) }
 */
export function slot<Field extends string, Slice>(
  field: Field,
  component: Component<Slice>,
): Slot<{ [Name in Field]: Slice | null | undefined }>;
export function slot<State, Slice>(
  connector: Connector<State, Slice>,
  component: Component<Slice>,
): Slot<State>;
export function slot(from: string | Connector<unknown, unknown>, component: AnyComponent): Slot<never> {
  return { connector: typeof from === 'string' ? field(from) : from, component };
}

const field = (name: string): Connector<unknown, unknown> => ({
  get: (state) => (state as Record<string, unknown>)[name],
  set: (state, slice) => {
    (state as Record<string, unknown>)[name] = slice;
  },
});
