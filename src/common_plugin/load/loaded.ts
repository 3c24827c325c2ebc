import type { ServiceError } from '@/qel_net_plugin';
import type { Action, RowKey } from '@/toolkit/page_store';

/** A field of a page's state that `loads`, `loadsPages` or `opensRow` fills, and `LoadedView` shows. */
export class Loaded<Asked = unknown, Value = unknown> {
  value: Value | null = null;
  /** Why the latest answer has not come. */
  error: ServiceError | null = null;
  /** Counts what has been asked for, reloading included: a key for a view that then starts afresh. */
  run = 0;
  /** How often the page itself has changed the value. */
  edits = 0;

  constructor(
    /** Asks for the same again, as after a failure. */
    readonly reload: () => Action,
    /** Whether an answer is on its way. */
    public isLoading: boolean,
    /** What the value belongs to, or will when it is there. */
    public asked: Asked,
  ) {}
}

export interface Keyed<Row> {
  /** What tells a row from all others: "" or 0 for one without an id, which is none of them. */
  keyOf(row: Row): RowKey;
}

export const NOTHING_TICKED: ReadonlySet<RowKey> = new Set();

/** The rows of a list that comes page by page: `value` has all of them so far. */
export class LoadedPages<Asked = unknown, Row = unknown, Reply = unknown> extends Loaded<Asked, Row[]> {
  /** What the server has answered last, whole; also while it is asked for another list. */
  reply: Reply | null = null;
  /** The last page that had rows. */
  pageNo = 0;
  /** The page that was asked for last. Until it is there, the rows from there on may be old. */
  askedPage = 1;
  /** How many rows there were with each page and all before it. */
  pageEnds: readonly number[] = [];
  /** What has come again since the last new row: it had moved on to the next page. */
  repeated: readonly Row[] = [];
  /** The latest page was empty, or has only come again. */
  isComplete = false;
  /** The keys of the rows that the clerk has ticked since the list was last asked for. */
  ticked: ReadonlySet<RowKey> = NOTHING_TICKED;
  /** The key of the row in which he has begun to type since. */
  held: RowKey | null = null;

  constructor(
    reload: () => Action,
    readonly loadMore: () => Action,
    private readonly _rows: Keyed<Row>,
    isLoading: boolean,
    asked: Asked,
  ) {
    super(reload, isLoading, asked);
  }

  get items(): readonly Row[] {
    return this.value ?? [];
  }

  get tickedItems(): readonly Row[] {
    return this.items.filter((row) => this.isTicked(row));
  }

  isTicked(row: Row): boolean {
    return this.ticked.has(this._rows.keyOf(row));
  }
}
