/*
 * Checks how page routes are merged and what loading them tells the host. The first test works on
 * small hand-made tables; the second loads the real register against a fake host and then looks
 * the services up.
 */
import { expect, it } from 'vitest';
import {
  AccountModuleService,
  DeviceCommonService,
  MemberCommonService,
  ShopCommonService,
  ShopModuleService,
  Velmor,
} from '@/mediator_common_plugin';
import { DevicePadService, MemberPadService, SaleModuleService } from '@/mediator_pad_plugin';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { routeNames } from './route_names';
import { mergeRoutes, VelmorRouterRegister } from './velmor_router_register';

it('takes the later page of a name, and puts names that the host does not know last', () => {
  const early = () => 'early';
  const late = () => 'late';
  const merged = mergeRoutes([
    { '//new/page': early, '//verify/verify_coupons': early },
    { '//verify/verify_coupons': late },
  ]);
  // Compares entries rather than objects because `toEqual` ignores the order of keys, and the
  // order matters here.
  expect(Object.entries(merged)).toEqual([
    ['//verify/verify_coupons', late],
    ['//new/page', early],
  ]);
});

it('tells the host of all pages once, then sets the modules up', async () => {
  const host = fakeHost({ GET_TAVIK_ROUTER_NAMES: null, getShopAbilityStatus: 1, getTemplateType: 4 });
  const routes = VelmorRouterRegister.load();
  // Read straight after `load` with no await, so both calls must be made synchronously, the routes
  // before the menu.
  expect(host.calls.map(([channel]) => channel)).toEqual(['qel_route_plugin', 'qel_biz_menu_plugin']);
  const names = Object.keys(routes);
  expect(host.calls[0]?.[2]).toEqual({ names });
  // The names the host knows lead in their given order; further pages may follow.
  expect(names.slice(0, routeNames.length)).toEqual(routeNames);

  const common = [
    AccountModuleService,
    ShopModuleService,
    ShopCommonService,
    DeviceCommonService,
    MemberCommonService,
  ];
  for (const type of [...common, DevicePadService, MemberPadService])
    expect(Velmor.getService<object>(type)).toBeTruthy();
  // The 4 is the fake host's reply, so the service is shown to reach the host.
  expect(await Velmor.getService(SaleModuleService).getTemplateType()).toBe(4);
});
