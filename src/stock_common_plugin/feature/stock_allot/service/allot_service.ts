import type { OpenRequests } from '@/common_plugin/service/open_requests';
import { askUntilDone } from '@/common_plugin/utils/ask_until_done';
import { MapExt } from '@/common_plugin/utils/map_ext';
import { callServer, ServiceError } from '@/qel_net_plugin';
import {
  any,
  eitherKeys,
  type Id,
  isObject,
  list,
  listOf,
  model,
  record,
  snakeKeys,
  toBool,
} from '@/toolkit/model';
import { postOrder, requiredOrderNo } from '../../../common/service/post_order';
import { BatchQueryUtil } from '../../../common/utils/batch/batch_query_util';
import { StockUtils } from '../../../common/utils/stock_utils';
import { withAsked } from '../../../common/utils/with_asked';
import { UniqueCodeInfo } from '../../unique_code/model/unique_code_info';
import { AllotApplyGoods } from '../model/allot_apply_goods';
import type { AllotCreateRequest } from '../model/allot_create_request';
import { type AllotOrderType, StockAllotStatus } from '../model/allot_enum';
import { AllotLogistics } from '../model/allot_logistics';
import { AllotOrder, AllotOrderPage, checkConfigOf } from '../model/allot_order';
import { AllotOrderGoods } from '../model/allot_order_goods';
import { mergeLines } from '../model/merge_lines';

const CheckSwitches = model(
  'AllotCheckSwitches',
  eitherKeys(snakeKeys({ allotCheckSwitch: toBool, allotGroupCheckSwitch: toBool })),
);

const Lines = model('AllotOrderLines', { items: listOf(() => AllotOrderGoods).or([]) });
const EditedLines = model('AllotOrderLines', { items: listOf(() => AllotApplyGoods).required });

const SerialNos = model('AllotSerialNos', { items: list(record(any).required) });
const AnyLines = model('AllotOrderLines', { items: list(any).required });

/**
 * A full page is followed by an empty one, whose list comes as null. On the first page null stays an error: a transfer
 * goes back whole, and would lose its goods.
 */
function pageOf(page_no: number, result: unknown) {
  const reply = result ?? {};
  return page_no > 1 && isObject(reply) ? { ...reply, items: reply.items ?? [] } : reply;
}

const LINES = 'korvex.retail.stock.search.interorder.items/1.0.0/search';

const search: Record<AllotOrderType, string> = {
  apply: 'korvex.retail.search.biz.stockallot.api/1.0.0/search',
  receive: 'korvex.retail.transfer.search.in/1.0.0',
  out: 'korvex.retail.transfer.search.out/1.0.0',
};

/** Transfers between stores. Their review and their end are in `StockAllotService`. */
export const AllotService = {
  /** Who reviews new transfers. */
  allotCheckType: () =>
    callServer('korvex.retail.stock.scm.warehouse.config.api/1.0.0/queryifneedcheck', {}, (result) => {
      const { allotCheckSwitch, allotGroupCheckSwitch } = CheckSwitches.fromJson(result);
      return checkConfigOf(allotCheckSwitch, allotGroupCheckSwitch);
    }),

  allotOrderSearch: (type: AllotOrderType, request: Record<string, unknown>) =>
    callServer(search[type], request, AllotOrderPage.fromReply),

  /** The transfer without its lines. */
  allotOrderDetail: (biz_bill_no: string) =>
    callServer(
      'korvex.retail.stock.biz.stockallot.api/1.0.0/queryone',
      { biz_bill_no, show_item: false },
      (result) => withAsked(AllotOrder.fromJson(result), { bizBillNo: biz_bill_no }),
    ),

  /** One page of its lines, to be shown. */
  allotOrderGoods: (biz_bill_no: string, page_no: number, page_size = 50): Promise<AllotOrderGoods[]> =>
    callServer(LINES, { biz_bill_no, page_no, page_size }, (result) =>
      Lines.fromJson(result).items.map((line) => line.setUpAllotDefaultMultiUnitFromOrder()),
    ),

  /** All goods of a transfer, to be sent or received. */
  async loopQueryInOutGoods<Line extends AllotOrderGoods>(
    biz_bill_no: string,
    readLine: (item: unknown) => Line,
  ): Promise<Line[]> {
    const page = (page_no: number, page_size: number) =>
      callServer(LINES, { biz_bill_no, page_no, page_size }, (result) =>
        AnyLines.fromJson(pageOf(page_no, result)).items.map((item) =>
          readLine(item).setUpAllotDefaultMultiUnitFromOrder(),
        ),
      );
    return mergeLines(await BatchQueryUtil.batchQueryList(page, 50));
  },

  /** Where a parcel has been. */
  allotOrderLogisticsDetail: (logistics_company_id: Id | string | null, logistics_order_no: string | null) =>
    callServer(
      'korvex.retail.stock.scm.biz.logistics.api.query/1.0.0/logistics',
      { idempotent_no: StockUtils.idempotentNo(), logistics_company_id, logistics_order_no },
      (result) => {
        if (result == null) throw new ServiceError({ message: '暂无物流信息' });
        return AllotLogistics.fromJson(result).logisticsItems;
      },
    ),

  /** The serial numbers of some goods in an order into or out of stock. */
  allotGoodsSerialNosByMultiSkuId: (
    sku_ids: readonly Id[],
    warehouse_id: Id | null,
    biz_bill_no: string | null,
    { page_no = 1, page_size = 50 } = {},
  ): Promise<UniqueCodeInfo[]> =>
    callServer(
      'korvex.retail.stock.biz.stocklot.api.query/1.1.0',
      { idempotent_no: StockUtils.idempotentNo(), page_no, page_size, sku_ids, warehouse_id, biz_bill_no },
      (result) => {
        const { items } = SerialNos.fromJson(pageOf(page_no, result));
        if (!items) throw new ServiceError({ message: '暂无唯一码信息' });
        return items.map((item) => UniqueCodeInfo.fromJson(MapExt.snakeToCamelCase(item)));
      },
    ),

  /** All lines of a transfer, to be edited. */
  loopQueryAllotOrderGoods: (biz_bill_no: string): Promise<AllotApplyGoods[]> =>
    BatchQueryUtil.batchQueryList(
      (page_no, page_size) =>
        callServer(
          'korvex.retail.purchase.allot.item.page.query/1.0.0',
          { biz_bill_no, page_no, page_size },
          (result) =>
            EditedLines.fromJson(pageOf(page_no, result)).items.map((line) =>
              line.setUpAllotEditDefaultUnits(),
            ),
        ),
      100,
    ),

  /** Gives the number of the transfer. */
  createOrUpdateAllotOrder: (
    request: ReturnType<typeof AllotCreateRequest>,
    openRequests?: OpenRequests,
  ): Promise<string> =>
    postOrder(
      request.biz_bill_no
        ? 'korvex.retail.stock.biz.stockallot.api.update/1.1.0'
        : 'korvex.retail.stock.biz.stockallot.api.create/1.1.0',
      request,
      requiredOrderNo,
      { openRequests },
    ),

  /** Whether the server has booked a quick transfer. It is asked for a while. */
  queryInnerAllotCreateStatus: (billNo: string): Promise<boolean> =>
    askUntilDone<true>(
      async () => {
        // One question that fails says nothing about the goods.
        const order = await AllotService.allotOrderDetail(billNo).catch(() => null);
        return order?.status === StockAllotStatus.finished || undefined;
      },
      // While the network hangs, each question alone can take that long.
      { times: 10, pause: 1000, within: 60_000 },
    ).catch(() => false),
};
