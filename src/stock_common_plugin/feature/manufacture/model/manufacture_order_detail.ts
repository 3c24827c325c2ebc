import { Paginator } from '@/common_plugin/model/paginator';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import {
  bool,
  codeOf,
  eitherKeys,
  idOrText,
  int,
  list,
  listOf,
  model,
  modelOf,
  shownListOf,
  text,
} from '@/toolkit/model';
import { SupplyCustomField } from '../../../common/model/supply_custom_field';
import { ManufactureOrderStatus, ManufactureOrderType } from './manufacture_enum';
import { ManufactureOrderGoods } from './manufacture_order_goods';

const DAY = 86_400_000;
const TEN_MINUTES = 600_000;

const timeText = (time: number | null) => DateFormatUtils.toDateAndTime(time) ?? '-';
const startOfDay = (time: number) => new Date(time).setHours(0, 0, 0, 0);

/** An order that makes products of materials. Times are in milliseconds. */
export class ManufactureOrderDetail extends model(
  'ManufactureOrderDetail',
  eitherKeys({
    ...SupplyCustomField.ofOrder,
    bizBillNo: text,
    showOrderNo: text,
    orderType: codeOf(ManufactureOrderType),
    status: codeOf(ManufactureOrderStatus),
    lpnId: idOrText,
    warehouseName: text,
    /** Who gives the materials. */
    materialOutName: text,
    materialOutLpnId: idOrText,
    allotOrderNo: list(text.required),
    manufactureGroupId: idOrText,
    manufactureGroupName: text,
    /** When it begins and ends; the actual times are those that it took. */
    businessTime: int,
    businessEndTime: int,
    actualStartTime: int,
    actualEndTime: int,
    createdAt: int,
    operatorName: text,
    remark: text,
    cancelReason: text,
    attachmentPhotos: list(text.required),
    products: listOf(() => ManufactureOrderGoods),
    materials: listOf(() => ManufactureOrderGoods),
    splitMaterials: listOf(() => ManufactureOrderGoods),
  }),
) {
  /** A new order, which begins and ends as one of its type mostly does. */
  static begin(orderType = ManufactureOrderType.manufactureComplete) {
    const order = new ManufactureOrderDetail({ orderType, products: [], materials: [] });
    order.resetBusinessTimeRange();
    return order;
  }

  get displayStartTime() {
    return timeText(this.businessTime);
  }
  get displayEndTime() {
    return timeText(this.businessEndTime);
  }

  /** What is done already was made today; a plan begins in ten minutes and ends with its day. */
  resetBusinessTimeRange() {
    const now = Date.now();
    const isPlan = this.orderType === ManufactureOrderType.manufacturePlan;
    this.businessTime = isPlan ? now + TEN_MINUTES : startOfDay(now);
    this.businessEndTime = isPlan ? startOfDay(this.businessTime) + DAY - 1000 : now;
  }
}

/** An order in a list. */
export class ManufactureOrderPageItem extends model(
  'ManufactureOrderPageItem',
  eitherKeys({
    bizBillNo: text,
    createdAt: int,
    businessTime: int,
    businessEndTime: int,
    status: codeOf(ManufactureOrderStatus, null),
    itemsNum: int,
    totalPlanInNum: int,
    totalPlanInNumStr: text,
    warehouseName: text,
    operatorName: text,
    lpnId: idOrText,
    autoManufacture: bool,
  }),
) {
  get displayStartTime() {
    return timeText(this.businessTime);
  }
  get displayEndTime() {
    return timeText(this.businessEndTime);
  }
}

/** A page of orders, with how many there are of each status. */
export class ManufactureOrderPage extends model(
  'ManufactureOrderPage',
  eitherKeys({
    duringProcessNum: int,
    exceptionNum: int,
    cancelNum: int,
    finishNum: int,
    waitingProcessNum: int,
    partFinishNum: int,
    data: shownListOf(() => ManufactureOrderPageItem),
    paginator: modelOf(() => Paginator),
  }),
) {}
