import { ServiceType } from '@/mediator_common_plugin';

export interface SaleModuleService {
  /** The code of the shop's business template. */
  getTemplateType(): Promise<number>;
}

export const SaleModuleService = new ServiceType<SaleModuleService>('SaleModuleService');
