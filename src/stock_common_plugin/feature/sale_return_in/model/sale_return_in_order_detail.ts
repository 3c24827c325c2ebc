import { eitherKeys, idOrText, int, listOf, model, modelOf, rule, text } from '@/toolkit/model';

/** A flag that is a yes unless it is 0, also where it is absent. */
export const yesUnlessZero = rule<boolean>((value, where) =>
  typeof value === 'boolean' ? value : int.required.read(value, where) !== 0,
).or(true);

/** The shop that takes the goods back. */
export class SaleReturnInOrderToLpnInfoModel extends model(
  'SaleReturnInOrderToLpnInfoModel',
  eitherKeys({
    toLpnManagerPhone: text,
    toLpnAddress: text,
    toLpnId: idOrText,
    toLpnManagerName: text,
    toLpnName: text,
  }),
) {}

/** One SKU that a customer brought back. Quantities are thousandths; what ends in `Str` is in units or yuan. */
export class SaleReturnInOrderItemModel extends model(
  'SaleReturnInOrderItemModel',
  eitherKeys({
    id: idOrText,
    lpnId: idOrText,
    skuId: idOrText.or(0),
    skuNo: text,
    skuCode: text,
    skuName: text,
    skuSpec: text,
    skuUnit: text,
    productName: text,
    specifications: text,
    pictureUrl: text,
    unit: text,
    isSerialItem: yesUnlessZero,
    isLotCodeItem: yesUnlessZero,
    refundOrderNo: text,
    returnNum: int,
    returnNumStr: text,
    unconfirmedNum: int,
    unconfirmedNumStr: text,
    amountStr: text,
    withTaxIncomeStr: text,
    totalSell: int,
    createdAt: int,
    updatedAt: int,
    version: int,
  }),
) {}

/** What a customer brought back. It is received with an order of its own. */
export class SaleReturnInOrderModel extends model(
  'SaleReturnInOrderModel',
  eitherKeys({
    id: idOrText,
    lpnId: idOrText,
    groupId: idOrText,
    warehouseId: idOrText,
    warehouseName: text,
    toLpnInfo: modelOf(() => SaleReturnInOrderToLpnInfoModel),
    refundOrderNo: text,
    /** Its lots are known under this number. */
    sourceOrderNo: text,
    returnOrderItems: listOf(() => SaleReturnInOrderItemModel),
    returnOrderType: int,
    status: int,
    itemsNum: int,
    totalActualInAmountStr: text,
    totalEstimateInAmountStr: text,
    totalUnconfirmedNum: int,
    totalUnconfirmedNumStr: text,
    totalAmountStr: text,
    totalReturnAmount: int,
    totalReturnAmountStr: text,
    bizOperatorId: idOrText,
    bizOperatorName: text,
    returnTime: int,
    createdAt: int,
    updatedAt: int,
    version: int,
  }),
) {}

/** What the pages of a receipt tell each other of it. */
export interface SaleReturnInOrderBasicInfo {
  /** The number of the return, or that of its receipt when there is one (`isReceivingOrder`). */
  returnOrderNo: string | null;
  isReceivingOrder: boolean;
  /** The shop that takes the goods back, as a text. */
  warehouseId: string | null;
  warehouseName: string | null;
  /** As "2026-05-01 08:30:00". */
  businessTime: string | null;
  remark: string | null;
  /** The number that the lots of the return are known under, once it has been asked for. */
  returnSourceOrderNo: string | null;
  /** The number of the return, by which that is found. */
  sourceOrderNo: string | null;
  attachmentPhotos: string[] | null;
}
