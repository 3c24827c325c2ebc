import type { RowKey } from '@/toolkit/page_store';
import type { LoadedPages } from './loaded';

type Pages<Row> = Pick<LoadedPages<unknown, Row>, 'items' | 'pageEnds'>;

/** The page that a row has come with; the first one for a row that isn't in the list. */
export const pageAt = ({ pageEnds }: Pages<unknown>, place: number) =>
  pageEnds.filter((end) => end <= place).length + 1;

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
  const without = (rows: readonly Row[], newer: readonly Row[]) => {
    const moved = new Set(newer.map(keyOf));
    return rows.filter((row) => !moved.has(keyOf(row)));
  };
  const following = next ?? [];
  const renewed = without(page, following);
  const endsBefore = now.pageEnds.slice(0, pageNo - 1);
  const before = without(now.items.slice(0, endsBefore[pageNo - 2] ?? 0), [...renewed, ...following]);
  const value = [...before, ...renewed, ...following];
  const pageEnds = [...endsBefore, before.length + renewed.length];
  const hasNext = following.length > 0;
  return {
    value,
    pageNo: hasNext ? pageNo + 1 : pageNo,
    pageEnds: hasNext ? [...pageEnds, value.length] : pageEnds,
    isComplete: next !== null && !hasNext,
  };
}
