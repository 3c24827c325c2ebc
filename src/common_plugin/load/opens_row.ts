import { type ActionType, type EffectContext, effectTable } from '@/toolkit/page_store';
import { Loaded } from './loaded';
import type { With } from './loaded_field';
import { loadsWhenAsked } from './loads';

interface Options<State, Row, Value> {
  /** Asks for what belongs to the row. Without it the value is the row itself, for a page of its own beside the list. */
  ask?: (context: EffectContext<State>, row: Row) => Promise<Value>;
  /** Which row opens after each first page. Default: the first one. */
  choose?: (context: EffectContext<State>, rows: Row[]) => Row | null | undefined;
}

/**
 * The one row of a list that is open beside it, as one more field of the page's state:
 *
 *     export const order = opensRow('order', orders, { ask: (_, row) => OrderService.query(row.id) });
 *
 * A tap on a row is `dispatch(order.load(row))`; the marked row is the one for which
 * `orders.isSame(row, state.order.asked)`. The page takes it up as it does `loads`.
 */
export function opensRow<Name extends string, Row, Value = Row, State = unknown>(
  name: Name,
  list: { firstPage: ActionType<Row[] | null> },
  { ask, choose = (_, rows) => rows[0] }: Options<State, Row, Value> = {},
) {
  type Slice = Loaded<Row | null, Value>;
  const read = ask ?? (async (_: unknown, row: Row) => row as unknown as Value);
  const { field, effects, ...loader } = loadsWhenAsked<Name, Row, Value, State>(name, read);
  return {
    ...loader,
    /** Waits for the list. */
    initial: () => new Loaded<Row | null, Value>(loader.reload, true, null),
    effects: effectTable<State & With<Name, Slice>>(effects).on(list.firstPage, (context, rows) => {
      const row = rows && choose(context, rows);
      if (row) return context.dispatch({ type: loader.load, payload: row });
      const run = field.of(context).run + 1;
      field.set(context, { run, asked: null, value: null, error: null, isLoading: !rows });
    }),
  };
}
