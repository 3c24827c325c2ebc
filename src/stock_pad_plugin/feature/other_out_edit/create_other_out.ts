/*
 * Starts a new order from the anchor, with the route of its edit page.
 */
import type { Anchor } from '@/toolkit/page_container';
import { beginOrder } from '../../common/widget/stock_receipt/create/begin_order';
import { OtherOutConvert } from './other_out_convert';

export const createOtherOut = (anchor: Anchor) =>
  beginOrder(anchor, OtherOutConvert, '//stock/other_out_order_edit');
