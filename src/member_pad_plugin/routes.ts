import type { RouteTable } from '@/toolkit/page_container';

/** The member pages: the tables of the features, merged. */
export const memberRouters: RouteTable = {};
