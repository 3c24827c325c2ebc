/*
 * Defines the four filter groups whose options are loaded page by page from the shop and order
 * services. Each onLoad fetches its rows and maps them with optionOf to one common shape;
 * chosenFrom then wraps that onLoad to drop options without an id. The page, store statuses and
 * keyword come in with the request, so the groups keep no state.
 */
import { ShopCommonService, Velmor } from '@/mediator_common_plugin';
import type { Id } from '@/toolkit/model';
import type {
  KQTradeListSubFilterPageLoad,
  PageLoadRequest,
} from '@/trade_common_plugin/feature/order/model/list/sub_filter';
import { OrderCommonService } from '@/trade_common_plugin/feature/order/service/order_common_service';

interface Shop {
  orgCategory: string | null;
  storeStatus: string | null;
}

const optionOf = (title: string | null, value: Id | null, { orgCategory, storeStatus }: Shop) => ({
  title: title ?? '',
  value,
  orgCategory,
  storeStatus,
});

/**
 * The spread order matters: showSearchBar stands before the group so that a group can override it,
 * and onLoad stands after it so that the wrapper replaces the group's own loader and still calls
 * it. A page can therefore hold fewer options than the service returned.
 */
const chosenFrom = (
  group: Omit<KQTradeListSubFilterPageLoad, 'kind' | 'showSearchBar'> & { showSearchBar?: boolean },
): KQTradeListSubFilterPageLoad => ({
  kind: 'pageLoad',
  showSearchBar: false,
  ...group,
  // One without an id would restrict the list to nothing.
  onLoad: async (request) => (await group.onLoad(request)).filter(({ value }) => value),
});

const STORE_ROLES = [2, 7];

export const belongToShop = chosenFrom({
  identifier: 'belongToShop',
  title: '所属店铺',
  modalTitle: '选择店铺',
  showSearchBar: true,
  async onLoad({ pageNo, storeStatuses, keyword }: PageLoadRequest) {
    const shops = await Velmor.getService(ShopCommonService).getChainPermissionStoreList(
      STORE_ROLES,
      keyword,
      { pageNo, storeStatuses: [...storeStatuses] },
    );
    return shops.map((shop) => optionOf(shop.storeName, shop.storeLpnId, shop));
  },
});

export const shipper = chosenFrom({
  identifier: 'shipper',
  title: '发货方',
  modalTitle: '选择发货方',
  // The keyword isn't passed on, which fits the search bar staying hidden for this group.
  async onLoad({ pageNo, storeStatuses }) {
    const shops = await OrderCommonService.getShipperList(storeStatuses, pageNo);
    return shops.map((shop) => optionOf(shop.name, shop.warehouseId, shop));
  },
});

export const processShop = chosenFrom({
  identifier: 'processShop',
  title: '制作店铺',
  modalTitle: '选择店铺',
  async onLoad({ pageNo, storeStatuses }) {
    const shops = await OrderCommonService.getprocessshopList(storeStatuses, pageNo);
    return shops.map((shop) => optionOf(shop.name, shop.id, shop));
  },
});

export const selfFetchLocation = chosenFrom({
  identifier: 'selfFetchLocation',
  title: '自提点',
  modalTitle: '选择自提点',
  /** All come with the first page. */
  async onLoad({ pageNo, storeStatuses }) {
    // Without this, asking for page 2 would fetch the same points again and list them twice.
    if (pageNo > 1) return [];
    const points = await Velmor.getService(ShopCommonService).getSelfFetchPointList([...storeStatuses]);
    return points.map((point) => optionOf(point.alias, point.id, point));
  },
});
