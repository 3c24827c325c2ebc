import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { ShopConfigService } from '@/common_plugin/service/shop_config_service';
import { callServer } from '@/qel_net_plugin';
import { keepSecret } from '@/toolkit/host_link';
import { bool, type Id, isObject, model, modelOf, shownListOf, snakeKeys } from '@/toolkit/model';
import { BuyerInfoEntity, OrderAddressInfoEntity } from '../model/buyer_info_entity';
import { ProcessShopModel, ShipperModel } from '../model/shops';

const DECRYPT = 'korvex.retail.trademanager.query.decryptBackInfo/2.0.0';
keepSecret(DECRYPT, 'encrypt_str');

/** The buyer of an order, in clear. */
export class PrivacyInfo extends model(
  'PrivacyInfo',
  snakeKeys({
    buyerInfo: modelOf(() => BuyerInfoEntity).required,
    orderAddressInfo: modelOf(() => OrderAddressInfoEntity).required,
  }),
) {}

export enum SubOnlineStockMode {
  independent = '1',
  dependOnHqStore = '2',
  dependOnOfflineStoreOrWarehouse = '3',
  unknown = '',
}

const PAGE_SIZE = 100;

/** One page of shops, of those that are in one of these states. */
const shopPage = (storeStatuses: readonly string[] | null, pageNo: number) => ({
  page_no: pageNo,
  page_size: PAGE_SIZE,
  store_statuses: storeStatuses?.length ? storeStatuses : null,
});

/** What several kinds of orders ask the server. */
export const OrderCommonService = {
  queryDecryptBackInfoAPI: (encryptStr: string) =>
    callServer(DECRYPT, { encrypt_str: encryptStr }, (result) => PrivacyInfo.fromJson(result)),

  /** Whether the shop shows its buyers' data to everybody; the head office decides, where there is one. */
  async getPrivacyDisplayInfoConfig() {
    const key = 'trade_user_privacy_info_display';
    const [lpnId, hqLpnId] = [await RetailAccount.getLpnId(), await RetailAccount.getHqLpnId()];
    return (await ShopConfigService.getShopConfigsWithLpnId([key], hqLpnId ?? lpnId))[key] === '1';
  },

  /** Where an online shop has its stock. */
  async getSubOnlineStockMode(): Promise<SubOnlineStockMode> {
    const key = 'sub_online_stock_model';
    const set = String((await ShopConfigService.getShopConfigs([key]))[key]);
    return Object.values(SubOnlineStockMode).find((mode) => mode === set) ?? SubOnlineStockMode.unknown;
  },

  /** Whether goods are made here; what can't be read is a no. */
  queryProcessSettingConfig: () =>
    callServer(
      'korvex.retail.ofc.dispatcher.query.processsettingconfig/1.0.0',
      null,
      (result) => isObject(result) && result.status === 1,
    ),

  /** The shops that process goods for this one. */
  getprocessshopList: async (storeStatuses: readonly string[] | null, pageNo = 1) =>
    callServer(
      'korvex.retail.ofc.dispatcher.list.processshop/1.0.0',
      { ...shopPage(storeStatuses, pageNo), send_lpn_id: await RetailAccount.getLpnId() },
      (result) => ProcessShops.fromJson(result).items,
    ),

  /** The stores and warehouses that ship orders. */
  getShipperList: (storeStatuses: readonly string[] | null, pageNo = 1) =>
    callServer(
      'korvex.retail.trade.warehouse.query/1.0.0',
      shopPage(storeStatuses, pageNo),
      (result) => Shippers.fromJson(result).items,
    ),

  /** Marks for whom of the buyer's relations an order is. */
  orderBirthdayRelationUpdate: (orderNo: string, relationIds: readonly Id[]) =>
    callServer(
      'korvex.scrm.order.relation.update/1.0.0',
      { order_no: orderNo, relation_list: relationIds },
      (result) => bool.required.read(result, 'relation'),
    ),
};

const ProcessShops = model('ProcessShops', { items: shownListOf(() => ProcessShopModel) });
const Shippers = model('Shippers', { items: shownListOf(() => ShipperModel) });
