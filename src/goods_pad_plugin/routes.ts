import type { RouteTable } from '@/toolkit/page_container';

/** The goods pages: the tables of the features, merged. */
export const goodsRouters: RouteTable = {};
