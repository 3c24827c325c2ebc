import type { PaginatorResponse } from '@/common_plugin/model/paginator';
import { ListExt } from '@/common_plugin/utils/list_ext';

export const SupplyBatchUtil = {
  /** A list in parts of 50, as the server takes changed lines, or of another size. */
  spiltItems: <Item>(items: readonly Item[], size = 50) => ListExt.parts(items, size),
};

export const BatchQueryUtil = {
  /**
   * All pages of a list, one after another, up to the first that isn't full. `isLast` stops elsewhere: at an empty
   * page, or when there are as many as the server has counted.
   *
   *     const lines = await BatchQueryUtil.batchQueryList((page, size) => service.lines(no, page, size), 100);
   */
  async batchQueryList<Item>(
    query: (pageNo: number, pageSize: number) => Promise<Item[]>,
    pageSize: number,
    isLast: (page: Item[], all: Item[]) => boolean = (page) => page.length < pageSize,
  ): Promise<Item[]> {
    const all: Item[] = [];
    for (let pageNo = 1; ; pageNo++) {
      const page = await query(pageNo, pageSize);
      for (const item of page) all.push(item);
      if (isLast(page, all)) return all;
    }
  },
  /** The same for a list that the server counts; where it doesn't say how many there are, up to a page that isn't full. */
  batchQueryCounted<Item>(
    query: (pageNo: number, pageSize: number) => Promise<PaginatorResponse<Item>>,
    pageSize: number,
  ): Promise<Item[]> {
    let total = 0;
    const items = async (pageNo: number) => {
      const { items, paginator } = await query(pageNo, pageSize);
      total = paginator?.totalCount ?? 0;
      return items ?? [];
    };
    return BatchQueryUtil.batchQueryList(
      items,
      pageSize,
      (page, all) => !page.length || (total > 0 ? all.length >= total : page.length < pageSize),
    );
  },
};
