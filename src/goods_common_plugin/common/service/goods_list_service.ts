import { callServer } from '@/qel_net_plugin';
import { bool, type Id, number, record, shownListOf, text } from '@/toolkit/model';
import { CommodityGroupingModel } from '../../feature/goods_manager/model/commodity_grouping_model';
import {
  GoodsBatchDeleteResponseModel,
  GoodsBatchUpdateResponseModel,
} from '../../feature/goods_manager/model/goods_batch_model';
import { GoodsResponseModel } from '../../feature/goods_manager/model/goods_model';
import type { GoodsSkuModel } from '../../feature/goods_manager/model/goods_sku_model';
import { signedInShopId } from './shop_id';

/** What the server lists as goods of the store. */
const OF_STORE = {
  is_virtuals: [],
  item_types: [],
  biz_codes: [],
  not_exclude_ability_marks: [40010],
  ability_mark_searches: ['1002502:true'],
};

export enum QuickUpdateGoodsType {
  price = 'price',
  stock = 'stock',
}

const quickUpdates = {
  [QuickUpdateGoodsType.price]: { path: 'korvex.item.quick.update.price/1.0.0', key: 'price' },
  [QuickUpdateGoodsType.stock]: { path: 'korvex.item.quick.update.stock/1.0.0', key: 'stock_num' },
};

/** Changes many SKUs; gives the number of goods that the server has changed. */
async function updateSkus(update_type: 1 | 2, skus: GoodsSkuModel[], change: (sku: GoodsSkuModel) => object) {
  const lpn_id = await signedInShopId();
  const sku_list = skus.map((sku) => ({ lpn_id, item_id: sku.itemId, sku_id: sku.skuId, ...change(sku) }));
  return callServer(
    'korvex.item.quick.update.batch/1.0.0',
    { update_type, sku_list },
    (result) => GoodsBatchUpdateResponseModel.fromJson(result).successCount,
  );
}

/** The goods list, and what changes goods in it. Prices are fen, quantities thousandths. */
export const goodsListService = {
  /** A page of the goods; empty lists let all through. */
  queryGoodsList: (category_ids: Id[], is_displays: number[], keyword: string, page: number) =>
    callServer(
      'korvex.item.lite.product.search/1.0.0',
      { keyword, is_displays, category_ids, ...OF_STORE, page, page_size: 20 },
      (result) => GoodsResponseModel.fromJson(result),
    ),

  queryGoodsCategoryList: () =>
    callServer('korvex.retail.product.category.biz.querycategories/1.0.0', {}, (result) =>
      shownListOf(() => CommodityGroupingModel).read(result, 'categories'),
    ),

  /** Gives goods without specifications a new price, by `itemId`, or a new stock, by `offlineItemId`. */
  async goodsBatchQuickUpdate(type: QuickUpdateGoodsType, item_id: Id, value: number) {
    const { path, key } = quickUpdates[type];
    const lpn_id = await signedInShopId();
    return callServer(path, { lpn_id, item_id, sku_type: 1, skus: [{ [key]: value }] }, () => true);
  },

  goodsBatchUpdatePrice: (skus: GoodsSkuModel[]) => updateSkus(1, skus, ({ price }) => ({ price })),

  goodsBatchUpdateStock: (skus: GoodsSkuModel[]) =>
    updateSkus(2, skus, ({ stockNum }) => ({ stock_num: stockNum })),

  /** Moves goods to another group; gives the number of those that were moved. */
  goodsBatchUpdateCategory: (spu_ids: Id[], category_id: Id) =>
    callServer('korvex.retail.product.spu.batch.update/1.0.0', { spu_ids, category_id }, (result) => {
      const moved = record(bool.required).required.read(result, 'moved goods');
      return Object.values(moved).filter(Boolean).length;
    }),

  /** Begins to delete goods, by their SPU ids, or their online ids where they have none; gives the task's id. */
  goodsBatchDelete: (online_item_ids: Id[], spu_ids: Id[]) =>
    callServer('korvex.retail.product.spu.batch.delete.async/1.0.0', { spu_ids, online_item_ids }, (result) =>
      text.required.read(result, 'task id'),
    ),

  /** Asks once how far the deletion is. */
  loopQueryBatchDeleteResult: (task_id: string) =>
    callServer('korvex.retail.product.spu.delete.result/1.0.0', { task_id }, (result) =>
      GoodsBatchDeleteResponseModel.fromJson(result),
    ),

  /** Puts goods on display with 1, and takes them off with 0; gives the number of those that were changed. */
  goodsBatchUpdateDisplay: (item_ids: Id[], display: 0 | 1) =>
    callServer('korvex.item.batch.quick.update.display/1.0.0', { item_ids, display }, (result) =>
      number.or(0).read(result, 'changed goods'),
    ),
};
