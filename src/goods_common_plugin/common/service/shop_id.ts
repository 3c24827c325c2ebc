import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { ServiceError } from '@/qel_net_plugin';

/** The shop that is signed in. Changes of its goods name it, and without one nothing is sent. */
export async function signedInShopId() {
  const id = await RetailAccount.getLpnId();
  if (id === null) throw new ServiceError({ message: '未获取到店铺信息' });
  return id;
}
