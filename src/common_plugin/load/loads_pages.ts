import {
  actionTypes,
  type EffectContext,
  effectTable,
  Lifecycle,
  payload,
  type RowKey,
} from '@/toolkit/page_store';
import { askForPages } from './ask_for_pages';
import { type Searchable, withoutEndedSearch } from './ended_search';
import { type Keyed, LoadedPages, NOTHING_TICKED } from './loaded';
import { LoadedField, type With } from './loaded_field';
import { wantsToLoad } from './loads';
import { lacksInUse, pageAt, renewPages, rowsWithout } from './renew_pages';

/** One page of a list, as a service gives it; whatever else is in it stays in the state's `reply`. */
interface PageReply<Row> {
  readonly items: readonly Row[] | null;
}

interface Options<State, Asked, Row, Reply, Searched> extends Keyed<Row> {
  /** Asks for one page; the first is 1. */
  ask: (context: EffectContext<State>, asked: Asked, pageNo: number) => Promise<Reply & PageReply<Row>>;
  /** The part of what is asked for that is searched for, as long as the page's field `search` says so. */
  searched?: Searched & keyof Asked;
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
export function loadsPages<
  Name extends string,
  Asked,
  Row,
  Reply,
  State = unknown,
  Searched extends string = never,
>(name: Name, { ask, keyOf, searched }: Options<State, Asked, Row, Reply, Searched>) {
  type Slice = LoadedPages<Asked | null, Row, Reply>;
  type PageState = State & With<Name, Slice> & ([Searched] extends [never] ? unknown : Searchable);
  type Context = EffectContext<PageState>;
  const field = new LoadedField<Name, Slice>(name);
  const { load, reload, reloadInPlace, loadMore, renew, update, tick, tickAll, hold } = actionTypes(name, {
    /** For another list, such as with other filters: the old one goes at once. */
    load: payload<Asked>(),
    /** From the first page on. The old rows stay until the new ones are there, also after a failure. */
    reload: payload(),
    /**
     * The same after a job: the list is read as far as it was, as the clerk goes on where he is. Where there is news, a
     * search has ended that no longer stands in its field: it would hide that.
     */
    reloadInPlace: payload<'news' | undefined>(),
    loadMore: payload(),
    /**
     * Shows what has become of rows, by their keys, without going back to the top: asks again for the page of the first
     * one and for the next, to which it may have moved. The pages behind stay as they are, unless a row has moved to or
     * from them: then they are read anew, too.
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

  const askedNow = (asked: Asked | null, { state }: Context) =>
    asked && searched ? withoutEndedSearch(asked, searched, state as unknown as Searchable) : asked;

  /**
   * Reads so many pages anew, and further ones for what is in use there meanwhile. `isCurrent` says which rows behind them
   * may stay as they are; without it they all go.
   */
  const read = (
    context: Context,
    asked: Asked | null,
    changes: Partial<Slice>,
    pageNo: number,
    count: number,
    isCurrent?: (row: Row) => boolean,
  ) => {
    const request = async (isLatest: () => boolean) => {
      const { pageNo: lastPage } = field.of(context);
      const askFor = (page: number) => ask(context, asked as Asked, page);
      const askForAll = (first: number, last: number) => askForPages(first, last, askFor, isLatest);
      const replies: (Reply & PageReply<Row>)[] = await askForAll(pageNo, pageNo + count - 1);
      const pagesOf = () => replies.map(({ items }) => items ?? []);
      const isShorter = (now: Slice) =>
        renewPages(now, pageNo, pagesOf(), keyOf, isCurrent).value.length < now.items.length;
      if (isCurrent && isLatest() && isShorter(field.of(context)))
        replies.push(...(await askForAll(pageNo + count, lastPage)));
      while (
        isLatest() &&
        replies[replies.length - 1]?.items?.length &&
        lacksInUse(field.of(context), pageNo, pagesOf(), keyOf)
      ) {
        // Without the next page the list ends here for now, and asks for it at its end.
        const next = await askFor(pageNo + replies.length).catch(() => null);
        if (!next) break;
        replies.push(next);
      }
      // What stands above the list comes with its first page; later ones need not say it again.
      return { reply: replies[0] ?? null, pages: pagesOf() };
    };
    const begun = { ...changes, held: null, askedPage: pageNo };
    return field.askAnew(context, begun, request, ({ reply, pages }, now) => ({
      // Not before: until then, and after a failure, there are the rows of what was asked for before.
      asked,
      reply,
      ...renewPages(now, pageNo, pages, keyOf, isCurrent),
    }));
  };

  const start = async (context: Context, asked: Asked | null, changes: Partial<Slice>, count = 1) => {
    context.dispatch(begin());
    const asking = read(context, asked, { ...changes, ticked: NOTHING_TICKED }, 1, count);
    if (!field.of(context).value) context.dispatch(firstPage(null));
    const isTaken = await asking.catch((error) => {
      context.dispatch(kept());
      throw error;
    });
    const { value, error } = field.of(context);
    if (isTaken || (error && !value)) context.dispatch(firstPage(value ?? []));
  };

  const addPage = async (context: Context) => {
    const { isLoading, value, asked } = field.of(context);
    if (isLoading || !value) return;
    // Where rows were taken out and the list was not read anew, those behind have moved up to a page that it has.
    const next = pageAt(field.of(context), value.length);
    await field.ask(
      context,
      { askedPage: next },
      () => ask(context, asked as Asked, next),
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
          pageNo: isComplete ? next - 1 : next,
          pageEnds: [...now.pageEnds.slice(0, next - 1), ...(isComplete ? [] : [rows.length])],
          isComplete,
        };
      },
    );
  };

  const askAgain = (context: Context, keys: readonly RowKey[]) => {
    const { asked, items, isLoading, askedPage, pageNo: lastPage } = field.of(context);
    const place = items.findIndex((row) => keys.includes(keyOf(row)));
    const pageNo = pageAt(field.of(context), place);
    if (!isLoading) return read(context, asked, {}, pageNo, 2, (row) => !keys.includes(keyOf(row)));
    // An answer that is still on its way counts no more: what it would have shown is read with these, and all behind.
    const first = Math.min(pageNo, askedPage);
    return read(context, asked, {}, first, Math.max(pageNo + 1, lastPage) - first + 1);
  };

  return {
    load,
    reload,
    reloadInPlace,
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
    effects: effectTable<PageState>()
      .on(Lifecycle.initState, ({ dispatch, state }) => wantsToLoad(state[name]) && dispatch(reload()))
      .on(load, (context, wanted) => {
        const asked = askedNow(wanted, context);
        return start(context, asked, { asked, value: null, pageNo: 0 });
      })
      .on(reload, (context) => start(context, askedNow(field.of(context).asked, context), {}))
      .on(reloadInPlace, (context, news) => {
        const { asked, pageNo } = field.of(context);
        return start(context, news ? askedNow(asked, context) : asked, {}, Math.max(1, pageNo));
      })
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
