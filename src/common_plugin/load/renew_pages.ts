import type { RowKey } from '@/toolkit/page_store';
import type { LoadedPages } from './loaded';

type Pages<Row> = Pick<LoadedPages<unknown, Row>, 'items' | 'pageEnds'>;

/** The page that a row has come with; the first one for a row that isn't in the list. */
export const pageAt = ({ pageEnds }: Pages<unknown>, place: number) =>
  pageEnds.filter((end) => end <= place).length + 1;

/** Those that the others don't have. */
export function rowsWithout<Row>(rows: readonly Row[], others: readonly Row[], keyOf: (row: Row) => RowKey) {
  const known = new Set(others.map(keyOf));
  return rows.filter((row) => !keyOf(row) || !known.has(keyOf(row)));
}

/**
 * The list with one page as it is now, and the next; null for one that didn't come. What stood behind them is left out:
 * it may have moved. A row that has moved to another page meanwhile stands where it was read last.
 */
export function renewPages<Row>(
  now: Pages<Row>,
  pageNo: number,
  [page, next]: [page: readonly Row[], next: readonly Row[] | null],
  keyOf: (row: Row) => RowKey,
) {
  const following = next ?? [];
  const renewed = rowsWithout(page, following, keyOf);
  const endsBefore = now.pageEnds.slice(0, pageNo - 1);
  const before = rowsWithout(
    now.items.slice(0, endsBefore[pageNo - 2] ?? 0),
    [...renewed, ...following],
    keyOf,
  );
  const value = [...before, ...renewed, ...following];
  const pageEnds = [...endsBefore, before.length + renewed.length];
  const hasNext = following.length > 0;
  return {
    value,
    pageNo: hasNext ? pageNo + 1 : pageNo,
    pageEnds: hasNext ? [...pageEnds, value.length] : pageEnds,
    repeated: [],
    isComplete: next !== null && !hasNext,
  };
}
