import type { RouteTable } from '@/toolkit/page_container';

/** The device-setting pages: the tables of the features, merged. */
export const settingRouters: RouteTable = {};
