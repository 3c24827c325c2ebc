import type { Action, AnyActionType } from './action';
import type { AnyComponent, Slot } from './component';
import { copyOf } from './copy';
import type { ItemSource } from './rows';
import type { Reducer } from './tables';

type Run = Reducer<unknown, unknown>;

/**
 * Runs an action through the reducers of a component: its own, those of its slots, those of its rows. Whatever
 * changes below, the state is copied once at most, and not at all when its own reducer has already made a new one.
 */
export function reduce(component: AnyComponent, state: unknown, action: Action): unknown {
  return component.handles(action.type) ? runOf(component, action.type)(state, action.payload) : state;
}

/** Made once for a component and a type: a list of thousands of rows must not look up the same things for each. */
function runOf(component: AnyComponent, type: AnyActionType): Run {
  const known = component.runs.get(type);
  if (known) return known;
  const { reducers, slots = {}, rows = {} } = component.definition;
  const own = reducers?.get(type) as Run | undefined;
  const taking = {
    slots: Object.values(slots).filter((slot) => slot.component.handles(type)),
    rows: Object.entries<AnyComponent>(rows).filter(([, row]) => row.handles(type)),
  };
  const isAlone = own && taking.slots.length === 0 && taking.rows.length === 0;
  const run: Run = isAlone
    ? own
    : (state, payload) => {
        const copy = new LazyCopy(state, own ? own(state, payload) : state);
        for (const slot of taking.slots) reduceSlot(slot, copy, type, payload);
        if (taking.rows.length > 0) {
          reduceRows(new Map(taking.rows.map(([name, row]) => [name, runOf(row, type)])), copy, payload);
        }
        return copy.now;
      };
  component.runs.set(type, run);
  return run;
}

class LazyCopy {
  constructor(
    private readonly _before: unknown,
    public now: unknown,
  ) {}

  write(): unknown {
    if (this.now === this._before) this.now = copyOf(this._before);
    return this.now;
  }
}

function reduceSlot(
  { connector, component }: Slot<unknown>,
  state: LazyCopy,
  type: AnyActionType,
  payload: unknown,
) {
  const slice = connector.get(state.now);
  if (slice === null || slice === undefined) return;
  const changed = runOf(component, type)(slice, payload);
  if (changed === slice) return;
  const parent = state.write();
  connector.set?.(parent, changed);
}

function reduceRows(runs: Map<string, Run>, state: LazyCopy, payload: unknown) {
  let source = state.now as ItemSource;
  const count = source.itemCount;
  for (let index = 0; index < count; index++) {
    const run = runs.get(source.getItemType(index));
    if (!run) continue;
    const item = source.getItemData(index);
    const changed = run(item, payload);
    if (changed === item) continue;
    source = state.write() as ItemSource;
    source.updateItemData(index, changed);
  }
}
