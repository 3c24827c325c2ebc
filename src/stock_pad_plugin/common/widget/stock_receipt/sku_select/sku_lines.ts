import { StockServiceImpl } from '@/stock_common_plugin/feature/product/service/stock_service';
import type { GoodsSpuModel, Skus } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import type { StockInfo } from '@/stock_common_plugin/feature/stock/model/stock_info';
import { type HasLineStock, queryLineStock, requireStock, warehousesOf } from '../line_stock';
import type { SkuChoice, SkuLine } from './sku_select_state';

/** A class of order lines, or what makes them in its place. */
export interface LineModel<Line> {
  convertFromSpuModel(spu: GoodsSpuModel, sku: Skus, stockInfo: StockInfo): Line;
}

/** A goods with all its kinds and their stock, and a new line of the order for each kind. */
export async function querySkuLines<Line extends SkuLine>(
  order: HasLineStock,
  lineModel: LineModel<Line>,
  { spuId, lpnId }: GoodsSpuModel,
): Promise<SkuChoice<Line>> {
  const between = warehousesOf(order);
  const spuModel = await StockServiceImpl.queryGoodsSpuDetail(
    spuId ?? 0,
    between ?? [lpnId],
    between ? { attributes: [1, 3, 4, 9] } : {},
  );
  const skus = spuModel.skus ?? [];
  const stock = await queryLineStock(
    order,
    skus.map(({ skuId }) => skuId),
  );
  const known = skus.filter(({ skuId }) => stock.has(skuId));
  // One kind without it keeps the others from nothing.
  spuModel.skus = known.length > 0 ? known : skus;
  const lines = spuModel.skus.map((sku) =>
    lineModel.convertFromSpuModel(spuModel, sku, requireStock(stock.get(sku.skuId))),
  );
  return { spuModel, lines };
}

/** In place of new lines copies of those that the order has. One that was scanned has no stock of its own yet. */
export function mergeSkuLines(fresh: readonly SkuLine[], goodsList: readonly SkuLine[]): SkuLine[] {
  return fresh.flatMap((line) => {
    const known = goodsList.filter(({ skuId }) => skuId === line.skuId).map((own) => own.copy());
    for (const own of known) {
      if (!own.appStockInfo?.skuId && line.appStockInfo) own.appStockInfo = line.appStockInfo;
    }
    return known.length > 0 ? known : line;
  });
}
