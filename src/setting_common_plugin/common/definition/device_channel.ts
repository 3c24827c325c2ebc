import { hostChannel, invoke, takes } from '@/toolkit/host_link';
import { text } from '@/toolkit/model';

const channel = hostChannel('retail_device_channel', {
  get_qel_config: takes<{ key: string }>().gives(text),
});

export const DeviceChannel = {
  /** JSON text: a brand whose entry is 0 is bound without checking that the model fits. */
  getQelConfig: () => invoke(channel, 'get_qel_config', { key: 'detectDeviceType' }),
};
