/*
 * Gathers the shop's settings and rights in one load. Its result decides which tabs and filters
 * there are, and `expressType` the first tab when the page's arguments name none.
 */
import { loads } from '@/common_plugin/load';
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { FulfillOrderService } from '@/trade_common_plugin/feature/fulfill_order/fulfill_order_service';
import { OrderCommonService } from '@/trade_common_plugin/feature/order/service/order_common_service';
import { privacyRight } from '@/trade_common_plugin/feature/privacy/privacy_right';
import { TradeChannel } from '@/trade_common_plugin/module/channel/trade_channel';

/** What the shop is like; the list waits for it. */
export const shop = loads('shop', async () => {
  // All six run at once, and one failure fails the whole load. Names and calls are matched by
  // position, so both lists must change together.
  const [shopType, showAllTab, subOnlineStockMode, isProcessSettingOpen, expressType, privacy] =
    await Promise.all([
      RetailAccount.getShopType(),
      TradeChannel.shouldShowFulfillListAllTab(),
      OrderCommonService.getSubOnlineStockMode(),
      OrderCommonService.queryProcessSettingConfig(),
      FulfillOrderService.getDefaultSelectedExpressType(),
      privacyRight('PERM_VIEW_DELIVERY_PRIVACY_INFO'),
    ]);
  return {
    shopType,
    showAllTab: showAllTab === true,
    subOnlineStockMode,
    isProcessSettingOpen,
    expressType,
    privacy,
  };
});
