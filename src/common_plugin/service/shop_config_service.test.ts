/*
 * Reads shop settings through both server calls against a demo host, then with answers that hold
 * no settings or malformed ones.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { ShopConfigService } from './shop_config_service';

const NEEDS_PHONE = 'third_coupon_verify_complete_phone';

it('reads settings in both ways, changed or not', async () => {
  const counter = demoHost();
  counter.set('sub_online_stock_model', '3');
  const configs = { sub_online_stock_model: '3', [NEEDS_PHONE]: false };
  const keys = [...Object.keys(configs), 'unheard_of'];
  // `unheard_of` is asked for, but is simply absent from the result.
  expect(await ShopConfigService.getShopConfigs(keys)).toEqual(configs);
  expect(await ShopConfigService.getShopConfigsWithLpnId(keys, 7)).toEqual(configs);

  // A null `configs` reads as no settings, while a text in its place is rejected.
  counter.answer('korvex.shop.configs/1.0.0/get', { configs: null });
  expect(await ShopConfigService.getShopConfigs(keys)).toEqual({});
  counter.answer('korvex.shop.configs/1.0.0/get', { configs: 'none' });
  await expect(ShopConfigService.getShopConfigs(keys)).rejects.toThrow();
});
