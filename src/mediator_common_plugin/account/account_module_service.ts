import { ServiceType } from '../velmor';

/** The account module offers nothing to others yet. */
export const AccountModuleService = new ServiceType<object>('AccountModuleService');
