import { type ActionType, type EffectContext, effectTable } from '@/toolkit/page_store';
import { Loaded } from './loaded';
import type { With } from './loaded_field';
import { loadsWhenAsked } from './loads';

interface Options<State, Row, Value> {
  /** Asks for what belongs to the row. Without it the value is the row itself, for a page of its own beside the list. */
  ask?: (context: EffectContext<State>, row: Row) => Promise<Value>;
  /**
   * Which row opens after each first page. With it, the old row stays open until the list is there. Without it, the old one
   * closes at once, and the row opens that was tapped meanwhile, or the first; if the list fails, the old one, read anew.
   */
  choose?: (context: EffectContext<State>, rows: Row[]) => Row | null | undefined;
}

interface List<Row> {
  begin: ActionType<undefined>;
  firstPage: ActionType<Row[] | null>;
  kept: ActionType<undefined>;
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
  /** What `run` is on each page whose order waits for the list. With a tap on a row it becomes another. */
  const waiting = new WeakMap<object, number>();
  const isTapped = (context: EffectContext<With<Name, Slice>>) => {
    const { run, asked } = field.of(context);
    return asked !== null && waiting.has(context) && waiting.get(context) !== run;
  };
  const close = (context: EffectContext<With<Name, Slice>>, changes: Partial<Slice>) =>
    field.set(context, { run: field.of(context).run + 1, value: null, error: null, ...changes });
  const show = (context: EffectContext<With<Name, Slice>>, row: Row | null | undefined) =>
    row
      ? context.dispatch({ type: loader.load, payload: row })
      : close(context, { asked: null, isLoading: false });
  return {
    ...loader,
    /** Waits for the list. */
    initial: () => new Loaded<Row | null, Value>(loader.reload, true, null),
    effects: effectTable<State & With<Name, Slice>>(effects)
      .on(list.begin, (context) => {
        if (choose) return;
        // Tapped while the list was late: it stays open, but may be what has changed.
        if (isTapped(context)) return ask && show(context, field.of(context).asked);
        // What was done to it could be done again, or with the next tap to the one that takes its place.
        close(context, { isLoading: true });
        waiting.set(context, field.of(context).run);
      })
      .on(list.kept, (context) => {
        const staysOpen = choose || isTapped(context);
        waiting.delete(context);
        if (!staysOpen) return show(context, field.of(context).asked);
      })
      .on(list.firstPage, (context, rows) => {
        if (!rows) return close(context, { asked: null, isLoading: true });
        // The clerk's next tap may approve it: nothing else must take its place, whether the list still has it or not.
        const staysOpen = isTapped(context);
        waiting.delete(context);
        if (!staysOpen) return show(context, choose ? choose(context, rows) : rows[0]);
      }),
  };
}
