/*
 * Tests which shop filters and which tabs the fulfilment list offers. A table runs six mixes of
 * shop kind, stock mode, processing setting and tab through the sub filters. Two further tests
 * check that a warehouse without an id is left out, and which tab opens first for a given delivery
 * type.
 */
import { expect, it } from 'vitest';
import { ShopType } from '@/common_plugin/service/channel/retail_account';
import { demoHost } from '@/counter/demo_host';
import { SubOnlineStockMode } from '@/trade_common_plugin/feature/order/service/order_common_service';
import { firstTab, fulfillTabs } from './fulfill_order_list_main_filter';
import { fulfillSubFilters } from './fulfill_order_list_sub_filter';
import { shipper } from './fulfill_shop_filters';

const { independent, dependOnOfflineStoreOrWarehouse: theirs } = SubOnlineStockMode;

it.each([
  [ShopType.single, theirs, true, 'processJob', []],
  [ShopType.offline, independent, true, 'expressDelivery', ['belongToShop', 'shipper', 'processShop']],
  [ShopType.offline, independent, false, 'all', ['belongToShop', 'shipper', 'selfFetchLocation']],
  [ShopType.online, independent, true, 'localDelivery', []],
  [ShopType.online, theirs, false, 'selfFetch', ['shipper', 'selfFetchLocation']],
  [ShopType.mallShop, theirs, false, 'processJob', ['shipper', 'selfFetchLocation', 'processShop']],
] as const)('a shop of the kind "%s" (%s, %s) chooses from its shops on "%s": %j', (...given) => {
  // The title above takes the same five values by position, so a new column has to be added in
  // both places.
  const [shopType, subOnlineStockMode, isProcessSettingOpen, tab, shops] = given;
  const groups = fulfillSubFilters(tab, { shopType, subOnlineStockMode, isProcessSettingOpen });
  // Only groups that load their options by page are compared, in the order they are offered; the
  // table says nothing of other kinds.
  const chosen = groups.filter(({ kind }) => kind === 'pageLoad').map(({ identifier }) => identifier);
  // An empty list on processJob stands for 'selfFetchLocation' alone, which is the case of the
  // first row. The last row is on processJob too but names its groups, so it is compared as
  // written.
  expect(chosen).toEqual(tab === 'processJob' && shops.length === 0 ? ['selfFetchLocation'] : shops);
});

it('offers no shop that has no id', async () => {
  const counter = demoHost();
  // Only the second has a warehouse_id, so 西湖店 is the one title expected back.
  const items = [{ name: '总仓' }, { name: '西湖店', warehouse_id: 41001 }];
  await counter.answer('korvex.retail.trade.warehouse.query/1.0.0', { items });
  const shops = await shipper.onLoad({ pageNo: 1, storeStatuses: [], keyword: null });
  expect(shops.map(({ title }) => title)).toEqual(['西湖店']);
});

it('opens the tab that is asked for, but never one that not every shop has', () => {
  // null, -1 and 5 match none of the three delivery types and fall back to 同城配送; 0, 1 and 2 each
  // open their own tab.
  const opened = [null, -1, 5, 0, 1, 2].map((type) => firstTab(type).title);
  expect(opened).toEqual(['同城配送', '同城配送', '同城配送', '快递发货', '到店自提', '同城配送']);
  const titles = (isProcessSettingOpen: boolean, showAllTab: boolean) =>
    fulfillTabs({ isProcessSettingOpen, showAllTab }).map(({ title }) => title);
  expect(titles(false, false)).toEqual(['同城配送', '到店自提', '快递发货']);
  // The first three tabs don't depend on the settings, so slice(3) leaves just the optional ones.
  expect(titles(true, true).slice(3)).toEqual(['加工作业', '全部']);
});
