/*
 * Runs RetailAccount against a fake host whose answers are listed by method name: a plain value is
 * the reply, and a function is called in its place, so that it can throw. Tests change the answers
 * of one host between two questions, which works because RetailAccount asks the host again each
 * time. The last test goes the other way and has the host call the app.
 */
import { expect, it, onTestFinished } from 'vitest';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { QelEventBus } from '../../qel_event_bus';
import { OfflineStatus, RetailAccount, ShopJoinType, ShopType } from './retail_account';

/**
 * Put among the answers, this makes the host's call itself fail, as opposed to a reply that can't
 * be read.
 */
const refuse = () => {
  throw new Error('The host is busy.');
};

it('reads one key of the shop, whatever the others hold', async () => {
  const host = fakeHost({
    getShopModel: '{"lpnId": 491391, "shopName": 7, "shopType": 3, "shopJoinType": 3}',
  });
  // Each getter reads its own key alone, so the number under shopName spoils nothing until
  // getShopName asks for it.
  expect(await RetailAccount.getLpnId()).toBe(491391);
  expect(await RetailAccount.getHqLpnId()).toBeNull();
  expect(await RetailAccount.isMultiChannel()).toBe(false);
  // The number is a position among the enum's values: 0 single, 1 hq, 2 offline, 3 online.
  expect(await RetailAccount.getShopType()).toBe(ShopType.online);
  // Join types have a table of their own, which goes from 2 to 4, so 3 is unknown there.
  expect(await RetailAccount.getShopJoinType()).toBe(ShopJoinType.undefined);
  await expect(RetailAccount.getShopName()).rejects.toThrow("the shop's shopName");

  host.answers.getShopModel = '{"shopType": 9, "shopJoinType": 4}';
  expect(await RetailAccount.getShopType()).toBe(ShopType.undefined);
  expect(await RetailAccount.getShopJoinType()).toBe(ShopJoinType.joinOperation);

  // The text is valid JSON but holds no object, so each key reads as missing rather than as an
  // error.
  host.answers.getShopModel = 'null';
  expect(await RetailAccount.getLpnId()).toBeNull();
  expect(await RetailAccount.getShopType()).toBe(ShopType.undefined);
});

// The first two are no text, the third is no JSON, and the last is JSON but no object. All must
// surface as a TypeError.
it.each([null, 7, 'no JSON', '[1]'])('refuses %j as an account', async (reply) => {
  fakeHost({ getAccountModel: reply });
  await expect(RetailAccount.accountId()).rejects.toThrow(TypeError);
});

it('takes a missing answer as no, as nothing cut, and passes on a failure only where nothing stands in', async () => {
  const host = fakeHost({ isOfflineMode: null, getBarcodeSubstringIndex: null, isWangShop: null });
  expect(await RetailAccount.isOfflineMode()).toBe(false);
  expect(await RetailAccount.getBarcodeSubstringIndex()).toBe(0);
  expect(await RetailAccount.isWangShop()).toBeNull();
  // With the same failure for both, the offline question rejects, while the barcode question falls
  // back to 0.
  Object.assign(host.answers, { isOfflineMode: refuse, getBarcodeSubstringIndex: refuse });
  await expect(RetailAccount.isOfflineMode()).rejects.toThrow('busy');
  expect(await RetailAccount.getBarcodeSubstringIndex()).toBe(0);
});

it.each([
  ['{"value": true}', true],
  ['{"value": 0}', false],
  ['{"value": 2}', true],
  ['{"value": "TRUE"}', true],
  ['{"value": "0"}', false],
  ['{"value": "false"}', false],
  ['{"value": ""}', null],
  ['{}', null],
  ['no JSON', null],
  [null, null],
  [refuse, null],
])('reads the setting %s as %s; null is the default', async (getBusinessConfig, expected) => {
  fakeHost({ getBusinessConfig });
  expect(await RetailAccount.getBusinessConfig('STOCK', 'STOCK_CHECK_VISIBILITY')).toBe(expected);
  // A default fills in only where the setting read as null. The rows that expect false must stay
  // false although the default is true.
  expect(await RetailAccount.getBusinessConfig('STOCK', 'STOCK_CHECK_VISIBILITY', true)).toBe(
    expected ?? true,
  );
});

it('sends a default only when there is one, false included', async () => {
  const host = fakeHost({ getBusinessConfig: '{}' });
  await RetailAccount.getBusinessConfig('PRODUCT', 'product_lot_manage');
  await RetailAccount.getBusinessConfig('PRODUCT', 'product_lot_manage', false);
  const asked = { business: 'PRODUCT', key: 'product_lot_manage', type: 'Boolean' };
  expect(host.calls.map((call) => call[2])).toEqual([asked, { ...asked, default: false }]);
});

it('posts each change of the offline mode on the event bus', async () => {
  const host = fakeHost();
  const seen: boolean[] = [];
  // Subscribing returns the function that unsubscribes, and it runs when the test ends, so the
  // listener doesn't outlast it.
  onTestFinished(QelEventBus.eventBus.on(OfflineStatus, (event) => seen.push(event.isOffline)));
  // Only a real true counts as offline; null and 1 are both posted as false.
  for (const value of [true, false, null, 1])
    host.callApp('retail_account_channel', 'onOfflineStatusChanged', value);
  await Promise.resolve();
  expect(seen).toEqual([true, false, false, false]);
});
