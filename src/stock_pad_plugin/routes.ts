import type { RouteTable } from '@/toolkit/page_container';

/** The stock pages: the tables of the features, merged. */
export const stockRouters: RouteTable = {};
