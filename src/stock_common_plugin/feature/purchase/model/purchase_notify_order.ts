import { eitherKeys, idOrText, int, list, model, modelOf, snakeKeys, text } from '@/toolkit/model';

/** The store that sends the goods. */
export class FromLpnInfo extends model(
  'FromLpnInfo',
  eitherKeys(snakeKeys({ fromLpnName: text, fromLpnId: idOrText })),
) {}

/** The receipt that somebody has begun of an announced purchase. */
export class NotifyDraftOrder extends model(
  'NotifyDraftOrder',
  eitherKeys(
    snakeKeys({
      bizBillNo: text,
      /** A code of `BusinessOrderStatus`. */
      status: int,
      lpnId: idOrText,
      businessTime: int,
      remark: text,
      attachmentPhotos: list(text.required),
    }),
  ),
) {}

/** Announces goods that the store will get. */
export class PurchaseNotifyOrder extends model(
  'PurchaseNotifyOrder',
  eitherKeys(
    snakeKeys({
      bizBillNo: text,
      warehouseId: idOrText,
      sourceOrderNo: text,
      fromLpnInfo: modelOf(() => FromLpnInfo),
      draftOrderDto: modelOf(() => NotifyDraftOrder),
    }),
  ),
) {}
