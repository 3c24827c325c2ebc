/*
 * Defines what the page remembers and which actions it knows. Groups and goods are loads: each
 * gives the state its initial slice and makes the actions that fill it again. The search text and
 * its focus live in objects of their own. Whether all goods are ticked is worked out from the
 * ticks and the rows on each reading, so no load or tick has to keep it up to date.
 */
import { loads, loadsPages } from '@/common_plugin/load';
import { GoodsManageService } from '@/goods_common_plugin/common/service/goods_manage_service';
import type { CommodityGroupingModel } from '@/goods_common_plugin/feature/goods_manager/model/commodity_grouping_model';
import type { GoodsModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_model';
import {
  actionTypes,
  copyWith,
  payload,
  type RowKey,
  reducerTable,
  type ViewProps,
} from '@/toolkit/page_store';
import { FocusNode, TextEditingController } from '@/toolkit/text';

interface GoodsFilters {
  /** Null for the goods of all groups. */
  readonly category: CommodityGroupingModel | null;
  /** 1 for goods on display, 0 for the others, null for all. */
  readonly status: number | null;
  /**
   * Null and an empty text ask for the same, as both reach the service as ''.
   */
  readonly searchKey: string | null;
}

export const categories = loads('categories', () => GoodsManageService.queryGoodsCategoryList());

/**
 * Filters become lists, where an empty one sets no limit: group 6001 with status 0 asks with
 * [6001] and [0]. Status is compared with null because 0 is a real choice that a plain truth test
 * would lose.
 */
export const goods = loadsPages('goods', {
  ask: (_, { category, status, searchKey }: GoodsFilters, pageNo) =>
    GoodsManageService.queryGoodsList(
      category?.id == null ? [] : [category.id],
      status === null ? [] : [status],
      searchKey ?? '',
      pageNo,
    ),
  // Ticks and grid lines go by this key, so a row that returns from a reload with another itemId
  // counts as another goods.
  keyOf: ({ itemId }) => itemId,
  searched: 'searchKey',
});

export class GoodsManagerHomeState {
  categories = categories.initial();
  goods = goods.initial({ category: null, status: null, searchKey: null });
  readonly search = new TextEditingController();
  readonly searchFocus = new FocusNode();
  /** The ticks as 全选 has left them: any later tick makes others of them. */
  tickedAtOnce: ReadonlySet<RowKey> | null = null;

  /** Goods that have been loaded since are not ticked. */
  get isSelectAll() {
    const { items, ticked, tickedItems } = this.goods;
    // Compares the sets by identity, not by content: ticking all 20 rows singly does not count.
    // The lengths catch what was loaded later, such as 20 ticks in a list of 40.
    return ticked === this.tickedAtOnce && tickedItems.length === items.length;
  }
}

/** What the parts of the view get. */
export type HomeProps = Pick<ViewProps<GoodsManagerHomeState>, 'state' | 'dispatch'>;

export const GoodsManagerHomeAction = actionTypes('GoodsManagerHomeAction', {
  categoryListOnRefresh: payload(),
  jumpToManagerCategory: payload(),
  startSearch: payload<string>(),
  jumpToCreatGoods: payload<GoodsModel | null>(),
  selectAllGoods: payload<boolean>(),
  tickedAtOnce: payload<ReadonlySet<RowKey>>(),
  goodsQuickChangePrice: payload<{ goods: GoodsModel; typed: string }>(),
  goodsQuickChangeStock: payload<{ goods: GoodsModel; typed: string }>(),
  selectedGoodsBatchUp: payload(),
  selectedGoodsBatchDown: payload(),
  selectedGoodsBatchDelete: payload(),
  goodsJumpToBatchChangePrice: payload(),
  goodsJumpToBatchChangeStock: payload(),
  goodsJumpToBatchChangeCategory: payload(),
  goodsBatchUp: payload<GoodsModel>(),
  goodsBatchDown: payload<GoodsModel>(),
  goodsBatchDelete: payload<GoodsModel>(),
});

/**
 * Dispatched by the selectAllGoods effect right after the ticks are set. The set must be stored as
 * it is, since a copy would never equal the one in goods.
 */
export const goodsManagerHomeReducers = reducerTable<GoodsManagerHomeState>().on(
  GoodsManagerHomeAction.tickedAtOnce,
  (state, tickedAtOnce) => copyWith(state, { tickedAtOnce }),
);
