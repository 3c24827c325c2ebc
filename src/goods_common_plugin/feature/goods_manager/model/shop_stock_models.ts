import { bool, id, int, model, snakeKeys, text } from '@/toolkit/model';
import type { GoodsSkuModel } from './goods_sku_model';

/** What the shop shows of its stock. */
export class SellableStockHeaderConfig extends model(
  'SellableStockHeaderConfig',
  snakeKeys({ spotStock: bool, planStock: bool, outerStock: bool }),
) {}

/** The shop's goods behind the goods of a sales channel. */
export class ShopItemByChannelItem extends model('ShopItemByChannelItem', snakeKeys({ shopItemId: id })) {}

/** The kinds of stock that can be changed: all that the shop can sell, what is planned, and what is there. */
export type SellableStockType = 'total' | 'plan' | 'spot';

/** New stock as it was entered, in units. */
export type EnteredStock = Readonly<Partial<Record<SellableStockType, string>>>;

/** New stock of a SKU, as texts; the server leaves alone what isn't there. */
export class GoodsStockUpdateItem extends model(
  'GoodsStockUpdateItem',
  snakeKeys({
    lpnId: id.required,
    itemId: id.required,
    skuId: id.required,
    stockNumStr: text,
    planStockNumStr: text,
    spotStockNumStr: text,
  }),
) {
  static fromSkuModel({ lpnId, itemId, skuId }: GoodsSkuModel, { total, plan, spot }: EnteredStock) {
    return new GoodsStockUpdateItem({
      lpnId,
      itemId,
      skuId,
      stockNumStr: total ?? null,
      planStockNumStr: plan ?? null,
      spotStockNumStr: spot ?? null,
    });
  }
}

const percentText = (percent: number | null) => `${percent ?? '-'}%`;

/** The share of the stock that one sales channel may sell. */
export class ChannelStockAllocateModel extends model(
  'ChannelStockAllocateModel',
  snakeKeys({
    channelIcon: text,
    lpnId: id,
    spotAllocationPercent: int,
    /** The id of a `SellableStockChannel`. */
    channel: int,
    subLpnId: id,
    planAllocationPercent: int,
    channelName: text,
  }),
) {
  get localizedSpotAllocationPercent() {
    return percentText(this.spotAllocationPercent);
  }

  get localizedPlanAllocationPercent() {
    if (this.planAllocationPercent === this.spotAllocationPercent) return '与现货库存一致';
    return this.planAllocationPercent === 0 ? '不共享' : percentText(this.planAllocationPercent);
  }
}
