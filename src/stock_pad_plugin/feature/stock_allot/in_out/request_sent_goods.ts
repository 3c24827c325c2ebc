/*
 * Builds the lines with which the receiving side starts: it loads the goods of a transfer, then
 * the lots and serial numbers that were sent, and joins them to the lines by SKU. The header comes
 * in as a promise, so the caller can have it under way while the goods load; it is needed before
 * the second step, whose queries take outBizBillNo and fromLpnId from it. Lots and serial numbers
 * are then asked for side by side, and a failure of either fails the whole.
 */
import { ListExt } from '@/common_plugin/utils/list_ext';
import { BatchQueryUtil } from '@/stock_common_plugin/common/utils/batch/batch_query_util';
import { InOutLotCode } from '@/stock_common_plugin/feature/inout/model/in_out_lot_code';
import { joinLots } from '@/stock_common_plugin/feature/inout/model/join_lots';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import type { StockLotCodeInfo } from '@/stock_common_plugin/feature/product/model/lot_code';
import { AllotInGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_in_goods';
import type { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { AllotService } from '@/stock_common_plugin/feature/stock_allot/service/allot_service';
import type { Id } from '@/toolkit/model';

/** The lots that were sent of one SKU. */
const sentLots = (lots: readonly StockLotCodeInfo[]) =>
  joinLots(lots).map(
    ({ skuId, lotCode, produceDateStr, expiryDateStr, stockNumStr: surplusNumStr }) =>
      new InOutLotCode({ skuId, lotCode, produceDateStr, expiryDateStr, surplusNumStr }),
  );

/**
 * Without SKUs it answers with an empty map and sends no request. A missing fromLpnId has to stay
 * null, as String(null) would ask for a sender called "null".
 */
async function queryAllOrderLotCode({ outBizBillNo, fromLpnId }: AllotOrder, skuIds: readonly Id[]) {
  if (skuIds.length === 0) return new Map<Id | null, StockLotCodeInfo[]>();
  const { loopQueryInoutOrderLotCodeInfos } = StockInOutOrderService;
  const lots = await loopQueryInoutOrderLotCodeInfos(
    outBizBillNo ?? '',
    fromLpnId === null ? null : String(fromLpnId),
    skuIds,
    false,
  );
  return ListExt.groupBy(lots, ({ skuId }) => skuId);
}

/**
 * Pages through the serial numbers, 200 at a time, and collects them by SKU. Records of one SKU
 * are merged, and a record whose serialNo is null adds nothing to the list.
 */
async function querySerialNos({ outBizBillNo, fromLpnId }: AllotOrder, skuIds: readonly Id[]) {
  if (skuIds.length === 0) return new Map<Id | null, string[]>();
  const things = await BatchQueryUtil.batchQueryList(
    (page_no, page_size) =>
      AllotService.allotGoodsSerialNosByMultiSkuId(skuIds, fromLpnId, outBizBillNo, { page_no, page_size }),
    200,
  );
  const bySku = ListExt.groupBy(things, ({ skuId }) => skuId);
  return new Map([...bySku].map(([skuId, own]) => [skuId, own.flatMap(({ serialNo }) => serialNo ?? [])]));
}

/** What is on the way of a transfer, with the lots and serial numbers that were sent. All of it counts as received. */
export async function requestSentGoods(
  bizBillNo: string,
  header: Promise<AllotOrder>,
): Promise<AllotInGoods[]> {
  const read = (item: unknown) => AllotInGoods.fromJson(item);
  const lines = await AllotService.loopQueryInOutGoods(bizBillNo, read);
  const order = await header;
  // Picks the SKUs of the lines that pass the test; two lines of one SKU name it twice.
  const skuIds = (of: (line: AllotInGoods) => boolean) => lines.filter(of).map(({ skuId }) => skuId);
  const [lots, serialNos] = await Promise.all([
    queryAllOrderLotCode(
      order,
      skuIds(({ isLotCodeItem }) => isLotCodeItem),
    ),
    // Goods that stayed behind have none, and an answer without any is an error.
    querySerialNos(
      order,
      skuIds(({ isSerialItem, actualOutNum }) => isSerialItem && actualOutNum > 0),
    ),
  ]);
  return lines.map((line) => {
    line.appLotCodes = sentLots(lots.get(line.skuId) ?? []);
    // A SKU without an entry in the map gets an empty list, so a line never keeps null here.
    line.appSerialNos = serialNos.get(line.skuId) ?? [];
    return line.receiveAll();
  });
}
