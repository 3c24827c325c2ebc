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

/** Whether a row that the clerk has ticked or held meanwhile may stand on the page behind those that have come. */
export function lacksInUse<Row>(
  now: LoadedPages<unknown, Row>,
  pageNo: number,
  pages: readonly (readonly Row[])[],
  keyOf: (row: Row) => RowKey,
) {
  const inUse = now.items.filter((row) => now.isTicked(row) || keyOf(row) === now.held);
  const last = rowsWithout(inUse, pages.flat(), keyOf).pop();
  // On its old page, or on the next one if it has moved.
  return last !== undefined && pageNo + pages.length <= pageAt(now, now.items.indexOf(last)) + 1;
}

/**
 * The list with some pages as they are now, from `pageNo` on. A row that has moved to another page meanwhile stands where
 * it was read last. What stood behind them stays only where nothing has moved, and all of it is still current.
 */
export function renewPages<Row>(
  now: Pages<Row>,
  pageNo: number,
  pages: readonly (readonly Row[])[],
  keyOf: (row: Row) => RowKey,
  isCurrent?: (row: Row) => boolean,
) {
  const endsBefore = now.pageEnds.slice(0, pageNo - 1);
  const before = rowsWithout(now.items.slice(0, endsBefore[pageNo - 2] ?? 0), pages.flat(), keyOf);
  const value = [...before];
  const pageEnds = [...endsBefore];
  pages.forEach((page, index) => {
    value.push(...rowsWithout(page, pages.slice(index + 1).flat(), keyOf));
    // An empty page only says that the one before it is the last.
    if (index === 0 || page.length > 0) pageEnds.push(value.length);
  });
  const isComplete = pages[pages.length - 1]?.length === 0;
  const [same, behind] = [now.items.slice(0, value.length), now.items.slice(value.length)];
  const hasMoved = rowsWithout(same, value, keyOf).length > 0;
  if (!isComplete && !hasMoved && isCurrent && behind.every(isCurrent)) {
    value.push(...behind);
    pageEnds.push(...now.pageEnds.slice(pageEnds.length));
  }
  return { value, pageNo: pageEnds.length, pageEnds, repeated: [], isComplete };
}
