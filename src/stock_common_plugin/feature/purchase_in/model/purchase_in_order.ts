import { any, eitherKeys, idOrText, model, snakeKeys, text } from '@/toolkit/model';
import { StockInOutOrderDetailModel } from '../../inout/model/stock_in_out_order_detail_model';
import { StockInOutOrderItem } from '../../inout/model/stock_in_out_order_model';

/** The header of an order of goods that come from a vendor. */
export class PurchaseInOrderDetailModel extends model(
  'PurchaseInOrderDetailModel',
  eitherKeys(
    snakeKeys({
      statusStr: text,
      settlementWay: any,
      withTaxAmountStr: text,
      /** A draft that has been begun for the same purchase. */
      draftOrderNo: text,
      draftLpnId: idOrText,
    }),
  ),
  StockInOutOrderDetailModel,
) {}

/** Such an order in a list. */
export class PurchaseInOrderItem extends model(
  'PurchaseInOrderItem',
  eitherKeys({ vendorName: text, sourceOrderNo: text }),
  StockInOutOrderItem,
) {}
