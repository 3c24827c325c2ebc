/*
 * Tells the app which shop, account and business options it runs under. Shop and account come from
 * the demo's data, the options from settings that are read anew at each call, so a change counts
 * from the next question on. The models and business configs go out as JSON text, the single flags
 * as plain values.
 */
import { writeJson } from '@/toolkit/host_link';
import { callApp } from '../host/app_link';
import { readSetting, setting } from '../host/settings';
import { twin } from '../host/twin';
import { currentStore, stores } from '../shop/organisation/stores';
import { signedIn } from '../shop/staff/staff';

const shopType = setting({
  name: 'shopType',
  title: '门店类型',
  initial: 2,
  choices: [
    [0, '单店'],
    [1, '总部'],
    [2, '线下门店'],
    [3, '网店'],
    [4, '前置仓'],
    [5, '总部（轻量版）'],
    [6, '网店（轻量版）'],
    [7, '商场店'],
  ],
});
const shopJoinType = setting({
  name: 'shopJoinType',
  title: '加盟方式',
  initial: 1,
  choices: [
    [0, '无'],
    [1, '直营'],
    [2, '加盟'],
    [4, '联营'],
  ],
});
const isMultiChannel = setting({ name: 'isMultiChannel', title: '多渠道门店', initial: false });
const isWangShop = setting({ name: 'isWangShop', title: '旺店', initial: false });
const barcodeSubstringIndex = setting({
  name: 'barcodeSubstringIndex',
  domain: '设备',
  title: '条码截取长度',
  initial: 0,
});
const offline = setting({
  name: 'offline',
  domain: '设备',
  title: '离线模式',
  initial: false,
  // The app hears of the switch without asking; nobody waits for its answer.
  onChange: (isOffline) => void callApp('retail_account_channel', 'onOfflineStatusChanged', isOffline),
});

const businessConfigs = {
  'PRODUCT/product_lot_manage': '批次管理',
  'STOCK/STOCK_CHECK_VISIBILITY': '盘点时显示账面库存',
  'STOCK/STOCK_CREATE_DAILY_CHECK': '可新建日常盘点',
  'SUPPLY/allot_discrepancy_config': '调拨差异收货',
  'SUPPLY/stock_inner_allot_config': '快速调拨',
  'SUPPLY/allot_apply_with_no_stock': '无库存也可申请调拨',
};
const on = [
  'PRODUCT/product_lot_manage',
  'STOCK/STOCK_CHECK_VISIBILITY',
  'STOCK/STOCK_CREATE_DAILY_CHECK',
  'SUPPLY/stock_inner_allot_config',
];
// Registers each config under the "business/key" name that `getBusinessConfig` puts together; the
// two must stay alike.
for (const [name, title] of Object.entries(businessConfigs)) {
  setting({ name, title, domain: '库存', initial: on.includes(name) });
}

export default twin('retail_account_channel', {
  getShopModel: () => {
    const { id, name, hqId } = currentStore();
    return writeJson({
      lpnId: id,
      hqLpnId: hqId,
      firstStoreLpnId: stores.rows[0]?.id,
      isMultiChannel: isMultiChannel.value,
      shopType: shopType.value,
      shopJoinType: shopJoinType.value,
      shopName: name,
    });
  },
  getAccountModel: () => {
    const { id, name } = signedIn();
    return writeJson({ accountId: String(id), nickName: name, sessionId: `demo-${id}` });
  },
  getRetailSource: () => 'demo',
  isOfflineMode: () => offline.value,
  isWangShop: () => isWangShop.value,
  getBarcodeSubstringIndex: () => barcodeSubstringIndex.value,
  getBusinessConfig: (asked) => {
    const name = `${asked.business}/${asked.key}`;
    // For a listed config the app's own default is ignored: 'SUPPLY/allot_discrepancy_config'
    // starts as false even if the app suggests true. An unlisted one takes the app's default, or
    // null without one.
    const initial = name in businessConfigs ? on.includes(name) : (asked.default ?? null);
    return writeJson({ value: readSetting(name, initial) });
  },
});
