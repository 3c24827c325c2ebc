import { bool, eitherKeys, idOrText, int, model, modelOf, text } from '@/toolkit/model';
import { Goods } from '../../product/model/goods';

/** What the server says of a scanned code. */
export class ScanResultInfo extends model(
  'ScanResultInfo',
  eitherKeys({
    /** 0 when the code cannot be used on this page. */
    state: int,
    /** Why. */
    message: text,
    code: int,
  }),
) {}

/** The one thing that bears a serial number. */
export class StockLotInfo extends model(
  'StockLotInfo',
  eitherKeys({ lpnId: idOrText, state: int, serialNo: text }),
) {}

export class StockOrderItemInfo extends model(
  'StockOrderItemInfo',
  eitherKeys({ bizBillNo: text, skuNo: text, applyNum: int }),
) {}

/** A goods that a scanned code can mean. */
export class StockSkuOrderInfo extends model(
  'StockSkuOrderInfo',
  eitherKeys({
    skuInfo: modelOf(() => Goods).required,
    /** Its SKU is in the order that the search was for. */
    inOrder: bool,
    scanResultInfo: modelOf(() => ScanResultInfo).required,
    /** There when the code is the serial number of one thing. */
    stockLotInfo: modelOf(() => StockLotInfo),
    orderItemInfo: modelOf(() => StockOrderItemInfo),
  }),
) {}
