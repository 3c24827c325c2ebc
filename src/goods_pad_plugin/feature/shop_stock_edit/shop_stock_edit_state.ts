import { loads } from '@/common_plugin/load';
import { GoodsManageService } from '@/goods_common_plugin/common/service/goods_manage_service';
import type { StockLossResponse } from '@/goods_common_plugin/feature/goods_manager/model/stock_loss_model';
import type { LossStockReason } from '@/goods_common_plugin/feature/shop_sellable_stock/definition/loss_stock_reason';
import { QelBizMenuPlugin } from '@/qel_biz_menu_plugin';
import { ServiceError } from '@/qel_net_plugin';
import { type Id, number, text } from '@/toolkit/model';
import {
  actionTypes,
  copyWith,
  type EffectContext,
  pageState,
  payload,
  reducerTable,
  type ViewProps,
} from '@/toolkit/page_store';
import { TextEditingController } from '@/toolkit/text';
import { type ChosenSpecs, SpecUtils, specsOf } from './spec_utils';

const hasPermission = (key: string) => QelBizMenuPlugin.hasPermission(key).catch(() => false);

/** Null when the shop has nothing of the goods that the sales channel sells. */
async function loadGoods(channelItemId: string, channelId: number) {
  const [item, headerConfig, hasEditPermission, hasLossPermission] = await Promise.all([
    GoodsManageService.queryShopItemByChannelItem(channelItemId, channelId),
    GoodsManageService.querySellableStockHeaderConfig(),
    hasPermission('PERM_SELLABLE_STOCK_EDIT'),
    hasPermission('PERM_SELLABLE_STOCK_REPORT_LOSS'),
  ]);
  if (!item || item.shopItemId === null) return null;
  const details = { withSafeStock: true, withInnerStock: true, withChannelStock: true };
  const skuList = await GoodsManageService.querySkuModelWithItemIds([item.shopItemId], details);
  if (skuList.length === 0) return null;
  return { shopItemId: item.shopItemId, skuList, headerConfig, hasEditPermission, hasLossPermission };
}

export type ShopGoods = NonNullable<Awaited<ReturnType<typeof loadGoods>>>;

export const shopGoods = loads(
  'shopGoods',
  async ({ state: { channelItemId, channelId } }: EffectContext<ShopStockEditState>) => {
    if (channelItemId === null || channelId === null) return null;
    return loadGoods(channelItemId, channelId).catch(() => {
      throw new ServiceError({ message: '商品信息查询失败，请稍后重试' });
    });
  },
);

export class ShopStockEditState extends pageState('ShopStockEditPage', {
  /** The goods as a sales channel knows it. */
  channelItemId: text,
  channelId: number,
  initialTab: text,
}) {
  shopGoods = shopGoods.initial();
  /** Null for those of the first SKU. */
  chosenSpecs: ChosenSpecs | null = null;
  selectedReasons: readonly LossStockReason[] = [];
  readonly stock = new TextEditingController();
  readonly loss = new TextEditingController('1');
  /** The SKUs whose stock may be another one by now, as a change of it got no answer. */
  readonly mayBeChanged = new Set<Id>();
  /** The reports of losses that the server has taken up, by their numbers. */
  readonly takenUp = new Map<string, StockLossResponse>();

  get isLoss() {
    return this.initialTab === 'lossStock';
  }

  /** What is being entered. */
  get controller() {
    return this.isLoss ? this.loss : this.stock;
  }

  get selectedSpecs(): ChosenSpecs {
    return this.chosenSpecs ?? specsOf(this.shopGoods.value?.skuList[0]);
  }

  get sku() {
    return SpecUtils.findSku(this.shopGoods.value?.skuList ?? [], this.selectedSpecs);
  }
}

/** What the parts of the view get. */
export type ShopStockProps = Pick<ViewProps<ShopStockEditState>, 'state' | 'dispatch'> & { goods: ShopGoods };

export const ShopStockEditAction = actionTypes('ShopStockEditAction', {
  selectSpec: payload<ChosenSpecs>(),
  specsSelected: payload<ChosenSpecs>(),
  /** Chooses a reason, or takes it back. */
  toggleReason: payload<LossStockReason>(),
  reasonsSelected: payload<readonly LossStockReason[]>(),
  submit: payload(),
});

export const shopStockEditReducers = reducerTable<ShopStockEditState>()
  .on(ShopStockEditAction.specsSelected, (state, chosenSpecs) => copyWith(state, { chosenSpecs }))
  .on(ShopStockEditAction.reasonsSelected, (state, selectedReasons) => copyWith(state, { selectedReasons }));
