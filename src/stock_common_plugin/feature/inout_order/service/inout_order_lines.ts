/*
 * Reads the lines of stock orders, and the serial numbers that belong to them. The queries for one
 * page share `queryLines`, which sends the request in snake_case and leaves out null items. The
 * queries for a whole order repeat those page by page, and `withStock` adds the stock of each
 * page's SKUs before the page is handed back. Serial numbers come from a service of their own,
 * either for one SKU or for a whole order grouped by SKU.
 */
import { ListExt } from '@/common_plugin/utils/list_ext';
import { MapExt } from '@/common_plugin/utils/map_ext';
import { callServer, ServiceError } from '@/qel_net_plugin';
import { any, eitherKeys, type Id, idOrText, list, model, snakeKeys, text } from '@/toolkit/model';
import { BatchQueryUtil } from '../../../common/utils/batch/batch_query_util';
import { StockUtils } from '../../../common/utils/stock_utils';
import { StockInOrderGoods } from '../../inout/model/stock_in_order_goods';
import type { StockInOutOrderGoods } from '../../inout/model/stock_in_out_order_goods';
import { StockOutOrderGoods } from '../../inout/model/stock_out_order_goods';
import type { StockInfo } from '../../stock/model/stock_info';
import { StockInfoService } from '../../stock/service/stock_info_service';
import type { StockInOutGoodsInOrderRequest } from '../model/inout_order_request';

const PAGE = 100;
/**
 * Tells the batch query which page counts as empty. Length alone says little else: `queryLines`
 * drops null items, so 100 items with one null among them come out as 99 lines although more pages
 * may follow.
 */
const isEmpty = (page: readonly unknown[]) => page.length === 0;

const LinesPage = model('order lines', { items: list(any).or([]) });

const queryLines = <Line>(
  path: string,
  request: StockInOutGoodsInOrderRequest,
  read: (item: unknown) => Line,
): Promise<Line[]> =>
  callServer(path, MapExt.camelToSnakeCase({ ...request }), (result) =>
    LinesPage.fromJson(result).items.flatMap((item) => (item === null ? [] : [read(item)])),
  );

const queryAllLines = <Line>(query: (page: { pageNo: number; pageSize: number }) => Promise<Line[]>) =>
  BatchQueryUtil.batchQueryList((pageNo, pageSize) => query({ pageNo, pageSize }), PAGE, isEmpty);

/** Hands each line the stock of its SKU; what the server doesn't know of stays as it is. */
async function withStock<Line extends StockInOutOrderGoods>(
  lines: Line[],
  warehouseId: Id | null,
  take: (line: Line, info: StockInfo) => void,
): Promise<Line[]> {
  // Several lines may share a SKU, which is then asked for once: lines of SKUs 7, 7 and 9 send [7,
  // 9].
  const skuIds = [...new Set(lines.map(({ skuId }) => skuId))];
  const sides = { fromLpnId: warehouseId, toLpnId: warehouseId };
  const infos = await StockInfoService.queryGoodsInStockInfoMap(skuIds, sides);
  // The lines are changed in place and keep their order. Two lines of one SKU are handed the same
  // `StockInfo` object.
  for (const line of lines) {
    const info = infos.get(line.skuId);
    if (info) take(line, info);
  }
  return lines;
}

const SerialRow = model('SerialRow', eitherKeys(snakeKeys({ skuId: idOrText, serialNo: text })));
const SerialRows = model('SerialRows', { items: list(any) });

/**
 * Gives null when the answer has no list, which differs from an empty one; the two callers treat
 * that null differently.
 */
const querySerialRows = (params: Record<string, unknown>) =>
  callServer(
    'korvex.retail.stock.biz.stocklot.api/1.0.0/query',
    params,
    (result) => SerialRows.fromJson(result).items?.map((row) => SerialRow.fromJson(row)) ?? null,
  );

/** The lines of orders into and out of stock, with their stock and serial numbers. */
export const inoutOrderLines = {
  queryInOrderGoodsList: (request: StockInOutGoodsInOrderRequest) =>
    queryLines('korvex.retail.stock.receiving.stock.in.item.page/1.0.0/query', request, (item) =>
      StockInOrderGoods.fromJson(item),
    ),

  queryOutOrderGoodsList: (request: StockInOutGoodsInOrderRequest) =>
    queryLines('korvex.retail.stock.sending.stock.out.item.page/1.0.0/query', request, (item) =>
      StockOutOrderGoods.fromJson(item),
    ),

  queryAllInOrderGoodsList: (bizBillNo: string, warehouseId: Id) =>
    queryAllLines(async (page) => {
      const lines = await inoutOrderLines.queryInOrderGoodsList({ bizBillNo, warehouseId, ...page });
      // The shelf life of the stock info replaces the one that came with the line.
      return withStock(lines, null, (line, appStockInfo) =>
        Object.assign(line, { appStockInfo, shelfLifeDays: appStockInfo.shelfLifeDays }),
      );
    }),

  queryAllOutOrderGoodsList: (bizBillNo: string, warehouseId: Id) =>
    queryAllLines(async (page) => {
      const lines = await inoutOrderLines.queryOutOrderGoodsList({ bizBillNo, warehouseId, ...page });
      // `Object.assign` goes through the setter of `salePriceStr`, so this price stays on the line
      // when other stock info is set later.
      return withStock(lines, warehouseId, (line, appStockInfo) =>
        Object.assign(line, { appStockInfo, salePriceStr: appStockInfo.salePriceStr }),
      );
    }),

  /** The serial numbers of one SKU, 200 at most. */
  async queryGoodsSerialNosInOrder(biz_bill_no: string, sku_id: Id, warehouse_id: Id | string | null) {
    const page = { idempotent_no: StockUtils.idempotentNo(), page_no: 1, page_size: 200 };
    const rows = await querySerialRows({ ...page, sku_id, warehouse_id, biz_bill_no });
    // Only a missing list is an error; an empty list gives [].
    if (!rows) throw new ServiceError({ message: '暂无唯一码信息' });
    // Rows without a number are dropped here: 'A', null, 'B' gives two entries.
    return rows.flatMap(({ serialNo }) => serialNo ?? []);
  },

  /** All serial numbers of an order, by SKU. */
  async queryGoodsSerialNoMapInOrderAll(biz_bill_no: string): Promise<Map<Id | null, string[]>> {
    // A missing list counts as an empty page here, so an order without serial numbers gives an
    // empty map.
    const page = async (page_no: number, page_size: number) =>
      (await querySerialRows({ page_no, page_size, biz_bill_no })) ?? [];
    const rows = await BatchQueryUtil.batchQueryList(page, PAGE, isEmpty);
    const bySku = ListExt.groupBy(rows, ({ skuId }) => skuId);
    // Unlike the query for one SKU, this keeps a row without a number as '', so the length still
    // equals the number of rows: 'A', null gives ['A', ''].
    return new Map([...bySku].map(([skuId, own]) => [skuId, own.map(({ serialNo }) => serialNo ?? '')]));
  },
};
