import { Paginator } from '@/common_plugin/model/paginator';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { readJson, writeJson } from '@/toolkit/host_link';
import {
  bool,
  codeOf,
  eitherKeys,
  idOrText,
  int,
  isObject,
  listOf,
  model,
  modelOf,
  number,
  rule,
  shownListOf,
  snakeKeys,
  text,
  toBool,
} from '@/toolkit/model';
import { SupplyCustomField } from '../../../common/model/supply_custom_field';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import { WarehouseJoinType } from '../../warehouse/model/warehouse_model';
import { AllotCheckConfig, StockAllotStatus, StockAllotType } from './allot_enum';
import type { LogisticsStatusItem } from './allot_logistics';
import { AllotOrderGoods } from './allot_order_goods';

/** Sums of a transfer, in thousandths, and who reviews it. */
class AllotExtInfo extends model('AllotExtInfo', {
  itemsNum: number.or(0).lenient,
  itemsCount: number.or(0).lenient,
  totalActualOutAmount: number.lenient,
  totalActualInAmount: number.lenient,
  allotCheckSwitch: toBool,
  /** The head office reviews it. */
  allotGroupCheckSwitch: toBool,
}) {}

/** The server keeps them as a JSON text. */
const extInfo = rule<AllotExtInfo>(
  (value, where) => {
    const json = text.required.read(value, where);
    return AllotExtInfo.fromJson(json ? readJson(json) : {});
  },
  (value) => writeJson(value.toJson()),
).or(new AllotExtInfo());

/** What a transfer and its row in the list both have. Times are in milliseconds. */
const transferFields = {
  bizBillNo: text,
  // A status that is new to this version is that of an order which the server works on.
  status: codeOf(StockAllotStatus, StockAllotStatus.processingOut),
  createdAt: int,
  operatorName: text,
  fromLpnId: idOrText,
  fromLpnName: text,
  toLpnId: idOrText,
  toLpnName: text,
  /** A day, as "2026-05-01". */
  estimatedArrivalTime: text,
  refusedReason: text,
  extInfoMap: extInfo.key('extInfo'),
};

const sumText = (sum: number | null) => (sum === null ? '-' : StockNumberConvert.showAmount(sum));

/** A transfer between two stores or warehouses, with its lines. */
export class AllotOrder extends model(
  'AllotOrder',
  eitherKeys(
    snakeKeys({
      ...SupplyCustomField.ofOrder,
      ...transferFields,
      /** What has left the sender, and what has come to the receiver. */
      outBizBillNo: text,
      inBizBillNo: text,
      businessType: codeOf(StockAllotType),
      remark: text,
      itemsCountStr: text,
      /** One of `AllotPriceType`; null is the cost price. */
      priceType: int,
      sendingGoodsTime: int,
      receivingGoodsTime: int,
      /** 1 for a parcel. */
      logisticsType: int,
      logisticsCompanyName: text,
      logisticsCompanyId: idOrText,
      logisticsOrderNo: text,
      ischangeOrder: bool,
      /** How the receiver is run; the server doesn't say so here. */
      inWareHouseJoinType: codeOf(WarehouseJoinType, WarehouseJoinType.unknown),
      businessOrderItems: listOf(() => AllotOrderGoods),
    }),
  ),
) {
  /** The newest event of its parcel, for the pages that show it. */
  latestLogistics: LogisticsStatusItem | null = null;

  get itemsNum() {
    return String(this.extInfoMap.itemsNum);
  }
  get itemsCount() {
    return sumText(this.extInfoMap.itemsCount);
  }
  get itemsOutCount() {
    return sumText(this.extInfoMap.totalActualOutAmount);
  }
  get itemsInCount() {
    return sumText(this.extInfoMap.totalActualInAmount);
  }
  get displayCreatedAt() {
    return DateFormatUtils.toDateAndTime(this.createdAt) ?? '-';
  }
  get displaySendingGoodsTime() {
    return DateFormatUtils.toDateAndTime(this.sendingGoodsTime) ?? '-';
  }

  /** Who reviews it; the setting may have changed since it was made. */
  get allotCheckConfig(): AllotCheckConfig {
    const { allotCheckSwitch, allotGroupCheckSwitch } = this.extInfoMap;
    return checkConfigOf(allotCheckSwitch, allotGroupCheckSwitch);
  }
}

/** Whether a carrier brings it. */
export const hasParcel = ({ logisticsType, logisticsCompanyId }: AllotOrder) =>
  logisticsType === 1 && !!logisticsCompanyId;

export const checkConfigOf = (isOn: boolean, isByCenter: boolean) => {
  if (!isOn) return AllotCheckConfig.close;
  return isByCenter ? AllotCheckConfig.checkByCenter : AllotCheckConfig.checkByStore;
};

/** A transfer in a list. */
export class AllotOrderPageItem extends model('AllotOrderPageItem', eitherKeys(snakeKeys(transferFields))) {}

class Items extends model('AllotOrderPageData', { items: shownListOf(() => AllotOrderPageItem) }) {}

/** A page of transfers, with how many there are of some statuses. */
export class AllotOrderPage extends model(
  'AllotOrderPage',
  eitherKeys(
    snakeKeys({
      waitCommitNum: int,
      toCheckNum: int,
      toOutNum: int,
      toInNum: int,
      refusedNum: int,
      data: modelOf(() => Items),
      paginator: modelOf(() => Paginator),
    }),
  ),
) {
  /** Some searches have the rows at the top. */
  static fromReply(reply: unknown): AllotOrderPage {
    return AllotOrderPage.fromJson(isObject(reply) && !reply.data ? { ...reply, data: reply } : reply);
  }
}
