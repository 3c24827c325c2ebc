import type { RouteTable } from '@/toolkit/page_container';

/** The sale pages: the tables of the features, merged. */
export const saleRouters: RouteTable = {};
