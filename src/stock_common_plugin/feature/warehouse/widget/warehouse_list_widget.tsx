import { SearchListViewWidget } from '@/common_plugin/widget/search_list_widget/search_list_view_widget';
import { KQToast } from '@/qelkitplugins_ui';
import type { Id } from '@/toolkit/model';
import { copyWith } from '@/toolkit/page_store';
import { keepsFirstPage } from '../../../common/utils/keeps_first_page';
import { ShopLevelCache } from '../../../common/utils/shop_level_cache';
import { WarehouseJoinType, type WarehouseModel } from '../model/warehouse_model';
import type { WarehouseRequestModel } from '../model/warehouse_request_model';
import { WarehouseServiceImpl } from '../service/warehouse_service_impl';
import { WarehouseListItemWidget } from './warehouse_list_item_widget';

const PAGE_SIZE = 100;

/** The first page, as the server sent it: each picker leaves out another warehouse. */
const warehouseListCache = new ShopLevelCache<readonly WarehouseModel[]>();

interface Props {
  requestModel: WarehouseRequestModel;
  selectedWarehouseId?: Id | null;
  /** Is left out: what one moves goes somewhere else. */
  filtedId?: Id | null;
  /** Franchise stores cannot be chosen then. */
  isCostPrice?: boolean;
  onSelected: (warehouse: WarehouseModel) => void;
}

/**
 * Warehouses and stores to choose from:
 *
 *     const to = await showModalPush<WarehouseModel>(anchor, (panel) => (
 *       <WarehouseListWidget requestModel={request} filtedId={from.warehouseId} onSelected={panel.close} />
 *     ));
 */
export function WarehouseListWidget(props: Props) {
  const { requestModel, selectedWarehouseId, filtedId, isCostPrice = false, onSelected } = props;
  const pages = pagesOf(requestModel);
  const isRefused = ({ joinType }: WarehouseModel) => isCostPrice && joinType === WarehouseJoinType.joinIn;
  return (
    <SearchListViewWidget<WarehouseModel>
      title="选择仓库/门店"
      placeholder="输入仓库或门店名称"
      emptyText="未找到对应的仓库/门店"
      ask={async (text, pageNo, shown) => {
        const found = await pages(text, pageNo, shown);
        return found.filter(({ warehouseId }) => !filtedId || warehouseId !== filtedId);
      }}
      keyOf={({ warehouseId }) => warehouseId ?? 0}
      chosen={selectedWarehouseId}
      onChoose={(warehouse, button) =>
        isRefused(warehouse) ? KQToast.showError(button, '加盟门店暂不支持成本价调拨') : onSelected(warehouse)
      }
    >
      {(warehouse, text) => (
        <WarehouseListItemWidget warehouse={warehouse} searchText={text} isRefused={isRefused(warehouse)} />
      )}
    </SearchListViewWidget>
  );
}

const pagesOf = (request: WarehouseRequestModel) =>
  keepsFirstPage(warehouseListCache, async (text, pageNo, shown) => {
    // A search has one page, and pulling it down changes nothing.
    if (text && pageNo > 1) return [];
    if (text && shown) return shown;
    return WarehouseServiceImpl.queryList(
      copyWith(request, { pageNo, pageSize: PAGE_SIZE, storeName: text, warehouseIds: null }),
    );
  });
