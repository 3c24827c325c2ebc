import {
  MatchedText,
  SearchListViewWidget,
} from '@/common_plugin/widget/search_list_widget/search_list_view_widget';
import { showPopover } from '@/common_plugin/widget/ui_kits/popover/show_popover';
import { showModalPopup } from '@/qelkitplugins_ui';
import { keepsFirstPage } from '@/stock_common_plugin/common/utils/keeps_first_page';
import { ShopLevelCache } from '@/stock_common_plugin/common/utils/shop_level_cache';
import { VendorModel } from '@/stock_common_plugin/feature/vendor/model/vendor_model';
import { VendorService } from '@/stock_common_plugin/feature/vendor/service/vendor_service';
import type { Id } from '@/toolkit/model';
import type { Anchor } from '@/toolkit/page_container';

const vendorModelCache = new ShopLevelCache<readonly VendorModel[]>();

const askForVendors = keepsFirstPage(vendorModelCache, async (name, pageNo) => {
  const { items } = await VendorService.queryList(pageNo, name ? { name } : {});
  return items.map((item) => new VendorModel(item.name ?? '', item.vendorId));
});

interface Props {
  selectedVendorId: Id | null;
  /** A filter begins with "全部供应商", and needs no title. */
  isFilter?: boolean;
  onSelected: (vendor: VendorModel) => void;
}

/** The vendors of the shop, to search in and to choose from. */
const VendorFilterListWidget = ({ selectedVendorId, isFilter, onSelected }: Props) => (
  <SearchListViewWidget<VendorModel>
    title={isFilter ? undefined : '选择供应商'}
    placeholder="输入供应商名称"
    emptyText="未找到对应供应商"
    ask={async (text, pageNo, shown) => {
      const vendors = await askForVendors(text, pageNo, shown);
      return isFilter && !text && pageNo === 1 ? [VendorModel.allVendorModel(), ...vendors] : vendors;
    }}
    keyOf={({ vendorId }) => vendorId}
    chosen={selectedVendorId}
    onChoose={onSelected}
  >
    {({ name }, text) => <MatchedText text={name} match={text} />}
  </SearchListViewWidget>
);

/** Lets the clerk choose from whom goods come; null when he leaves it as it is. */
export const showVendorDialog = (anchor: Anchor, selectedVendorId: Id | null) =>
  showModalPopup<VendorModel>(
    anchor,
    (popup) => <VendorFilterListWidget selectedVendorId={selectedVendorId} onSelected={popup.close} />,
    { width: 720, height: 520 },
  );

/** The same below the filter of a list, where all vendors can be chosen, too. */
export const showVendorFilter = (anchor: Anchor, selectedVendorId: Id | null) =>
  showPopover<VendorModel>(
    anchor,
    (popover) => (
      <VendorFilterListWidget isFilter selectedVendorId={selectedVendorId} onSelected={popover.close} />
    ),
    { width: 260, height: 400, barrierColor: 'transparent' },
  );
