import { type ActionType, type EffectContext, effectTable } from '@/toolkit/page_store';
import { Loaded } from './loaded';
import type { With } from './loaded_field';
import { loadsWhenAsked } from './loads';

interface Options<State, Row, Value> {
  /** Asks for what belongs to the row. Without it the value is the row itself, for a page of its own beside the list. */
  ask?: (context: EffectContext<State>, row: Row) => Promise<Value>;
  /** Which row opens after each first page. Default: the one that was tapped while it was on its way, or the first. */
  choose?: (context: EffectContext<State>, rows: Row[]) => Row | null | undefined;
}

interface List<Row> {
  begin: ActionType<boolean>;
  firstPage: ActionType<Row[] | null>;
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
  list: List<Row>,
  { ask, choose }: Options<State, Row, Value> = {},
) {
  type Slice = Loaded<Row | null, Value>;
  const read = ask ?? (async (_: unknown, row: Row) => row as unknown as Value);
  const { field, effects, ...loader } = loadsWhenAsked<Name, Row, Value, State>(name, read);
  /** What `run` was on each page when its list began to load anew. With a tap on a row it becomes another. */
  const before = new WeakMap<object, number>();
  const isTapped = (context: EffectContext<With<Name, Slice>>) => {
    const { run, asked } = field.of(context);
    return !choose && asked !== null && before.get(context) !== run;
  };
  return {
    ...loader,
    /** Waits for the list. */
    initial: () => new Loaded<Row | null, Value>(loader.reload, true, null),
    effects: effectTable<State & With<Name, Slice>>(effects)
      .on(list.begin, (context, isAwaited) => {
        // What was tapped before a reload that has failed counts no more.
        if (!isAwaited || !before.has(context)) before.set(context, field.of(context).run);
        // It stays open, and may be what has changed.
        else if (ask && isTapped(context)) return context.dispatch(loader.reload());
      })
      .on(list.firstPage, (context, rows) => {
        // The clerk's next tap may approve it: nothing else must take its place, whether the list still has it or not.
        const staysOpen = rows && isTapped(context);
        if (rows) before.delete(context);
        if (staysOpen) return;
        const row = rows && (choose ? choose(context, rows) : rows[0]);
        if (row) return context.dispatch({ type: loader.load, payload: row });
        field.set(context, {
          run: field.of(context).run + 1,
          asked: null,
          value: null,
          error: null,
          isLoading: !rows,
        });
      }),
  };
}
