import type { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import type { StockInfo } from '@/stock_common_plugin/feature/stock/model/stock_info';
import { SalePriceService } from '@/stock_common_plugin/feature/stock/service/sale_price_service';
import { StockInfoService } from '@/stock_common_plugin/feature/stock/service/stock_info_service';
import type { Id } from '@/toolkit/model';

/** Prices only add up what is lost: a loss can be written up without them. */
const queryPrices = (skuIds: readonly Id[]) =>
  SalePriceService.queryOfflineRetailPrice([...skuIds]).catch(() => []);

/** The stock of goods, with what they cost in this store today. */
export async function queryLossStock(skuIds: readonly Id[]): Promise<Map<Id, StockInfo>> {
  if (skuIds.length === 0) return new Map();
  const [stock, prices] = await Promise.all([
    StockInfoService.queryGoodsInStockInfoMap(skuIds),
    queryPrices(skuIds),
  ]);
  for (const { skuId, salePriceStr } of prices) {
    const info = skuId === null ? null : stock.get(skuId);
    if (info && salePriceStr) info.salePriceStr = salePriceStr;
  }
  return stock;
}

/** Lines that were left days ago know neither today's stock nor today's prices. */
export async function withTodaysStock(lines: StockOutOrderGoods[]): Promise<StockOutOrderGoods[]> {
  const stock = await queryLossStock(lines.map(({ skuId }) => skuId));
  for (const line of lines) {
    const appStockInfo = stock.get(line.skuId) ?? null;
    Object.assign(line, { appStockInfo, salePriceStr: appStockInfo?.salePriceStr ?? null });
  }
  return lines;
}
