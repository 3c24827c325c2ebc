/*
 * Runs the observer and the permission utility against a fake host whose answer changes between
 * the steps. The steps share the flag `isNewSupplyChain`, so their order matters: 1 turns it on, a
 * removed answer rejects and leaves it on, and 2 gives false.
 */
import { expect, it } from 'vitest';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { StockPermUtils } from '../common/utils/stock_perm_utils';
import { AppNavigatorObserver } from './app_navigator_observer';

it('reads the supply chain anew when the app comes back on its first page, and keeps it through a failure', async () => {
  const host = fakeHost({ getShopAbilityStatus: 1 });
  const observer = new AppNavigatorObserver();
  const route = { args: null, instanceId: null };
  observer.onForeground({ ...route, name: '//stock/stock_flow' });
  expect(host.calls).toEqual([]);
  observer.onForeground({ ...route, name: '/' });
  // `onForeground` doesn't hand back its promise, so the flag has to be polled.
  await expect.poll(() => StockPermUtils.isNewSupplyChain).toBe(true);

  delete host.answers.getShopAbilityStatus;
  await expect(StockPermUtils.getNewSupplyChain()).rejects.toThrow();
  expect(StockPermUtils.isNewSupplyChain).toBe(true);
  host.answers.getShopAbilityStatus = 2;
  expect(await StockPermUtils.getNewSupplyChain()).toBe(false);
});
