import { ServiceType } from '../velmor';
import type { ChainType } from './chain_type';
import type { ShopListModel } from './shop_list_model';
import type { ShopSelfFetchPointModelImpl } from './shop_self_fetch_point_model_impl';

export interface StoreListOptions {
  /** Default: 1. A page holds up to 100 stores. */
  pageNo?: number;
  storeStatuses?: string[] | null;
}

/** What other modules ask about the shop. Each operation fails with the failure of its call. */
export interface ShopCommonService {
  /** The shop's collection points, of any status or of the given ones ("try", "valid", "protect"). */
  getSelfFetchPointList(storeStatuses?: string[] | null): Promise<ShopSelfFetchPointModelImpl[]>;
  /** The stores that the account may see, by their roles and a part of their name. */
  getChainPermissionStoreList(
    shopRoles: number[],
    storeName?: string | null,
    options?: StoreListOptions,
  ): Promise<ShopListModel[]>;
  getChainType(): Promise<ChainType>;
}

export const ShopCommonService = new ServiceType<ShopCommonService>('ShopCommonService');
