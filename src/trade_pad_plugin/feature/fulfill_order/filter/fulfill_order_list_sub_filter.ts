/*
 * Assembles the filter groups shown for one fulfilment tab. The groups with fixed options are
 * built once when the module loads and shared by later calls; only the expected time is built per
 * call, because its title depends on the tab. fulfillSubFilters joins them with the entry of the
 * tab in TABS and the shop groups of fulfill_shop_filters.ts, and the array order is the order of
 * the groups. Their identifiers are the keys by which fulfill_request_handler.ts reads the
 * choices, so both must change together.
 */
import { ShopType } from '@/common_plugin/service/channel/retail_account';
import { TimeRangeFilterMode } from '@/common_plugin/widget/time_range_filter/time_range_filter';
import { CREATE_TIME, optionsGroup } from '@/trade_common_plugin/feature/order/model/list/order_filters';
import type {
  KQTradeListSubFilterDate,
  SubFilterGroup,
} from '@/trade_common_plugin/feature/order/model/list/sub_filter';
import { SubOnlineStockMode } from '@/trade_common_plugin/feature/order/service/order_common_service';
import type { FulfillOrderListMainFilterId } from './fulfill_order_list_main_filter';
import { belongToShop, processShop, selfFetchLocation, shipper } from './fulfill_shop_filters';
import { ORDER_TYPES, SALE_WAYS } from './order_kinds';

const { today, custom } = TimeRangeFilterMode;

/**
 * The identifier stays the same whatever the title, so a choice reaches the same two request
 * fields from each tab. Days count from today: [1, 1] starts and ends one day ahead, which is
 * tomorrow.
 */
const expectedTime = (title: string): KQTradeListSubFilterDate => ({
  kind: 'date',
  identifier: 'selfFetchOrDeliveryTime',
  title,
  modes: [today, { title: '明天', days: [1, 1] }, custom],
});

const deliveryStatus = optionsGroup('deliveryStatus', '发货状态', [
  ['进行中', 200],
  ['已发货', 1],
]);
const afterSaleStatus = optionsGroup('afterSaleStatus', '售后状态', [
  ['售后中', 600001],
  ['售后结束', 250],
]);
const saleWay = optionsGroup('saleWay', '销售渠道', SALE_WAYS);
const orderType = optionsGroup('orderType', '订单类型', ORDER_TYPES);
const reminderStatus = optionsGroup('reminderStatus', '是否催单', [['催单', true]]);
const deliveryWay = optionsGroup('deliveryWay', '配送方式', [
  ['同城配送', 2],
  ['到店自提', 1],
  ['快递', 0],
]);
const pickingTicketPrintState = optionsGroup('pickingTicketPrintState', '是否打印', [
  ['未打印', 0],
  ['已打印', 1],
]);

/** What differs from tab to tab. */
const TABS: Record<FulfillOrderListMainFilterId, { time?: string; last: readonly SubFilterGroup[] }> = {
  localDelivery: { time: '送达时间', last: [reminderStatus] },
  selfFetch: { time: '自提时间', last: [] },
  expressDelivery: { last: [] },
  processJob: { time: '自提/送达时间', last: [reminderStatus, deliveryWay] },
  all: { time: '自提/送达时间', last: [reminderStatus, deliveryWay] },
};

interface Shop {
  shopType: ShopType;
  subOnlineStockMode: SubOnlineStockMode;
  isProcessSettingOpen: boolean;
}

/** The filters of a tab, as far as they make sense in this shop. */
export function fulfillSubFilters(tab: FulfillOrderListMainFilterId, shop: Shop): SubFilterGroup[] {
  const { shopType, subOnlineStockMode, isProcessSettingOpen } = shop;
  const hasShops = [ShopType.hq, ShopType.offline, ShopType.frontWarehouse].includes(shopType);
  // An online or mall shop has shippers to choose from only while its stock depends on offline
  // stores or warehouses; in other stock modes those groups are left out.
  const sellsTheirStock =
    [ShopType.online, ShopType.mallShop].includes(shopType) &&
    subOnlineStockMode === SubOnlineStockMode.dependOnOfflineStoreOrWarehouse;
  const hasShippers = hasShops || sellsTheirStock;
  const { time, last } = TABS[tab];
  const when = (isShown: boolean, group: SubFilterGroup) => (isShown ? [group] : []);
  // A localDelivery tab in an online shop with its own stock gets eight groups: the five up to
  // saleWay, then orderType, reminderStatus and pickingTicketPrintState.
  return [
    CREATE_TIME,
    ...(time ? [expectedTime(time)] : []),
    deliveryStatus,
    afterSaleStatus,
    saleWay,
    ...when(hasShops, belongToShop),
    ...when(hasShippers, shipper),
    ...when(tab !== 'localDelivery' && tab !== 'expressDelivery', selfFetchLocation),
    ...when(hasShippers && (isProcessSettingOpen || tab === 'processJob'), processShop),
    orderType,
    ...last,
    pickingTicketPrintState,
  ];
}
