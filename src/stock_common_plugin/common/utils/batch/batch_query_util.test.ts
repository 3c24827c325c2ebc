/*
 * Checks where paged reading stops, against a fake query whose pages have given sizes.
 */
import { expect, it } from 'vitest';
import { PaginatorResponse } from '@/common_plugin/model/paginator';
import { BatchQueryUtil } from './batch_query_util';

// In the third case the short first page must not end it: 60 + 100 + 40 reaches the count of 200.
it.each([
  { why: 'without a paginator, up to a page that is not full', sizes: [100, 100, 50], paginator: undefined },
  { why: 'without a count in it, too', sizes: [100, 100, 0], paginator: { page: 1 } },
  { why: 'up to the count, where pages may be short', sizes: [60, 100, 40], paginator: { totalCount: 200 } },
  { why: 'up to an empty page, whatever the count is', sizes: [60, 0], paginator: { totalCount: 200 } },
])('reads all pages $why', async ({ sizes, paginator }) => {
  const asked: number[] = [];
  const page = async (pageNo: number) => {
    asked.push(pageNo);
    return PaginatorResponse.fromJson({ items: Array(sizes[pageNo - 1]).fill(pageNo), paginator }, Number);
  };
  const all = await BatchQueryUtil.batchQueryCounted(page, 100);
  // Shows a request too many: past the end of sizes, Array(undefined) still gives one item.
  expect(asked).toHaveLength(sizes.length);
  expect(all).toHaveLength(sizes.reduce((sum, size) => sum + size));
});
