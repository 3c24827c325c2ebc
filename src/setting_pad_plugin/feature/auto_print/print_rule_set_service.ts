import { callServer } from '@/qel_net_plugin';
import { bool, int, intOrText, model } from '@/toolkit/model';

const AUTO_PRINT = { key: 'hang_order_receipt_auto_print', business: 'PERIPHERAL' };
/** Nobody has set it yet: it shows as off, and the till prints as it did. */
export const NOT_SET = -1;
const Config = model('ShopConfig', { value: intOrText.or(NOT_SET) });
const SerialNo = model('RandomSerialNo', { status: int.or(NOT_SET) });

const isDone = (result: unknown) => bool.or(false).read(result, 'result');

/** Settings of the whole shop around its tickets; 1 is on. */
export const PrintRuleSetService = {
  queryShopAutoPrintConfig: () =>
    callServer(
      'korvex.retail.shop.global.config.query.one/2.0.0',
      AUTO_PRINT,
      (result) => Config.fromJson(result ?? {}).value,
    ),
  setAutoPrintStatus: (status: number) =>
    callServer(
      'korvex.retail.shop.global.config.set/1.0.0',
      { ...AUTO_PRINT, value: String(status) },
      isDone,
    ),
  queryShopRandomSerialConfig: () =>
    callServer(
      'korvex.retail.shopsetting.get.randomserialno/1.0.0',
      {},
      (result) => SerialNo.fromJson(result ?? {}).status,
    ),
  setRandomSerialNo: (status: number) =>
    callServer('korvex.retail.shopsetting.update.randomserialno/1.0.0', { status }, isDone),
};
