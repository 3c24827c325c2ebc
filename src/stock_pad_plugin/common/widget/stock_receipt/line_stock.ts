import { ServiceError } from '@/qel_net_plugin';
import type { StockInfo } from '@/stock_common_plugin/feature/stock/model/stock_info';
import { StockInfoService } from '@/stock_common_plugin/feature/stock/service/stock_info_service';
import type { Id } from '@/toolkit/model';

/** What a kind of order says of stock and prices; by default they are those of this store. */
export interface LineStock<Order> {
  /** Whose stock counts for tiles, taps, scans and the panel of kinds. Another sender or receiver has other tiles. */
  warehouseIds?(order: Order): readonly [sender: Id | null, receiver: Id | null];
  /** Stock and prices of new lines, where the usual ones don't do. Goods that it leaves out cannot be added. */
  queryLineStock?(order: Order, skuIds: readonly Id[]): Promise<Map<Id, StockInfo>>;
}

export interface HasLineStock {
  readonly lineStock: LineStock<never>;
}

/** The stores of an order that has a sender and a receiver; null for one that is booked in this store alone. */
export const warehousesOf = (order: HasLineStock) => order.lineStock.warehouseIds?.(order as never) ?? null;

/** Stock and prices of goods, as new lines of the order need them. */
export function queryLineStock(order: HasLineStock, skuIds: readonly Id[]): Promise<Map<Id, StockInfo>> {
  const own = order.lineStock.queryLineStock?.(order as never, skuIds);
  if (own) return own;
  const [fromLpnId, toLpnId] = warehousesOf(order) ?? [];
  return StockInfoService.queryGoodsInStockInfoMap(skuIds, { fromLpnId, toLpnId });
}

/** For lines that cannot be made without. */
export function requireStock(info: StockInfo | null | undefined): StockInfo {
  if (!info) throw new ServiceError({ message: '查询库存信息失败，请重试' });
  return info;
}
