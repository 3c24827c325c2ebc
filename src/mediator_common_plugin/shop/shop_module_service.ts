import { ServiceType } from '../velmor';

export interface ShopModuleService {
  /** Whether the headquarters has no closed organisation; null when the host doesn't know. */
  hqNoClosedOrg(): Promise<boolean | null>;
}

export const ShopModuleService = new ServiceType<ShopModuleService>('ShopModuleService');
