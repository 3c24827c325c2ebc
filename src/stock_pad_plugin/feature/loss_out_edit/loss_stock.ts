import type { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import { SalePriceService } from '@/stock_common_plugin/feature/stock/service/sale_price_service';
import { StockInfoService } from '@/stock_common_plugin/feature/stock/service/stock_info_service';
import type { EffectContext } from '@/toolkit/page_store';
import type { InOutOrder } from '../../common/in_out_edit/in_out_order';
import { tellLines } from '../../common/widget/stock_receipt/edit_main';

type Line = StockOutOrderGoods;

/** Lines that were left days ago know neither today's stock nor today's prices. */
export async function withTodaysStock(lines: Line[]): Promise<Line[]> {
  const stock = await StockInfoService.queryGoodsInStockInfoMap(lines.map(({ skuId }) => skuId));
  for (const line of lines) {
    const appStockInfo = stock.get(line.skuId) ?? null;
    Object.assign(line, { appStockInfo, salePriceStr: appStockInfo?.salePriceStr ?? null });
  }
  return lines;
}

/** What these goods cost in this store. It only adds up what is lost: nothing waits for it, and a loss needs none. */
export async function bringPrices(
  context: EffectContext<InOutOrder<Line>>,
  lines: readonly Pick<Line, 'skuId'>[],
) {
  if (lines.length === 0) return;
  const skuIds = lines.map(({ skuId }) => skuId);
  const found = await SalePriceService.queryOfflineRetailPrice(skuIds).catch(() => []);
  const prices = new Map(found.map(({ skuId, salePriceStr }) => [skuId, salePriceStr]));
  const priceOf = (line: Line) => prices.get(line.skuId) || line.salePriceStr;
  if (context.state.goodsList.every((line) => priceOf(line) === line.salePriceStr)) return;
  tellLines(context, (line) => {
    line.salePriceStr = priceOf(line);
  });
}
