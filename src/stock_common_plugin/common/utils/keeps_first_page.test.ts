/*
 * Checks which page a chooser opens with: one kept for the shop, or one asked anew. Mocks stand in
 * for the shop's id and the server, and a page carries the number of its request, so the expected
 * rows show where it came from.
 */
import { expect, it, vi } from 'vitest';
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { keepsFirstPage } from './keeps_first_page';
import { ShopLevelCache } from './shop_level_cache';

it.each([
  [false, ['A1', 'A1', 'B4']],
  [true, ['A1', 'A2', 'B4']],
])('opens with the first page of this shop; renewed by pulling down: %j', async (isRenewed, opened) => {
  // The rows have two entries because a kept page of one row or none would be asked for again.
  const shopId = vi.spyOn(RetailAccount, 'getLpnId').mockResolvedValue(1);
  let shop = 'A';
  let count = 0;
  const pages = keepsFirstPage(
    new ShopLevelCache<readonly string[]>(),
    async () => [`${shop}${++count}`, '其他'],
    { isRenewed },
  );
  const first = await pages('', 1, null);
  // Passing the rows shown is a pull down. It asks in both cases, but only with `isRenewed` does
  // A2 replace the kept A1.
  expect(await pages('', 1, first)).toEqual(['A2', '其他']);
  const second = await pages('', 1, null);
  // A search asks and gets A3, which is not kept; so the new shop's page is B4.
  expect(await pages('水', 1, null)).toEqual(['A3', '其他']);
  shop = 'B';
  shopId.mockResolvedValue(2);
  expect([first, second, await pages('', 1, null)].map(([row]) => row)).toEqual(opened);
});

it('finds the first vendor of a new shop, and the second', async () => {
  vi.spyOn(RetailAccount, 'getLpnId').mockResolvedValue(1);
  const vendors: string[] = [];
  // The copy keeps a cached page from growing when the test pushes a vendor.
  const pages = keepsFirstPage(new ShopLevelCache<readonly string[]>(), async () => [...vendors]);
  for (const vendor of ['一', '二']) {
    await pages('', 1, null);
    vendors.push(vendor);
    expect(await pages('', 1, null)).toEqual(vendors);
  }
});
