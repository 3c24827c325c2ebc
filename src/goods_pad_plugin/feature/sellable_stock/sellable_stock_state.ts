import { loads, loadsPages } from '@/common_plugin/load';
import { GoodsManageService } from '@/goods_common_plugin/common/service/goods_manage_service';
import {
  SellableStockHeaderConfig,
  type SellableStockType,
} from '@/goods_common_plugin/feature/goods_manager/model/shop_stock_models';
import type { GoodsType } from '@/goods_common_plugin/feature/shop_sellable_stock/definition/goods_type';
import { QelBizMenuPlugin } from '@/qel_biz_menu_plugin';
import type { Id } from '@/toolkit/model';
import { actionTypes, payload, type ViewProps } from '@/toolkit/page_store';
import { TextEditingController } from '@/toolkit/text';
import { stockColumns } from './definition/stock_columns';

interface StockFilters {
  readonly keyword: string | null;
  readonly goodsType: GoodsType;
}

export const goods = loadsPages('goods', {
  ask: (_, { keyword, goodsType }: StockFilters, page) =>
    GoodsManageService.queryShopGoodsList({ page, keyword, goodsType }),
  keyOf: ({ itemId }) => itemId,
  searched: 'keyword',
});

/**
 * Columns and right come together: the sellable stock of a shop that keeps spot stock would else be open for changes
 * until its columns are there.
 */
export const settings = loads('settings', async () => {
  const [headerConfig, hasEditPermission] = await Promise.all([
    GoodsManageService.querySellableStockHeaderConfig(),
    QelBizMenuPlugin.hasPermission('PERM_SELLABLE_STOCK_EDIT'),
  ]);
  return { headerConfig, columns: stockColumns(headerConfig), hasEditPermission };
});

const noHeaderConfig = new SellableStockHeaderConfig();
/** Of a shop whose settings can't be read. */
const noSettings = {
  headerConfig: noHeaderConfig,
  columns: stockColumns(noHeaderConfig),
  hasEditPermission: false,
};

export class SellableStockState {
  goods = goods.initial({ keyword: null, goodsType: 'all' });
  settings = settings.initial();
  readonly search = new TextEditingController();

  get shopSettings() {
    return this.settings.value ?? noSettings;
  }

  get isAllSelected() {
    const { items, tickedItems } = this.goods;
    return items.length > 0 && tickedItems.length === items.length;
  }
}

/** What the parts of the view get. */
export type StockProps = Pick<ViewProps<SellableStockState>, 'state' | 'dispatch'>;

export interface SellableStockEditRequest {
  readonly itemId: Id;
  readonly type: SellableStockType;
  /** The new stock, as it was typed. */
  readonly value: string;
}

export const SellableStockAction = actionTypes('SellableStockAction', {
  performSearch: payload<string>(),
  performCancelSearch: payload(),
  scan: payload(),
  changeGoodsType: payload<GoodsType>(),
  /** Asks again for columns and right after a failure, and says so while they aren't there. */
  askForSettings: payload(),
  submitStock: payload<SellableStockEditRequest>(),
  /** Opens the SKUs of a goods, for its figure is the sum of them. */
  shouldJumpInToBatchEditPage: payload<Omit<SellableStockEditRequest, 'value'>>(),
  onBatchEditStock: payload(),
  onPrint: payload(),
  openRatioDialog: payload(),
});
