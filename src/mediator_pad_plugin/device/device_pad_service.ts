import { ServiceType } from '@/mediator_common_plugin';

/** What the device settings offer to other modules on the tablet. */
export const DevicePadService = new ServiceType<object>('DevicePadService');
