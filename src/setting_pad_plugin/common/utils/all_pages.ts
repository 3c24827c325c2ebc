import type { GoodsGroupResponsePaginatedModel } from '../model/goods_group_models';

interface Page<Item> {
  paginator: GoodsGroupResponsePaginatedModel;
  items: Item[];
}

/** All pages of a list, one after another; the first that isn't full is the last. */
export async function allPages<Item>(ask: (page: number) => Promise<Page<Item>>): Promise<Item[][]> {
  const pages: Item[][] = [];
  for (;;) {
    const { paginator, items } = await ask(pages.length + 1);
    pages.push(items);
    if (items.length < Math.max(paginator.pageSize, 1)) return pages;
  }
}
