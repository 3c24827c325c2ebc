import { codeOf, idOrText, int, list, model, snakeKeys, text } from '@/toolkit/model';
import { BusinessOrderStatus, StockOrderBizType } from '../definition/business_order_enum';

/** The receipt that somebody has begun of goods that were announced; all fields are empty when there is none. */
export class StockCheckNotifyOrderResult extends model(
  'StockCheckNotifyOrderResult',
  snakeKeys({
    bizBillNo: text,
    idempotentNo: text,
    businessTime: int,
    businessEndTime: int,
    customType: idOrText,
    orderBizType: codeOf(StockOrderBizType, StockOrderBizType.unknown),
    createdAt: int,
    type: int,
    /** The order that announced the goods. */
    sourceOrderNo: text,
    version: int,
    /** The store that holds the draft. */
    lpnId: idOrText,
    updatedAt: int,
    groupId: idOrText,
    attachmentPhotos: list(text.required),
    vendorId: idOrText,
    adminId: idOrText,
    id: idOrText,
    parentOrderNo: text,
    showOrderNo: text,
    status: codeOf(BusinessOrderStatus, null),
  }),
) {}
