/*
 * Registers the plugin's two services with Velmor as factories, so setup itself constructs
 * neither; looking one up depends on setup having run.
 */
import { ShopCommonService, ShopModuleService, Velmor } from '@/mediator_common_plugin';
import { ShopCommonServiceImpl } from './shop_common_service_impl';
import { ShopModuleServiceImpl } from './shop_module_service_impl';

export const ShopCommonModule = {
  setup() {
    Velmor.registerService(ShopModuleService, () => new ShopModuleServiceImpl());
    Velmor.registerService(ShopCommonService, () => new ShopCommonServiceImpl());
  },
};
