import { callServer } from '@/qel_net_plugin';
import { any, type Id, record } from '@/toolkit/model';

/** What nobody has set may be missing, and so may all of it. */
const readConfigs = (result: unknown) =>
  record(any).or({}).read(record(any).required.read(result, 'result').configs, 'configs');

/** Settings of a shop by their keys, as the server keeps them: the text "1" here, a number or true there. */
export const ShopConfigService = {
  /** Those of the shop that is signed in. */
  getShopConfigs: (keys: string[]) =>
    callServer('korvex.shop.configs/1.0.0/get', { keys: JSON.stringify(keys) }, readConfigs),
  /** Those of any shop, such as the head office. */
  getShopConfigsWithLpnId: (keys: string[], lpnId: Id | null) =>
    callServer('korvex.shop.configs.get/1.0.1', { keys, lpn_id: lpnId }, readConfigs),
};
