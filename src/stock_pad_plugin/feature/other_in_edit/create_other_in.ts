/*
 * Starts a new other stock-in order by handing beginOrder its kind and the editor's route.
 */
import type { Anchor } from '@/toolkit/page_container';
import { beginOrder } from '../../common/widget/stock_receipt/create/begin_order';
import { OtherInConvert } from './other_in_convert';

export const createOtherIn = (anchor: Anchor) =>
  beginOrder(anchor, OtherInConvert, '//stock/other_in_order_edit');
