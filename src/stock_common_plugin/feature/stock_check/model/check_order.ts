import { Paginator } from '@/common_plugin/model/paginator';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import {
  codeOf,
  eitherKeys,
  type Id,
  idOrText,
  int,
  listOf,
  model,
  modelOf,
  number,
  shownListOf,
  snakeKeys,
  text,
} from '@/toolkit/model';
import { StockCheckStatus, StockCheckType } from './check_enum';
import { CheckOrderGoods } from './check_goods';

const timeText = (time: number | null) => DateFormatUtils.toDateAndTime(time) ?? '-';

/** What a check and its row in the list both have. Times are in milliseconds. */
const checkFields = {
  bizBillNo: text,
  createdAt: int,
  /** When the count began. */
  businessTime: int,
  status: codeOf(StockCheckStatus, StockCheckStatus.other),
  type: codeOf(StockCheckType, null),
  operatorName: text,
  warehouseName: text,
  warehouseId: idOrText,
  /** How many SKUs. */
  totalSize: int,
};

/** A stock check with its lines. What ends in `Str` is in units or yuan. */
export class CheckOrder extends model(
  'CheckOrder',
  eitherKeys(
    snakeKeys({
      ...checkFields,
      sourceTaskNo: text,
      sourceTaskName: text,
      taskName: text,
      templateNo: text,
      templateName: text,
      remark: text,
      totalNum: number,
      totalCheckInNumStr: text,
      totalCheckOutNumStr: text,
      totalCheckInSalePriceStr: text,
      totalCheckOutSalePriceStr: text,
      stockCheckItems: listOf(() => CheckOrderGoods),
    }),
  ),
) {
  get displayBusinessTime() {
    return timeText(this.businessTime);
  }
  get displayCreatedAt() {
    return timeText(this.createdAt);
  }
}

export class CheckOrderPageItem extends model(
  'CheckOrderPageItem',
  eitherKeys({ ...checkFields, totalNumStr: text }),
) {
  get displayBusinessTime() {
    return timeText(this.businessTime);
  }
}

export class CheckOrderPage extends model(
  'CheckOrderPage',
  eitherKeys({ stockTaskModels: shownListOf(() => CheckOrderPageItem), paginator: modelOf(() => Paginator) }),
) {}

export interface CheckOrderFilter {
  /** "[3]": the statuses, as a text. */
  taskStatus?: string | null;
  /** As "2026-05-01 00:00:00". */
  startTime?: string | null;
  endTime?: string | null;
  nameOrNo?: string | null;
}

/** A page of the shop's own checks. */
export const CheckOrderSearchRequest = (page_no: number, filter: CheckOrderFilter = {}) => ({
  page_no,
  page_size: 20,
  task_status: filter.taskStatus,
  task_level: 2,
  type: StockCheckType.daily,
  start_time: filter.startTime,
  end_time: filter.endTime,
  name_or_no: filter.nameOrNo,
});

/** A check with a page of its lines. */
export const CheckOrderDetailGoodsRequest = (
  bizBillNo: string,
  page: { pageNo: number; pageSize: number; warehouseId?: Id | null },
) => ({
  page_no: page.pageNo,
  page_size: page.pageSize,
  warehouse_id: page.warehouseId,
  biz_bill_no: bizBillNo,
  show_item: true,
});
