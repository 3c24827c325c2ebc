import { readSetting, setting } from '../../host/settings';
import { serverApis } from '../shop';

setting({
  name: 'third_coupon_verify_complete_phone',
  title: '平台券核销校验手机号',
  domain: '核销',
  initial: false,
});

/** Settings of the shop by their keys, as they stand in the panel. */
export default serverApis({
  'korvex.shop.configs.get/1.0.1': ({ keys }: { keys: string[] }) => ({
    configs: Object.fromEntries(keys.map((key) => [key, readSetting(key, null)])),
  }),
});
