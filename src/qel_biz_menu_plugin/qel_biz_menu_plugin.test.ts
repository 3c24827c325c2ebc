/*
 * Checks how answers from the host become subscription states and permissions. Each test puts in a
 * transport whose `call` gives a fixed reply, then asks through the public plugin object, so the
 * reading of the reply is tested along with the mapping.
 */
import { afterEach, expect, it } from 'vitest';
import { connectHost, type HostTransport, hostTransport } from '@/toolkit/host_link';
import { QelBizMenuPlugin, ShopAbilityStatus } from '.';

/**
 * Taken before any test replaces it, and put back after each one so that no fixed reply leaks into
 * the next.
 */
const before = hostTransport();
afterEach(() => connectHost(before));

/**
 * Replaces only `call` and keeps the rest of the transport. The returned array fills up as calls
 * are made, so it can be checked afterwards.
 */
function answer(reply: unknown) {
  const calls: unknown[] = [];
  const call: HostTransport['call'] = async (...sent) => {
    calls.push(sent);
    return reply;
  };
  connectHost({ ...before, call });
  return calls;
}

it.each([
  [1, ShopAbilityStatus.Normal],
  [2, ShopAbilityStatus.OutOfDate],
  [3, ShopAbilityStatus.UnOrder],
  [0, ShopAbilityStatus.Undefined],
  [4, ShopAbilityStatus.Undefined],
  [null, ShopAbilityStatus.Undefined],
])('reads the ability status %j as %s', async (reply, status) => {
  const calls = answer(reply);
  expect(await QelBizMenuPlugin.getShopAbilityStatus('PERM_GOODS_CENTER_ADD')).toBe(status);
  expect(calls).toEqual([
    ['qel_biz_menu_plugin', 'getShopAbilityStatus', { menuItemKey: 'PERM_GOODS_CENTER_ADD' }],
  ]);
});

it('takes a permission as refused unless the host grants it, and refuses an answer of another kind', async () => {
  answer(true);
  expect(await QelBizMenuPlugin.hasPermission('PERM_CASH_ORDER_TAKE')).toBe(true);
  answer(null);
  expect(await QelBizMenuPlugin.hasPermission('PERM_CASH_ORDER_TAKE')).toBe(false);
  // 1 is truthy but no boolean: the promise rejects instead of granting the permission.
  answer(1);
  await expect(QelBizMenuPlugin.hasPermission('PERM_CASH_ORDER_TAKE')).rejects.toThrow(TypeError);
});
