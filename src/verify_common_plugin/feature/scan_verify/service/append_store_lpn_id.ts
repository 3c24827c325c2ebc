import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import type { Id } from '@/toolkit/model';

/** The store to verify for: the given one, else the account's first. Null when there is none. */
export async function storeFor(given: Id | null = null): Promise<Id | null> {
  const store = given ?? (await RetailAccount.firstStoreLpnId());
  return store === -1 ? null : store;
}

/** The parameters of a request with that store; without one the key isn't sent. */
export const appendStoreLpnId = async (params: Record<string, unknown>, given: Id | null = null) => ({
  ...params,
  store_lpn_id: await storeFor(given),
});
