import { type Anchor, openPage } from '@/toolkit/page_container';

/** Opens the page on which a transfer is sent, or received. */
export const jumpOrderInOut = (anchor: Anchor, way: 'out' | 'in', bizBillNo: string) =>
  openPage(anchor, `//stock/allot_order_${way}`, { bizBillNo });
