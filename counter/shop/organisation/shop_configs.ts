/*
 * Declares two settings and answers the app when it asks for settings by key. Both APIs return the
 * same map from key to value; one takes the keys as a list, the other as JSON text that must be
 * read first.
 */
import { readJson } from '@/toolkit/host_link';
import { readDeclared, setting } from '../../host/settings';
import { serverApis } from '../shop';

setting({
  name: 'third_coupon_verify_complete_phone',
  title: '平台券核销校验手机号',
  domain: '核销',
  initial: false,
});

setting({
  name: 'use_standalone_subticket_template',
  title: '加餐分单用独立模版',
  domain: '设备',
  initial: '0',
  choices: [
    ['0', '关闭'],
    ['1', '开启'],
  ],
});

/** Settings of the shop by their keys, as they stand in the panel. */
const configsOf = (keys: string[]) => ({
  configs: Object.fromEntries(keys.map((key) => [key, readDeclared(key)])),
});

export default serverApis({
  'korvex.shop.configs.get/1.0.1': ({ keys }: { keys: string[] }) => configsOf(keys),
  'korvex.shop.configs/1.0.0/get': ({ keys }: { keys: string }) => configsOf(readJson(keys) as string[]),
});
