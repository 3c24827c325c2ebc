import { Velmor } from '@/mediator_common_plugin';
import { DevicePadService } from '@/mediator_pad_plugin';

class DevicePadServiceImpl {}

export const SettingPadModule = {
  setup() {
    Velmor.registerService(DevicePadService, () => new DevicePadServiceImpl());
  },
};
