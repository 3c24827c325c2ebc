/*
 * Builds the request objects for a page of applications and for a single one, leaving out list
 * filters that are not set.
 */
import type { DemandApplyOrderStatus } from './demand_apply_order_status';

interface DemandApplyOrderFilter {
  /**
   * Only null or undefined leaves it out; an empty text is still sent.
   */
  nameOrNo?: string | null;
  /** As "2026-05-01 00:00:00". */
  startTime?: string | undefined;
  endTime?: string | undefined;
  /**
   * `all` is 0, so it is left out and no status is sent.
   */
  status?: DemandApplyOrderStatus;
}

/** A page of the list. */
export const DemandApplyOrderSearchRequest = (page_no: number, filter: DemandApplyOrderFilter = {}) => ({
  show_item: false,
  page_no,
  page_size: 20,
  ...(filter.nameOrNo != null && { name_or_no: filter.nameOrNo }),
  ...(filter.startTime && { start_time: filter.startTime }),
  ...(filter.endTime && { end_time: filter.endTime }),
  ...(filter.status && { order_status: String(filter.status) }),
});

/** An application; with `show_item` also a page of its lines. */
export const DemandApplyOrderDetailRequest = (biz_bill_no: string, page_no = 1, show_item = true) => ({
  show_item,
  page_no,
  page_size: 50,
  biz_bill_no,
});
