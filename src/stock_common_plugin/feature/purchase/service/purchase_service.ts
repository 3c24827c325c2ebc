import { callServer } from '@/qel_net_plugin';
import { bool, model } from '@/toolkit/model';

export class PurchaseSettingModel extends model('PurchaseSettingModel', {
  /** Nobody can apply for more than can be allocated. */
  allocatableStockLimit: bool,
  /** Purchases are received only with the order that they belong to. */
  purchaseInIfRelated: bool,
}) {}

export const PurchaseService = {
  queryPurchaseSetting: () =>
    callServer('korvex.retail.stock.scm.warehouse.config.api.query.purchase/1.0.0/setting', {}, (result) =>
      PurchaseSettingModel.fromJson(result),
    ),
};
