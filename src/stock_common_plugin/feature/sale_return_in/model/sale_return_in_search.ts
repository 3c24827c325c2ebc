import { Paginator } from '@/common_plugin/model/paginator';
import {
  codeOf,
  eitherKeys,
  idOrText,
  int,
  list,
  listOf,
  model,
  modelOf,
  record,
  shownListOf,
  snakeKeys,
  text,
} from '@/toolkit/model';
import { SaleReturnInOrderToLpnInfoModel, yesUnlessZero } from './sale_return_in_order_detail';

/** How far a return is, as the list numbers it. */
export enum SaleReturnInOrderStatus {
  /** Chosen in filters only. */
  all = -1,
  waitingIn = 1,
  waitingConfirm = 5,
  finished = 2,
}

/** The same, as its detail numbers it. */
export enum SaleReturnInOrderDetailStatus {
  waitingIn = 0,
  finished = 1,
  waitingConfirm = 4,
}

const SALE_RETURN = 4;

interface SaleReturnInOrderFilter {
  /** As "2026-05-01 00:00:00". */
  startTime?: string | null;
  endTime?: string | null;
  status?: SaleReturnInOrderStatus | null;
}

export const SaleReturnInOrderSearchRequest = (
  nameOrNo: string | null,
  page_no: number,
  { startTime, endTime, status = null }: SaleReturnInOrderFilter = {},
) => ({
  type: SALE_RETURN,
  status: status === SaleReturnInOrderStatus.all ? null : status,
  page_no,
  page_size: 20,
  start_time: startTime,
  end_time: endTime,
  name_or_no: nameOrNo,
});

/** The first 100 lines are all that is shown. */
export const SaleReturnInOrderDetailRequest = (biz_bill_no: string) => ({
  type: SALE_RETURN,
  page_no: 1,
  page_size: 100,
  show_item: false,
  biz_bill_no,
});

/** What a return and its row in the list both have. Times are in milliseconds, texts in units or yuan. */
const returnFields = {
  lpnId: idOrText,
  bizBillNo: text,
  sourceOrderNo: text,
  warehouseId: idOrText,
  warehouseName: text,
  operatorName: text,
  toLpnInfo: modelOf(() => SaleReturnInOrderToLpnInfoModel),
  returnOrderType: int,
  itemsNum: int,
  itemsNumStr: text,
  totalEstimateNumStr: text,
  totalActualNumStr: text,
  totalEstimateInAmountStr: text,
  totalActualInAmountStr: text,
  totalUnconfirmedNumStr: text,
  createdAt: int,
  updatedAt: int,
};

export class SaleReturnInOrderSearchResultItem extends model(
  'SaleReturnInOrderSearchResultItem',
  eitherKeys({
    ...returnFields,
    type: int,
    adminId: idOrText,
    status: codeOf(SaleReturnInOrderStatus, null),
  }),
) {}

export class SaleReturnInOrderSearchResult extends model(
  'SaleReturnInOrderSearchResult',
  eitherKeys({
    paginator: modelOf(() => Paginator),
    items: shownListOf(() => SaleReturnInOrderSearchResultItem),
  }),
) {}

export class SaleReturnInOrderDetailResultItem extends model(
  'SaleReturnInOrderDetailResultItem',
  eitherKeys({
    skuId: idOrText,
    skuNo: text,
    productName: text,
    specifications: text,
    pictureUrl: text,
    barCodes: list(text.required),
    unit: text,
    isLotCodeItem: yesUnlessZero,
    isSerialItem: yesUnlessZero,
    isMultiUnit: yesUnlessZero,
    estimateNumStr: text,
    actualNumStr: text,
    /** What was to come in, and what came. */
    estimateInNumStr: text,
    actualInAmountStr: text,
    orderUnitEstimateInNumStr: text,
    withTaxIncomeStr: text,
  }),
) {}

export class SaleReturnInOrderDetailResult extends model(
  'SaleReturnInOrderDetailResult',
  eitherKeys({
    ...returnFields,
    id: idOrText,
    paginator: modelOf(() => Paginator),
    status: codeOf(SaleReturnInOrderDetailStatus),
    items: listOf(() => SaleReturnInOrderDetailResultItem).or([]),
    /** Serial numbers by SKU id, as far as they could be asked for. */
    serialNosMap: record(list(text.required)),
  }),
) {}

/** The serial numbers of one SKU that came back. */
export class SaleReturnInOrderSerialNosDetail extends model(
  'SaleReturnInOrderSerialNosDetail',
  eitherKeys(
    snakeKeys({
      skuId: idOrText.required,
      lossSerialNos: list(text.required),
      goodSerialNos: list(text.required),
      serialNos: list(text.required),
    }),
  ),
) {}
