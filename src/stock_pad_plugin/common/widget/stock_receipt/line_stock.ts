import { ServiceError } from '@/qel_net_plugin';
import type { StockInfo } from '@/stock_common_plugin/feature/stock/model/stock_info';
import { StockInfoService } from '@/stock_common_plugin/feature/stock/service/stock_info_service';
import type { Id } from '@/toolkit/model';

/** Stock and prices of goods in this store, as new lines of an order need them. */
export const queryLineStock = (skuIds: readonly Id[]) => StockInfoService.queryGoodsInStockInfoMap(skuIds);

/** For lines that cannot be made without. */
export function requireStock(info: StockInfo | null | undefined): StockInfo {
  if (!info) throw new ServiceError({ message: '查询库存信息失败，请重试' });
  return info;
}
