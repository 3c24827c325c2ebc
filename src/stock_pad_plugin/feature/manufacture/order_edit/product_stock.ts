import { StockInfo } from '@/stock_common_plugin/feature/stock/model/stock_info';
import { StockInfoService } from '@/stock_common_plugin/feature/stock/service/stock_info_service';
import type { Id } from '@/toolkit/model';
import type { EffectContext } from '@/toolkit/page_store';
import { type GoodsForOrder, tellLines } from '../../../common/widget/stock_receipt/edit_main';
import type { ManufactureOrder } from './manufacture_shop';

/** At the prices of the shop that makes them. What it knows nothing of yet can be made, too. */
export async function queryProductStock({ detail: { lpnId } }: ManufactureOrder, skuIds: readonly Id[]) {
  const sides = { fromLpnId: lpnId, toLpnId: lpnId };
  const known = await StockInfoService.queryGoodsInStockInfoMap(skuIds, sides);
  return new Map(skuIds.map((skuId) => [skuId, known.get(skuId) ?? new StockInfo({})]));
}

/** Asks again for products that came in without it. */
export async function bringMissingStock(
  context: EffectContext<ManufactureOrder>,
  { goodsList: coming }: GoodsForOrder,
) {
  const lacking = [...context.state.goodsList, ...coming].filter(({ appStockInfo }) => !appStockInfo?.skuId);
  if (lacking.length === 0) return;
  const skuIds = lacking.map(({ skuId }) => skuId);
  const stock = await queryProductStock(context.state, skuIds).catch(() => null);
  tellLines(context, (line) => {
    const info = stock?.get(line.skuId);
    if (!info?.skuId) return;
    line.appStockInfo = info;
    line.isShelfLifeWarning ??= info.isShelfLifeWarning;
  });
}
