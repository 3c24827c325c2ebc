/*
 * Keeps the stores of the chain and answers two searches over them: one for the places where
 * customers fetch orders, one for a list in pages. The setting for the tablet's own store takes
 * its choices from the same rows, so they have to be declared first.
 */
import { setting } from '../../host/settings';
import { records, serverApis } from '../shop';

interface Store {
  id: number;
  name: string;
  /** 2 is a store of the chain, 7 a franchise. */
  role: number;
  status: 'try' | 'valid' | 'protect' | 'close';
  /**
   * The same for all rows, and not the id of one of them.
   */
  hqId: number;
  /** Customers can fetch their orders here. */
  pickup: boolean;
}

export const stores = records<Store>('stores', () => [
  { id: 41001, name: '青禾生活·湖滨店', role: 2, status: 'valid', hqId: 41000, pickup: true },
  { id: 41002, name: '青禾生活·城西店', role: 2, status: 'valid', hqId: 41000, pickup: true },
  { id: 41003, name: '青禾生活·南山店', role: 7, status: 'try', hqId: 41000, pickup: true },
  { id: 41004, name: '青禾生活·滨江店', role: 7, status: 'protect', hqId: 41000, pickup: true },
  { id: 41005, name: '青禾生活·东站店', role: 2, status: 'close', hqId: 41000, pickup: false },
]);

/**
 * The values are ids of rows; with an id that no row has, currentStore would be refused by the
 * records.
 */
const store = setting({
  name: 'store',
  title: '当前门店',
  initial: 41001,
  choices: stores.rows.map(({ id, name }) => [id, name] as const),
});

/** The store that this tablet stands in. */
export const currentStore = () => stores.get(store.value);

/**
 * No list, or an empty one, lets every store through; "valid" alone leaves 41001 and 41002.
 */
const ofStatus = (statuses: string[] | undefined) => (store: Store) =>
  !statuses?.length || statuses.includes(store.status);

export default serverApis({
  'korvex.retail.trade.selffetchpoint.name.query/1.0.0': ({ alias, store_statuses }) =>
    stores.rows
      .filter((store) => store.pickup && store.name.includes(alias ?? ''))
      .filter(ofStatus(store_statuses))
      .map((store) => ({
        id: store.id,
        alias: store.name,
        store_status: store.status,
        org_category: 'store',
        group_id: store.hqId,
        warehouse_id: store.id,
      })),

  'korvex.retail.shop.hq.store.datapermission.page/1.0.0': (params) => {
    // Pages count from 1: page 2 with a size of 2 takes the third and fourth of the stores found.
    const { page_no, page_size, shop_role_list, store_name, store_statuses } = params;
    const found = stores.rows
      .filter((store) => shop_role_list.includes(store.role) && store.name.includes(store_name ?? ''))
      .filter(ofStatus(store_statuses));
    // Only a closed store counts as not open, so those on trial or protected still do. The total
    // covers all pages.
    return {
      items: found.slice((page_no - 1) * page_size, page_no * page_size).map((store) => ({
        shopRole: store.role,
        storeLpnId: store.id,
        storeName: store.name,
        isOnlineOpen: store.status !== 'close',
        isOfflineOpen: store.status !== 'close',
        subjectName: '青禾生活',
        expiredTime: null,
        logo: null,
        saasSolution: 1,
        lifeCycleStatus: store.status,
        hqLpnId: store.hqId,
        joinType: store.role === 7 ? 2 : 1,
        storeStatus: store.status,
        orgCategory: 'store',
      })),
      total: found.length,
    };
  },
});
