/*
 * Fetches the goods of a transfer again and copies the fresh sellStockCount into the line objects
 * the editor already holds, while renewLots runs beside it for the sending side. The result
 * settles once both are through and fails as soon as one of them does.
 */
import { ListExt } from '@/common_plugin/utils/list_ext';
import { AllotOutGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_out_goods';
import { AllotService } from '@/stock_common_plugin/feature/stock_allot/service/allot_service';
import type { EffectContext } from '@/toolkit/page_store';
import { renewLots } from '../../../common/in_out_edit/renew_lots';
import { tellLines } from '../../../common/widget/stock_receipt/edit_main';
import type { AllotInOutOrder } from './allot_in_out_order';

type Context = EffectContext<AllotInOutOrder<AllotOutGoods>>;

/** Asks how much the sender of a transfer has now. */
export const renewSenderStock = (context: Context) =>
  Promise.all([renewGoods(context), renewLots(context, context.state.detail.orderDetail.fromLpnId ?? 0)]);

async function renewGoods(context: Context) {
  const { bizBillNo, originalItems } = context.state;
  const read = (item: unknown) => AllotOutGoods.fromJson(item);
  const found = await AllotService.loopQueryInOutGoods(bizBillNo ?? '', read);
  const bySku = ListExt.toMap(found, ({ skuId }) => skuId);
  const tell = (line: AllotOutGoods) => {
    const now = bySku.get(line.skuId);
    // A SKU that is missing from the answer leaves its line with the count it had, and nothing but
    // the count is overwritten, so amounts already entered stay.
    if (now) line.sellStockCount = now.sellStockCount;
  };
  // From these a scan takes its line.
  originalItems.forEach(tell);
  tellLines(context, tell);
}
