/*
 * Answers two questions about how a shop is set up. The configuration comes from the server, the
 * lot setting from the account's business config.
 */
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { callServer } from '@/qel_net_plugin';
import { model, modelOf } from '@/toolkit/model';
import { StockShopConfig } from '../model/stock_shop_config';

/**
 * Unwraps the reply, so that callers get the StockShopConfig itself.
 */
const Answer = model('StockConfigAnswer', { supplyChainConfigVO: modelOf(() => StockShopConfig).required });

export const StockShopConfigService = {
  queryShopConfig: () =>
    callServer(
      'korvex.retail.stock.config/1.0.0/query',
      {},
      (result) => Answer.fromJson(result).supplyChainConfigVO,
    ),

  /** Whether the shop keeps lots. */
  queryLotSupport: () => RetailAccount.getBusinessConfig('PRODUCT', 'product_lot_manage', false),
};
