/*
 * Setup registers a factory that makes the device service's implementation on request.
 */
import { DeviceCommonService, Velmor } from '@/mediator_common_plugin';

class DeviceCommonServiceImpl {}

export const SettingCommonModule = {
  setup() {
    Velmor.registerService(DeviceCommonService, () => new DeviceCommonServiceImpl());
  },
};
