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
import { mergeRoutes, VelmorRouterRegister } from './velmor_router_register';

it('keeps a name at its first place and takes the later page', () => {
  const early = () => 'early';
  const late = () => 'late';
  const merged = mergeRoutes([
    { '//verify/verify_coupons': early, '//new/page': early },
    { '//verify/verify_coupons': late },
  ]);
  const names = Object.keys(merged);
  expect([names.length, names.indexOf('//verify/verify_coupons'), names[114]]).toEqual([
    115,
    34,
    '//new/page',
  ]);
  expect(merged['//verify/verify_coupons']).toBe(late);
});

it('tells the host of all pages once, then sets the modules up', async () => {
  const host = fakeHost({ GET_TAVIK_ROUTER_NAMES: null, getShopAbilityStatus: 1, getTemplateType: 4 });
  const routes = VelmorRouterRegister.load();
  expect(host.calls.map(([channel]) => channel)).toEqual(['qel_route_plugin', 'qel_biz_menu_plugin']);
  const names = Object.keys(routes);
  expect(host.calls[0]?.[2]).toEqual({ names });
  expect([names[0], names[33], names[113]]).toEqual([
    '//stock/manufacture_order_display',
    '//verify/verify_coupons_detail',
    '//member/member_edit_page',
  ]);

  const common = [
    AccountModuleService,
    ShopModuleService,
    ShopCommonService,
    DeviceCommonService,
    MemberCommonService,
  ];
  for (const type of [...common, DevicePadService, MemberPadService])
    expect(Velmor.getService<object>(type)).toBeTruthy();
  expect(await Velmor.getService(SaleModuleService).getTemplateType()).toBe(4);
});
