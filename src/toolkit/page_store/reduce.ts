import type { Action } from './action';
import type { AnyComponent, ItemSource } from './component';
import { copyOf } from './copy';

/**
 * Runs an action through the reducers of a component: its own, those of its slots, those of its rows. Whatever
 * changes below, the state is copied once at most, and not at all when its own reducer has already made a new one.
 */
export function reduce(component: AnyComponent, state: unknown, action: Action): unknown {
  if (!component.handles(action.type)) return state;
  const { reducers, slots = {}, rows = {} } = component.definition;
  const own = reducers?.get(action.type);
  let next = own ? own(state, action.payload as never) : state;
  const copy = () => {
    if (next === state) next = copyOf(state);
    return next;
  };

  for (const slot of Object.values(slots)) {
    if (!slot.component.handles(action.type)) continue;
    const slice = slot.connector.get(next);
    if (slice === null || slice === undefined) continue;
    const changed = reduce(slot.component, slice, action);
    if (changed === slice) continue;
    const parent = copy();
    slot.connector.set?.(parent, changed);
  }

  const takers = Object.entries<AnyComponent>(rows).filter(([, row]) => row.handles(action.type));
  if (takers.length === 0) return next;
  const byType = new Map(takers);
  for (let index = 0; index < (next as ItemSource).itemCount; index++) {
    const row = byType.get((next as ItemSource).getItemType(index));
    if (!row) continue;
    const item = (next as ItemSource).getItemData(index);
    const changed = reduce(row, item, action);
    if (changed !== item) (copy() as ItemSource).updateItemData(index, changed);
  }
  return next;
}
