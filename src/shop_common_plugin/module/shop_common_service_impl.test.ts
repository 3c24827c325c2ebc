/*
 * Checks what the shop service sends and how it reads the replies, with a fake host in place of
 * the real one. The helper ask answers a single request with a given result and returns the sent
 * params beside the service's reply.
 */
import { expect, it } from 'vitest';
import { ChainType } from '@/mediator_common_plugin';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { ShopCommonServiceImpl } from './shop_common_service_impl';

const service = new ShopCommonServiceImpl();

/** What the server was sent, and what the caller got. */
async function ask<Reply>(result: unknown, question: () => Promise<Reply>) {
  // The host is set up before the question runs, and anew for each one, so the first call recorded
  // belongs to this question.
  const host = fakeHost({ POST: JSON.stringify({ code: 200, result }) });
  const reply = await question();
  const sent = host.calls[0]?.[2];
  expect(sent).toMatchObject({ use_velmor: true });
  return { params: (sent as { params: object }).params, reply };
}

it('asks for collection points, by status only when there is one', async () => {
  // group_id is not part of the model and is missing from the expected reply.
  const points = [{ id: 7, alias: '西门', store_status: 'valid', org_category: 'store', group_id: 1 }];
  const all = await ask(points, () => service.getSelfFetchPointList([]));
  // An empty list of statuses is left out of the request, not sent as an empty filter.
  expect(all.params).toEqual({ alias: '' });
  expect(all.reply).toEqual([{ id: 7, alias: '西门', storeStatus: 'valid', orgCategory: 'store' }]);
  const some = await ask([], () => service.getSelfFetchPointList(['try']));
  expect(some.params).toEqual({ alias: '', store_statuses: ['try'] });
  // A reply of the wrong shape rejects instead of passing as an empty list.
  await expect(ask({ items: [] }, () => service.getSelfFetchPointList())).rejects.toThrow('expected a list');
});

it('asks for the stores of a chain', async () => {
  const all = await ask({}, () => service.getChainPermissionStoreList([2, 7], ''));
  // The empty name is left out as well, and a reply without items is read as no stores.
  expect(all).toEqual({ params: { page_no: 1, page_size: 100, shop_role_list: [2, 7] }, reply: [] });
  const options = { pageNo: 3, storeStatuses: ['valid'] };
  const some = await ask({ items: [{ storeName: '城西店', storeLpnId: 12 }] }, () =>
    service.getChainPermissionStoreList([2], '城西', options),
  );
  expect(some.params).toMatchObject({ page_no: 3, store_name: '城西', store_statuses: ['valid'] });
  expect(some.reply).toMatchObject([{ storeName: '城西店', storeLpnId: 12, isOnlineOpen: null }]);
});

// Codes 1 and 2 both count as a chain; 3 and 0 fall back to the default.
it.each([
  [1, ChainType.NewRetailChain],
  [2, ChainType.NewRetailChain],
  [3, ChainType.Default],
  [0, ChainType.Default],
])('reads the ability code %i as %s', async (code, chainType) => {
  fakeHost({ getShopAbilityStatus: code });
  expect(await service.getChainType()).toBe(chainType);
});
