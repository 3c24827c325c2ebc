import type { RouteTable } from '@/toolkit/page_container';

/** The order pages: the tables of the features, merged. */
export const tradeRouters: RouteTable = {};
