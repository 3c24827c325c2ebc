/*
 * Answers questions about the shop: its collection points, the stores of its chain, and whether it
 * is a chain at all. The two lists come from the server by HttpRequest and are read through
 * models, while the chain type comes from an ability status of QelBizMenuPlugin. Filters that are
 * empty are left out of the requests.
 */
import {
  ChainType,
  type ShopCommonService,
  ShopSelfFetchPointModelImpl,
  type StoreListOptions,
} from '@/mediator_common_plugin';
import { QelBizMenuPlugin, ShopAbilityStatus } from '@/qel_biz_menu_plugin';
import { HttpRequest } from '@/qel_net_plugin';
import { model, shownListOf } from '@/toolkit/model';
import { ShopListModelImpl } from '../model/shop_list_model_impl';

const SELF_FETCH_POINTS = 'korvex.retail.trade.selffetchpoint.name.query/1.0.0';
const CHAIN_STORES = 'korvex.retail.shop.hq.store.datapermission.page/1.0.0';

const selfFetchPoints = shownListOf(() => ShopSelfFetchPointModelImpl);

/**
 * This reply wraps its list in an object, whereas the collection points come as a bare list.
 */
class StorePage extends model('StorePage', { items: shownListOf(() => ShopListModelImpl) }) {}

export class ShopCommonServiceImpl implements ShopCommonService {
  async getSelfFetchPointList(storeStatuses?: string[] | null) {
    // For null the condition gives undefined and for an empty list 0; spreading either adds no
    // key.
    const params = { alias: '', ...(storeStatuses?.length && { store_statuses: storeStatuses }) };
    const { result } = await HttpRequest.post(SELF_FETCH_POINTS, { params });
    return selfFetchPoints.read(result, SELF_FETCH_POINTS);
  }

  /**
   * Returns one page of at most 100 stores, without a total. A caller that needs more must ask
   * again with the next pageNo.
   */
  async getChainPermissionStoreList(
    shopRoles: number[],
    storeName?: string | null,
    { pageNo = 1, storeStatuses }: StoreListOptions = {},
  ) {
    const params = {
      page_no: pageNo,
      page_size: 100,
      shop_role_list: shopRoles,
      ...(storeName && { store_name: storeName }),
      ...(storeStatuses?.length && { store_statuses: storeStatuses }),
    };
    const { result } = await HttpRequest.post(CHAIN_STORES, { params });
    return StorePage.fromJson(result).items;
  }

  async getChainType() {
    const status = await QelBizMenuPlugin.getShopAbilityStatus('PERM_NEW_RETAIL_CHAIN_MANAGE_ABILITY');
    // A chain whose subscription has run out is still one.
    const isChain = status === ShopAbilityStatus.Normal || status === ShopAbilityStatus.OutOfDate;
    return isChain ? ChainType.NewRetailChain : ChainType.Default;
  }
}
