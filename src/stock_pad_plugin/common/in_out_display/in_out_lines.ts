import { ListExt } from '@/common_plugin/utils/list_ext';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import type { StockLotCodeInfo } from '@/stock_common_plugin/feature/product/model/lot_code';
import { copyWith } from '@/toolkit/page_store';
import type { InOutDisplayShop, Line, Order } from './in_out_display';

const PAGE_SIZE = 500;

/** The order with its next lines, and their lots; the same object when there are no more. */
export async function withMoreLines(
  order: Order,
  isStockIn: boolean,
  shop: InOutDisplayShop,
): Promise<Order> {
  const loaded = order.goods ?? [];
  if (loaded.length % PAGE_SIZE > 0) return order;
  const { queryInOrderGoodsList, queryOutOrderGoodsList } = StockInOutOrderService;
  const lines: Line[] = await (isStockIn ? queryInOrderGoodsList : queryOutOrderGoodsList)({
    bizBillNo: order.bizBillNo,
    warehouseId: order.lpnId,
    pageNo: loaded.length / PAGE_SIZE + 1,
    pageSize: PAGE_SIZE,
  });
  if (lines.length === 0 && order.goods) return order;
  if (shop.isLotManageEnable) await addLots(order, lines, isStockIn);
  return copyWith(order, { goods: [...loaded, ...lines] });
}

/** Lines without their lots are better than none: a failure says nothing. */
async function addLots({ bizBillNo, lpnId }: Order, lines: readonly Line[], isStockIn: boolean) {
  const inLots = lines.filter(({ isLotCodeItem }) => isLotCodeItem);
  if (inLots.length === 0) return;
  const skuIds = inLots.map(({ skuId }) => skuId);
  const lots: StockLotCodeInfo[] = await StockInOutOrderService.loopQueryInoutOrderLotCodeInfos(
    bizBillNo ?? '',
    String(lpnId),
    skuIds,
    isStockIn,
  ).catch(() => []);
  if (lots.length === 0) return;
  const bySku = ListExt.groupBy(lots, ({ skuId }) => skuId);
  for (const line of inLots) line.orderLotCodeInfos = bySku.get(line.skuId) ?? [];
}
