import { ServiceType } from '../velmor';

/** What the device settings offer to other modules on any device. */
export const DeviceCommonService = new ServiceType<object>('DeviceCommonService');
