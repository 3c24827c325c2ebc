/*
 * Answers the key 'detectDeviceType' with JSON text from a setting, and every other key with null.
 */
import { setting } from '../host/settings';
import { twin } from '../host/twin';

const detectDeviceType = setting({
  name: 'detectDeviceType',
  domain: '设备',
  title: '绑定时核对型号',
  initial: '{"ym":1,"feie":1}',
});

export default twin('retail_device_channel', {
  get_qel_config: ({ key }) => (key === 'detectDeviceType' ? detectDeviceType.value : null),
});
