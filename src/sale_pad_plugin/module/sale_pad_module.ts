/*
 * Registers the sale service with a factory, so that setup itself builds no instance.
 */
import { Velmor } from '@/mediator_common_plugin';
import { SaleModuleService } from '@/mediator_pad_plugin';
import { SaleModuleServiceImpl } from './sale_module_service_impl';

export const SalePadModule = {
  setup() {
    Velmor.registerService(SaleModuleService, () => new SaleModuleServiceImpl());
  },
};
