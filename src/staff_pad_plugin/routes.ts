import type { RouteTable } from '@/toolkit/page_container';

/** The staff pages: the tables of the features, merged. */
export const staffRouters: RouteTable = {};
