export { AccountModuleService } from './account/account_module_service';
export { DeviceCommonService } from './device/device_common_service';
export { MemberCommonService } from './member/member_common_service';
export { ChainType } from './shop/chain_type';
export { ShopCommonService, type StoreListOptions } from './shop/shop_common_service';
export type { ShopListModel } from './shop/shop_list_model';
export { ShopModuleService } from './shop/shop_module_service';
export { ShopSelfFetchPointModelImpl } from './shop/shop_self_fetch_point_model_impl';
export { ServiceType, Velmor } from './velmor';
