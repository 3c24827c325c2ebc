/*
 * Loads an order's goods page by page and returns a copy of the order with the new lines at the
 * end. If the shop manages lots, those of the new page are fetched and put on its lines before
 * they are joined to the earlier ones.
 */
import { ListExt } from '@/common_plugin/utils/list_ext';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import type { StockLotCodeInfo } from '@/stock_common_plugin/feature/product/model/lot_code';
import { copyWith } from '@/toolkit/page_store';
import type { OrderLines } from '../widget/stock_receipt/display_main/order_display_kind';
import type { InOutDisplayShop, Line, Order } from './in_out_display';

const PAGE_SIZE = 500;

/** The lines of orders in one direction, with their lots. */
export const inOutLines = (isStockIn: boolean): OrderLines<Order, InOutDisplayShop> => ({
  pageSize: PAGE_SIZE,
  of: ({ goods }) => goods,
  // An unknown `itemsNum` counts as not complete. With 620 items, 500 lines give false and 620
  // give true.
  areAll: ({ goods, itemsNum }) => itemsNum !== null && (goods?.length ?? 0) >= itemsNum,
  // Lines are appended without a look for duplicates, so each page should be added once and in
  // order.
  async withPage(order, pageNo, shop) {
    const { queryInOrderGoodsList, queryOutOrderGoodsList } = StockInOutOrderService;
    const lines: Line[] = await (isStockIn ? queryInOrderGoodsList : queryOutOrderGoodsList)({
      bizBillNo: order.bizBillNo,
      warehouseId: order.lpnId,
      pageNo,
      pageSize: PAGE_SIZE,
    });
    if (shop.isLotManageEnable) await addLots(order, lines, isStockIn);
    return copyWith(order, { goods: [...(order.goods ?? []), ...lines] });
  },
});

/** Lines without their lots are better than none: a failure says nothing. */
async function addLots({ bizBillNo, lpnId }: Order, lines: readonly Line[], isStockIn: boolean) {
  const inLots = lines.filter(({ isLotCodeItem }) => isLotCodeItem);
  // Without goods in lots the second request is spared.
  if (inLots.length === 0) return;
  const skuIds = inLots.map(({ skuId }) => skuId);
  const lots: StockLotCodeInfo[] = await StockInOutOrderService.loopQueryInoutOrderLotCodeInfos(
    bizBillNo ?? '',
    String(lpnId),
    skuIds,
    isStockIn,
  ).catch(() => []);
  // No lots, also after a failure, leaves the lines untouched. Otherwise a line whose SKU isn't
  // among them gets an empty list, which `lotsOf` treats like none.
  if (lots.length === 0) return;
  const bySku = ListExt.groupBy(lots, ({ skuId }) => skuId);
  for (const line of inLots) line.orderLotCodeInfos = bySku.get(line.skuId) ?? [];
}
