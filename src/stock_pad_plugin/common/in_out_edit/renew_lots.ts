/*
 * Collects the lots of all lines, asks for their stock in one request, and writes the newest
 * `surplusNumStr` back into each line.
 */
import { ListExt } from '@/common_plugin/utils/list_ext';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import type { Id } from '@/toolkit/model';
import type { EffectContext } from '@/toolkit/page_store';
import { type OrderEditState, tellLines } from '../widget/stock_receipt/edit_main';
import { withNewest } from './choose_lots';
import type { InOutLine } from './in_out_rules';

/** Asks how much a warehouse has now of the lots in an order. */
export async function renewLots<Line extends InOutLine>(
  context: EffectContext<OrderEditState<unknown, Line, unknown>>,
  warehouseId: Id,
) {
  const lots = context.state.goodsList.flatMap(({ appLotCodes }) => appLotCodes);
  // An order without lots costs no request.
  if (lots.length === 0) return;
  const found = await StockInOutOrderService.stockLotCodeSummary(warehouseId, lots);
  const bySku = ListExt.groupBy(found, ({ skuId }) => skuId);
  // The reply is one flat list, so it is grouped by SKU first. Lines of the same SKU share a
  // group, and a SKU that the reply leaves out gets an empty list.
  tellLines(context, (line) => {
    line.appLotCodes = withNewest('surplusNumStr', line.appLotCodes, bySku.get(line.skuId) ?? []);
  });
}
