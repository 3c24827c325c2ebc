import type { RouteTable } from '@/toolkit/page_container';

/** The prepaid-card pages: the tables of the features, merged. */
export const prepayRouters: RouteTable = {};
