import { StockInfoService } from '../../stock/service/stock_info_service';
import type { PurchaseInOrderGoods } from '../model/purchase_in_order_goods';

/** Hands each line the stock of its SKU, and the units that it is ordered in. */
export async function withStockInfo(lines: PurchaseInOrderGoods[]): Promise<PurchaseInOrderGoods[]> {
  const infos = await StockInfoService.queryGoodsInStockInfoMap(lines.map(({ skuId }) => skuId));
  for (const line of lines) {
    line.appStockInfo = infos.get(line.skuId) ?? null;
    line.spuId ??= line.appStockInfo?.spuId ?? null;
    line.isShelfLifeWarning ??= line.appStockInfo?.isShelfLifeWarning ?? null;
    line.initDefaultMultiUnitValue();
  }
  return lines;
}
