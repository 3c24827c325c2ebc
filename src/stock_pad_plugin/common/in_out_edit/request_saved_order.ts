/*
 * Loads saved orders and gathers, for each direction, the calls needed for that. `savedInOrder`
 * and `savedOutOrder` have the same shape, so the functions below work for both and differ only by
 * the object they are given. `requestSavedOrder` fetches the whole order for the editor, while
 * `querySavedTotals` reads only the header for its totals.
 */
import type { StockInOutOrderDetailModel } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_detail_model';
import {
  type StockInOutOrderGoods,
  thousandthsOf,
} from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import type { StockInOutOrderDetailRequest } from '@/stock_common_plugin/feature/inout_order/model/inout_order_request';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import { OtherInBatchDiffManager } from '@/stock_common_plugin/feature/other_in/definition/other_in_batch_diff_manager';
import { OtherOutBatchDiffManager } from '@/stock_common_plugin/feature/other_out/definition/other_out_batch_diff_manager';
import type { Id } from '@/toolkit/model';
import type { SavedTotals } from '../widget/stock_receipt/edit_main';
import { type InOutOrder, withLotsAndSerialNos } from './in_out_order';

/** How orders of one direction are asked for, and what an update of them sends. */
export interface SavedInOutOrder<Line> {
  /**
   * Handed on to the lookup of lots and serial numbers, which needs the direction besides the
   * order and the warehouse.
   */
  isStockIn: boolean;
  queryDetail(request: StockInOutOrderDetailRequest): Promise<StockInOutOrderDetailModel>;
  queryLines(bizBillNo: string, warehouseId: Id): Promise<Line[]>;
  diffOrderItemsForSubmit(current: readonly Line[], saved: readonly Line[]): Record<string, unknown>[];
}

/**
 * Taken off the service, these are later called without it as `this`, so they must not depend on
 * it.
 */
const { queryInOrderDetail, queryOutOrderDetail } = StockInOutOrderService;
const { queryAllInOrderGoodsList, queryAllOutOrderGoodsList } = StockInOutOrderService;

/**
 * `diffOrderItemsForSubmit` has to come from the spread manager, as no other property here gives
 * it. The spread stands last, so a member of the manager named like one above would replace it.
 */
export const savedInOrder = {
  isStockIn: true,
  queryDetail: queryInOrderDetail,
  queryLines: queryAllInOrderGoodsList,
  ...OtherInBatchDiffManager,
};

export const savedOutOrder = {
  isStockIn: false,
  queryDetail: queryOutOrderDetail,
  queryLines: queryAllOutOrderGoodsList,
  ...OtherOutBatchDiffManager,
};

/** Asks for a saved order, with the lots and serial numbers of its lines. A new one has nothing yet. */
export async function requestSavedOrder<Line extends StockInOutOrderGoods>(
  { bizBillNo, shop: { warehouseId } }: Pick<InOutOrder<Line>, 'bizBillNo' | 'shop'>,
  { isStockIn, queryDetail, queryLines }: SavedInOutOrder<Line>,
) {
  // Without a bill number no request is sent, and the empty result brings neither `detail` nor
  // `goodsList`.
  if (!bizBillNo) return {};
  // Header and lines don't depend on each other and are fetched together; if either fails, the
  // whole load fails.
  const [detail, lines] = await Promise.all([
    queryDetail({ bizBillNo, warehouseId }),
    queryLines(bizBillNo, warehouseId),
  ]);
  const order = { bizBillNo, warehouseId, isStockIn };
  // Lots and serial numbers are looked up for the lines, so this step has to wait for them.
  return { detail, goodsList: await withLotsAndSerialNos(lines, order) };
}

/** What the header of a saved order says of its lines. */
export async function querySavedTotals(
  { bizBillNo, shop: { warehouseId } }: Pick<InOutOrder<StockInOutOrderGoods>, 'bizBillNo' | 'shop'>,
  { queryDetail }: Pick<SavedInOutOrder<unknown>, 'queryDetail'>,
): Promise<SavedTotals> {
  // Asks for the header anew instead of using one loaded before, so the totals are those the
  // server has now.
  const { itemsNum, totalAmountStr } = await queryDetail({ bizBillNo, warehouseId });
  return { kinds: itemsNum, amount: thousandthsOf(totalAmountStr) };
}
