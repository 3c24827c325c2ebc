/*
 * Reads the lots of an order, in plain form or ready for editing. Both ways fetch pages through
 * `queryPage`, which picks the service by the direction of the order. For editing, `withRest`
 * turns each page into `InOutLotCode` objects and looks up what the warehouse has left of them,
 * matched by `unqiueKey`. Once the pages are together, the lots are grouped by SKU and `joinLots`
 * works on each group.
 */
import { PaginatorResponse } from '@/common_plugin/model/paginator';
import { ListExt } from '@/common_plugin/utils/list_ext';
import { MapExt } from '@/common_plugin/utils/map_ext';
import { callServer } from '@/qel_net_plugin';
import { type Id, listOf } from '@/toolkit/model';
import { BatchQueryUtil } from '../../../common/utils/batch/batch_query_util';
import { InOutLotCode } from '../../inout/model/in_out_lot_code';
import { joinLots } from '../../inout/model/join_lots';
import { SummaryLotCode } from '../../inout/model/summary_lot_code';
import { StockLotCodeInfo } from '../../product/model/lot_code';

const summaries = listOf(() => SummaryLotCode).or([]);

interface LotsRequest {
  bizBillNo: string;
  skuIds: readonly Id[];
  isStockIn: boolean;
  warehouseId?: Id | string | null;
}

const queryPage = async (
  { bizBillNo, skuIds, isStockIn, warehouseId }: LotsRequest,
  page_no: number,
  page_size: number,
) => {
  const path = isStockIn
    ? 'korvex.retail.stock.query.instocklotcode/1.0.0'
    : 'korvex.retail.stock.out.query.lot/1.0.0';
  const params = { biz_bill_no: bizBillNo, sku_ids: skuIds, page_no, page_size, warehouse_id: warehouseId };
  const { items } = await callServer(path, params, (result) =>
    PaginatorResponse.fromJson(result, (item) => StockLotCodeInfo.fromJson(item)),
  );
  // An answer without items becomes an empty page, so callers needn't handle null.
  return items ?? [];
};

/** The lot with how much of it is in the order, and how much is left in stock. */
async function withRest(lots: readonly StockLotCodeInfo[], warehouseId: Id): Promise<InOutLotCode[]> {
  const inOrder = lots.map(
    ({ skuId, lotCode, produceDateStr, expiryDateStr, stockNumStr }) =>
      new InOutLotCode({ skuId, lotCode, produceDateStr, expiryDateStr, stockNumStr }),
  );
  // A lot that occurs twice in the page is asked for once. The loop below runs over `inOrder`, not
  // over this shorter list, so both entries get the figure.
  const asked = ListExt.distinctBy(inOrder, ({ unqiueKey }) => unqiueKey);
  const rests = ListExt.toMap(
    await inoutOrderLots.stockLotCodeSummary(warehouseId, asked),
    ({ unqiueKey }) => unqiueKey,
  );
  // A lot that the summary doesn't name gets null rather than '0', which keeps "not known" apart
  // from "nothing left".
  for (const lot of inOrder) lot.surplusNumStr = rests.get(lot.unqiueKey)?.surplusNumStr ?? null;
  return inOrder;
}

/** The lots of orders into and out of stock. */
export const inoutOrderLots = {
  /** All lots of these SKUs in an order. */
  loopQueryInoutOrderLotCodeInfos: (
    bizBillNo: string,
    warehouseId: Id | string | null,
    skuIds: readonly Id[],
    isStockIn: boolean,
  ) =>
    BatchQueryUtil.batchQueryList(
      (pageNo, pageSize) => queryPage({ bizBillNo, skuIds, isStockIn, warehouseId }, pageNo, pageSize),
      100,
    ),

  /** The same by SKU, as the lines of an order that is edited have them. */
  async queryInOutOrderLotCodeInfosMap(
    bizBillNo: string,
    isStockIn: boolean,
    skuIds: readonly Id[],
    warehouseId: Id,
  ): Promise<Map<Id | null, InOutLotCode[]>> {
    const lots = await BatchQueryUtil.batchQueryList(
      async (pageNo, pageSize) =>
        withRest(await queryPage({ bizBillNo, skuIds, isStockIn }, pageNo, pageSize), warehouseId),
      50,
      (page) => page.length === 0,
    );
    // Grouping waits for the whole list because the lots of one SKU may be spread over two pages;
    // joined page by page, they would stay apart.
    const bySku = ListExt.groupBy(lots, ({ skuId }) => skuId);
    return new Map([...bySku].map(([skuId, own]) => [skuId, joinLots(own)]));
  },

  /** What a warehouse has left of these lots. */
  async stockLotCodeSummary(warehouse_id: Id, lots: readonly InOutLotCode[]): Promise<SummaryLotCode[]> {
    // An empty page also comes here through `withRest`, and needs no request.
    if (lots.length === 0) return [];
    const sku_lot_codes = lots.map((lot) => MapExt.camelToSnakeCase(lot.toJson()));
    const path = 'korvex.retail.lot.inventory.query.summarybylotcode/1.0.0';
    return callServer(path, { sku_lot_codes, warehouse_id }, (result) =>
      summaries.read(result, 'lot summaries'),
    );
  },
};
