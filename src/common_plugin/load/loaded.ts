import type { ServiceError } from '@/qel_net_plugin';
import type { Action } from '@/toolkit/page_store';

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

/** The rows of a list that comes page by page: `value` has all of them so far. */
export class LoadedPages<Asked = unknown, Row = unknown, Reply = unknown> extends Loaded<Asked, Row[]> {
  /** What the server has answered last, whole; also while it is asked for another list. */
  reply: Reply | null = null;
  /** The last page that had rows. */
  pageNo = 0;
  /** How many rows there were with each page and all before it. */
  pageEnds: readonly number[] = [];
  /** What has come again since the last new row: it had moved on to the next page. */
  repeated: readonly Row[] = [];
  /** The latest page was empty, or has only come again. */
  isComplete = false;

  constructor(
    reload: () => Action,
    readonly loadMore: () => Action,
    isLoading: boolean,
    asked: Asked,
  ) {
    super(reload, isLoading, asked);
  }

  get items(): readonly Row[] {
    return this.value ?? [];
  }
}
