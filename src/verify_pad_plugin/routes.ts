import type { RouteTable } from '@/toolkit/page_container';

/** The verification pages: the tables of the features, merged. */
export const verifyRouters: RouteTable = {};
