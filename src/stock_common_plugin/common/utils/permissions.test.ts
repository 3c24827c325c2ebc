/*
 * Runs the permission utilities against a fake host, to see what a clerk is allowed before, after
 * and without an answer of the server. `hostWith` holds the stored flags and the account in plain
 * objects, which a test changes or reads while a request is open. The price permission lives in
 * module state shared by these tests, so each one relies on the reset at the start of an update.
 */
import { expect, it } from 'vitest';
import { HostError } from '@/toolkit/host_link';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { StockDataPermissionUtils as Prices } from './stock_data_permission_utils';
import { StockPermUtils } from './stock_perm_utils';

/**
 * Sets up a host for shop 7 and clerk a. `answer` gives the server's result and may return a
 * promise, which keeps the request open or makes it fail.
 */
function hostWith(stored: Record<string, boolean>, answer: () => unknown) {
  const account = { accountId: 'a' };
  const host = fakeHost({
    // Turned into text at each call, so that a changed `accountId` counts from the next update on.
    getAccountModel: () => JSON.stringify(account),
    getShopModel: JSON.stringify({ lpnId: 7 }),
    trackCrashReport: null,
    // A key that was never stored gives null, which the update takes for a no.
    getBOOL: (args: unknown) => stored[(args as { key: string }).key] ?? null,
    setBOOL: (args: unknown) => {
      const { key, value } = args as { key: string; value: boolean };
      stored[key] = value;
      return null;
    },
    POST: async () => JSON.stringify({ code: 200, result: await answer() }),
  });
  return { account, host };
}

it('shows purchase prices as the server last said of this clerk, until it has answered', async () => {
  const stored: Record<string, boolean> = { a7purchasePrice: true };
  let answerNow = (_: boolean) => {};
  const { account } = hostWith(
    stored,
    () =>
      new Promise<boolean>((resolve) => {
        // Hands the open request to the test, which then decides when and in which order the
        // answers arrive.
        answerNow = resolve;
      }),
  );

  const first = Prices.updatePurchasePriceDataPermission();
  await expect.poll(() => Prices.hasPurchasePricePermission).toBe(true);
  const answerFirst = answerNow;

  account.accountId = 'b';
  const second = Prices.updatePurchasePriceDataPermission();
  // There is no await since the call: the permission must be gone before the update first waits,
  // or clerk b would see the prices by a's right.
  expect(Prices.hasPurchasePricePermission).toBe(false);
  // Waits until the second request has reached the server; before that, `answerNow` would still
  // answer the first.
  await expect.poll(() => answerNow).not.toBe(answerFirst);
  // The late answer is about a7, while the current key is b7. It is stored for clerk a but must
  // not change what b may see.
  answerFirst(true);
  await first;
  expect(Prices.hasPurchasePricePermission).toBe(false);
  answerNow(true);
  expect(await second).toBe(true);
  expect(Prices.hasPurchasePricePermission).toBe(true);
  // Polled because the update doesn't wait for the flag to be stored.
  await expect.poll(() => stored).toEqual({ a7purchasePrice: true, b7purchasePrice: true });
});

it('forgets what it last knew of the prices when the server gives no answer, and says so', async () => {
  const stored: Record<string, boolean> = { a7purchasePrice: true };
  // The stored yes is taken first; the failure then turns both it and the permission into a no,
  // and the error still reaches the caller.
  hostWith(stored, () => Promise.reject(new HostError('offline', '断网了')));
  await expect(Prices.updatePurchasePriceDataPermission()).rejects.toThrow('断网了');
  expect(Prices.hasPurchasePricePermission).toBe(false);
  await expect.poll(() => stored).toEqual({ a7purchasePrice: false });
});

it.each([null, 'yes', {}])('takes %j, which asking again would not change, for a no', async (answer) => {
  hostWith({ a7purchasePrice: true }, () => answer);
  expect(await Prices.updatePurchasePriceDataPermission()).toBe(false);
  expect(Prices.hasPurchasePricePermission).toBe(false);
});

it('says why the clerk may not do something', async () => {
  const host = fakeHost({ hasPermission: true });
  expect(await StockPermUtils.hasPermissionAndAbility('PERM_STOCK_CHECK_EDIT')).toBe(true);
  // Changes the answer of the same host, so the next question is refused.
  host.answers.hasPermission = false;
  expect(await StockPermUtils.permissionAndAbilityNotice('PERM_STOCK_CHECK_EDIT')).toBe(
    '暂无权限，请联系管理员开通',
  );
});
