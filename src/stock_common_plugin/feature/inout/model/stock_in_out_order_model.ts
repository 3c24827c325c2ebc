import { Paginator } from '@/common_plugin/model/paginator';
import { codeOf, eitherKeys, idOrText, int, model, modelOf, shownListOf, text } from '@/toolkit/model';
import { StockOrderBizType } from '../../../common/definition/business_order_enum';
import { InOutOrderStatus } from './in_out_order_status';

/** An order in a list. Times are in milliseconds. */
export class StockInOutOrderItem extends model(
  'StockInOutOrderItem',
  eitherKeys({
    totalNumStr: text,
    businessTime: int,
    businessEndTime: int,
    operatorName: text,
    warehouseName: text,
    businessDetailName: text,
    customTypeName: text,
    createdAt: int,
    totalNum: int,
    itemsNum: int,
    bizBillNo: text,
    status: codeOf(InOutOrderStatus, InOutOrderStatus.unknown),
    lpnId: idOrText,
    orderBizType: codeOf(StockOrderBizType, StockOrderBizType.unknown),
  }),
) {}

/** A page of orders into and out of stock, with how many there are of each status. */
export class StockInOutOrderModel extends model(
  'StockInOutOrderModel',
  eitherKeys({
    draftNum: int,
    checkNum: int,
    refuseNum: int,
    finishedNum: int,
    closedNum: int,
    data: shownListOf(() => StockInOutOrderItem),
    paginator: modelOf(() => Paginator),
  }),
) {}
