import {
  actionTypes,
  type EffectContext,
  effectTable,
  Lifecycle,
  payload,
  type RowKey,
} from '@/toolkit/page_store';
import { type Keyed, LoadedPages, NOTHING_TICKED } from './loaded';
import { LoadedField, type With } from './loaded_field';
import { wantsToLoad } from './loads';
import { lacksInUse, pageAt, renewPages, rowsWithout } from './renew_pages';

/** One page of a list, as a service gives it; whatever else is in it stays in the state's `reply`. */
interface PageReply<Row> {
  readonly items: readonly Row[] | null;
}

interface Options<State, Asked, Row, Reply> extends Keyed<Row> {
  /** Asks for one page; the first is 1. */
  ask: (context: EffectContext<State>, asked: Asked, pageNo: number) => Promise<Reply & PageReply<Row>>;
}

/**
 * A list that comes page by page, as one field of a page's state:
 *
 *     export const orders = loadsPages('orders', {
 *       ask: (_, filters: OrderFilters, pageNo) => OrderService.search({ ...filters, pageNo }),
 *       keyOf: (order) => order.id,
 *     });
 *
 * The page takes it up as it does `loads`.
 */
export function loadsPages<Name extends string, Asked, Row, Reply, State = unknown>(
  name: Name,
  { ask, keyOf }: Options<State, Asked, Row, Reply>,
) {
  type Slice = LoadedPages<Asked | null, Row, Reply>;
  type Context = EffectContext<State & With<Name, Slice>>;
  const field = new LoadedField<Name, Slice>(name);
  const { load, reload, loadMore, renew, update, tick, tickAll, hold } = actionTypes(name, {
    /** For another list, such as with other filters: the old one goes at once. */
    load: payload<Asked>(),
    /**
     * From the first page on. The old rows stay until the new ones are there, also after a failure. `keepsPlace` is for
     * after a job: the list is read as far as it was, as the clerk goes on where he is.
     */
    reload: payload<{ keepsPlace: boolean } | undefined>(),
    loadMore: payload(),
    /**
     * Shows what has become of rows, by their keys, without going back to the top: asks again for the page of the first
     * one and for the next, to which it may have moved. What stands behind them stays, or is read
     * anew where it has changed or moved, too.
     */
    renew: payload<readonly RowKey[]>(),
    /** Puts in a row that the page itself has changed, or makes other changes to the rows. */
    update: payload<Row | ((rows: Row[]) => Row[])>(),
    /**
     * Ticks a row, or takes its tick away. Ticks are for one job: with `load` and `reload` they go at once. What is
     * ticked while the answer is on its way is for the next one, and stays.
     */
    tick: payload<Row>(),
    /** Ticks all rows that are there, or none. */
    tickAll: payload<boolean>(),
    /** Keeps a row in sight, also when the list comes late: the clerk types something there. */
    hold: payload<Row>(),
  });
  const { begin, firstPage, kept } = actionTypes(name, {
    /** Tells that the first page is asked for. */
    begin: payload(),
    /** Tells what the list begins with: null while that is on its way, no rows after a failure. */
    firstPage: payload<Row[] | null>(),
    /** Tells that the old rows stay after all: the new ones have failed. */
    kept: payload(),
  });

  /** Whether a row is this one, also after it has been read or changed anew. */
  const isSame = (row: Row, other: Row | null) =>
    row === other || (other !== null && !!keyOf(row) && keyOf(row) === keyOf(other));

  /**
   * Reads the list anew from a page on: so many pages, and further ones for what is in use there meanwhile. Told which
   * rows are still current, it also goes on until the list is as long as it was.
   */
  const read = (
    context: Context,
    changes: Partial<Slice>,
    pageNo: number,
    count: number,
    isCurrent: ((row: Row) => boolean) | null,
  ) => {
    const request = async (isLatest: () => boolean) => {
      const { asked } = field.of(context);
      // What stands above the list comes with its first page; later ones need not say it again.
      const reply = await ask(context, asked as Asked, pageNo);
      const pages = [reply.items ?? []];
      const isShort = () => {
        const now = field.of(context);
        if (!isCurrent || pageNo + pages.length > now.pageNo) return false;
        return renewPages(now, pageNo, pages, keyOf, isCurrent).value.length < now.items.length;
      };
      while (
        isLatest() &&
        pages[pages.length - 1]?.length &&
        (pages.length < count || isShort() || lacksInUse(field.of(context), pageNo, pages, keyOf))
      ) {
        const next = await ask(context, asked as Asked, pageNo + pages.length).catch((error) => {
          if (isShort()) throw error;
          // The list ends here for now, and asks for the next page at its end.
          return null;
        });
        if (!next) break;
        pages.push(next.items ?? []);
      }
      return { reply, pages };
    };
    const begun = { ...changes, held: null, askedPage: pageNo };
    return field.askAnew(context, begun, request, ({ reply, pages }, now) => ({
      reply,
      ...renewPages(now, pageNo, pages, keyOf, isCurrent),
    }));
  };

  const start = async (context: Context, changes: Partial<Slice>, keepsPlace = false) => {
    context.dispatch(begin());
    const isCurrent = keepsPlace ? () => false : null;
    const asking = read(context, { ...changes, ticked: NOTHING_TICKED }, 1, 1, isCurrent);
    if (!field.of(context).value) context.dispatch(firstPage(null));
    const isTaken = await asking.catch((error) => {
      context.dispatch(kept());
      throw error;
    });
    const { value, error } = field.of(context);
    if (isTaken || (error && !value)) context.dispatch(firstPage(value ?? []));
  };

  const addPage = async (context: Context) => {
    const { isLoading, value, pageNo, asked } = field.of(context);
    if (isLoading || !value) return;
    await field.ask(
      context,
      { askedPage: pageNo + 1 },
      () => ask(context, asked as Asked, pageNo + 1),
      (reply, now) => {
        const items = reply.items ?? [];
        // What has come on top of the list meanwhile has moved rows on to the next page, also one that the page has
        // taken out since it asked.
        const added = rowsWithout(items, [...value, ...now.items], keyOf);
        // An empty page, or a server that repeats its last one for ever.
        const isComplete = added.length === 0 && rowsWithout(items, now.repeated, keyOf).length === 0;
        const rows = [...now.items, ...added];
        return {
          reply,
          value: rows,
          repeated: added.length > 0 ? [] : [...now.repeated, ...items],
          // The last page is asked for again: there may be something on it later.
          pageNo: isComplete ? pageNo : pageNo + 1,
          pageEnds: isComplete ? now.pageEnds : [...now.pageEnds, rows.length],
          isComplete,
        };
      },
    );
  };

  const askAgain = async (context: Context, keys: readonly RowKey[]) => {
    const { items, isLoading, askedPage } = field.of(context);
    const place = items.findIndex((row) => keys.includes(keyOf(row)));
    const pageNo = pageAt(field.of(context), place);
    // An answer that is still on its way counts no more: what it would have shown is read with these, and all between.
    const first = isLoading ? Math.min(pageNo, askedPage) : pageNo;
    const isCurrent = (row: Row) => !isLoading && !keys.includes(keyOf(row));
    await read(context, {}, first, pageNo - first + 2, isCurrent);
  };

  return {
    load,
    reload,
    loadMore,
    renew,
    update,
    tick,
    tickAll,
    hold,
    begin,
    firstPage,
    kept,
    keyOf,
    isSame,
    initial: (...asked: Parameters<typeof load>) =>
      new LoadedPages<Asked, Row, Reply>(reload, loadMore, { keyOf }, true, asked[0] as Asked),
    idle: () => new LoadedPages<Asked | null, Row, Reply>(reload, loadMore, { keyOf }, false, null),
    reducers: field.reducers,
    effects: effectTable<State & With<Name, Slice>>()
      .on(Lifecycle.initState, ({ dispatch, state }) => wantsToLoad(state[name]) && dispatch(reload()))
      .on(load, (context, asked) => start(context, { asked, value: null }))
      .on(reload, (context, how) => start(context, {}, how?.keepsPlace))
      .on(loadMore, addPage)
      .on(renew, askAgain)
      .on(update, (context, change) => {
        const { value, edits } = field.of(context);
        if (!value) return;
        const rows =
          typeof change === 'function'
            ? (change as (rows: Row[]) => Row[])(value)
            : value.map((row) => (isSame(row, change) ? change : row));
        field.set(context, { value: rows, edits: edits + 1 });
      })
      .on(tick, (context, row) => {
        const ticked = new Set(field.of(context).ticked);
        if (!ticked.delete(keyOf(row))) ticked.add(keyOf(row));
        field.set(context, { ticked });
      })
      .on(tickAll, (context, isOn) =>
        field.set(context, { ticked: isOn ? new Set(field.of(context).items.map(keyOf)) : NOTHING_TICKED }),
      )
      .on(hold, (context, row) => field.set(context, { held: keyOf(row) })),
  };
}
