import { PaginatorResponse } from '@/common_plugin/model/paginator';
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { type OpenRequests, openRequestsOf, type Sender } from '@/common_plugin/service/open_requests';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { callServer, isRefusal, ServiceError } from '@/qel_net_plugin';
import { any, bool, type Id } from '@/toolkit/model';
import { SupplyBatchService } from '../../../common/service/base_batch/supply_batch_service';
import { postOrder, requiredOrderNo } from '../../../common/service/post_order';
import { BatchQueryUtil } from '../../../common/utils/batch/batch_query_util';
import { withAsked } from '../../../common/utils/with_asked';
import { throwNamingSerialNos } from '../../unique_code/service/unique_code_service';
import { StockCheckType } from '../model/check_enum';
import type { CheckOrderGoods } from '../model/check_goods';
import {
  CheckOrder,
  CheckOrderDetailGoodsRequest,
  CheckOrderPage,
  type CheckOrderSearchRequest,
} from '../model/check_order';
import { CheckTemplateGoodsItem, CheckTemplateSearchPage, unpacked } from '../model/check_template';
import { StockCheckBatchCreateOrderProcessionDataInterface } from './check_batch_interface';
import { countedLines } from './counted_lines';

/** The header of a check that is sent. */
interface CheckHeader {
  bizBillNo: string | null;
  businessTime: number | null;
  remark: string | null;
  templateNo?: string | null;
  /** What the server was last told, unless it has refused that. */
  told?: { remark: string | null } | null;
}

interface CommitOptions extends Sender {
  /** Books what was counted. */
  isFinished: boolean;
  /** The lines as the server has them. */
  savedLines?: readonly CheckOrderGoods[];
  warehouseId?: Id | null;
}

const textOrEmpty = (result: unknown) => (typeof result === 'string' ? result : '');

async function beginCheck(header: CheckHeader, openRequests: OpenRequests): Promise<string> {
  const { businessTime, remark } = header;
  const begin = (told: string | null) =>
    CheckService.preCreateDailyCheckOrder(businessTime ?? 0, told, openRequests);
  // Begun with another remark, because no answer came, it would be a second check.
  const told = header.told ?? { remark };
  header.told = told;
  try {
    return await begin(told.remark);
  } catch (error) {
    if (!openRequests.isLastOpen) header.told = null;
    // An earlier try may still have begun it. If it is the old remark that is refused, only the new one leads on.
    else if (isRefusal(error) && told.remark !== remark) {
      const bizBillNo = await begin(remark);
      header.told = { remark };
      return bizBillNo;
    }
    throw error;
  }
}

/** Stock checks that the shop begins itself. */
export const CheckService = {
  /** Begins a check, and gives its number. */
  preCreateDailyCheckOrder: (businessTime: number, remark: string | null, openRequests?: OpenRequests) =>
    postOrder(
      'korvex.retail.stock.biz.check.order.save.base/1.0.0',
      { business_time: DateFormatUtils.toDateAndTime(businessTime), type: StockCheckType.daily, remark },
      requiredOrderNo,
      { openRequests },
    ),

  updateCheckOrder: (biz_bill_no: string, remark: string | null) =>
    callServer(
      'com.korvex.retail.stock.check.order.update.base.info/1.0.0',
      { biz_bill_no, type: StockCheckType.daily, remark },
      textOrEmpty,
    ),

  /** Sends a check, and gives its number. The header keeps that at once: a second try goes on with the same check. */
  async commitCheckOrder(
    header: CheckHeader,
    lines: readonly CheckOrderGoods[],
    { isFinished, savedLines = [], warehouseId = null, openRequests = openRequestsOf() }: CommitOptions,
  ): Promise<string> {
    const { remark, templateNo = null } = header;
    const forCreate = !header.bizBillNo;
    // Told again, a check that is booked by now would be refused, in place of saying how it has ended.
    if (header.bizBillNo && header.told?.remark !== remark) {
      await CheckService.updateCheckOrder(header.bizBillNo, remark);
      header.told = { remark };
    }
    const bizBillNo = header.bizBillNo || (await beginCheck(header, openRequests));
    header.bizBillNo = bizBillNo;
    const options = { forCreate, savedLines, remark, templateNo, warehouseId };
    const task = await SupplyBatchService.startBatchTask(
      StockCheckBatchCreateOrderProcessionDataInterface(bizBillNo, isFinished, lines, options),
      openRequests,
    );
    SupplyBatchService.requireSuccess(task);
    return bizBillNo;
  },

  checkOrderSearch: (request: ReturnType<typeof CheckOrderSearchRequest>) =>
    callServer('korvex.retail.product.search.stocktask.api/1.0.0/search', request, (result) =>
      CheckOrderPage.fromJson(result),
    ),

  checkOrderDetail: (request: ReturnType<typeof CheckOrderDetailGoodsRequest>) =>
    callServer('korvex.retail.stock.check.query.orderanditems/1.0.0', request, (result) =>
      withAsked(CheckOrder.fromJson(result), { bizBillNo: request.biz_bill_no }),
    ),

  /** A saved check with all its lines, as they were counted; those of one SKU's lots are one line. */
  async querySavedCheck(bizBillNo: string): Promise<CheckOrder> {
    if (!bizBillNo) throw new ServiceError({ message: '单据号不能为空' });
    const pages: CheckOrder[] = [];
    const lines = await BatchQueryUtil.batchQueryList(async (pageNo, pageSize) => {
      const request = CheckOrderDetailGoodsRequest(bizBillNo, { pageNo, pageSize });
      const page = await CheckService.checkOrderDetail(request);
      pages.push(page);
      return page.stockCheckItems ?? [];
    }, 20);
    // The last page may be an empty answer.
    return Object.assign(pages[0] as CheckOrder, { stockCheckItems: countedLines(lines) });
  },

  /** Voids a check. */
  closeCheckOrder: (biz_bill_no: string, warehouse_id: Id | null) =>
    postOrder(
      'korvex.retail.stock.biz.stockcheck.subtask/1.0.0/close',
      { biz_bill_no, warehouse_id },
      (result) => any.required.read(result, 'the voided check'),
    ),

  /** Whether a serial number can be counted for a SKU. */
  serialNoCheck: (sku_id: Id, serialNo: string): Promise<boolean> =>
    callServer(
      'korvex.retail.stock.biz.check.real.current.task.lot/1.0.0/check',
      { serial_nos: JSON.stringify([serialNo]), sku_id },
      (result) => bool.or(false).read(result, 'the serial number'),
    ).catch(throwNamingSerialNos),

  searchCheckTemplate: (apply_lpn_id: Id | null, page_no: number) =>
    callServer(
      'korvex.retail.stockcheck.search.template/1.0.0',
      { page_no, page_size: 20, apply_lpn_id },
      CheckTemplateSearchPage.fromApiResponse,
    ),

  async queryCheckTemplateGoodsPage(page_no: number, template_no: string, page_size = 100) {
    const shopId = await RetailAccount.getLpnId();
    return callServer(
      'korvex.retail.stockcheck.get.templateItem/1.0.0',
      { template_no, page_no, page_size, warehouse_id: shopId && shopId > 0 ? shopId : null },
      (result) =>
        PaginatorResponse.fromJson(unpacked(result), (item) => CheckTemplateGoodsItem.fromJson(item)),
    );
  },

  queryAllCheckTemplateGoods: (templateNo: string) =>
    BatchQueryUtil.batchQueryCounted(
      (pageNo, pageSize) => CheckService.queryCheckTemplateGoodsPage(pageNo, templateNo, pageSize),
      100,
    ),
};
