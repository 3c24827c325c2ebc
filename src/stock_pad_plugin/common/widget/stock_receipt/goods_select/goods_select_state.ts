import { loadsPages } from '@/common_plugin/load';
import { GoodsAvailableStatus } from '@/stock_common_plugin/common/definition/goods_available_status';
import type { StockAbilityCode } from '@/stock_common_plugin/common/definition/stock_ability_code';
import type { GoodsCategory } from '@/stock_common_plugin/feature/goods_category/model/goods_category';
import type { GoodsSpuModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import type { GoodsSpuRequestModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_request_model';
import {
  GoodsSource,
  GoodsSpuService,
} from '@/stock_common_plugin/feature/select_goods/service/select_goods_service';
import { actionTypes, copyWith, type EffectContext, payload, reducerTable } from '@/toolkit/page_store';
import { TextEditingController } from '@/toolkit/text';
import type { GoodsSearch } from './goods_search';

/** What the page says that the picker stands in; it may say something else at any time. */
export interface GoodsSelectProps {
  /** What the goods are picked for. */
  abilityCode: StockAbilityCode;
  /** The lines of the order. Their goods are marked; when another one is, this must be another list. */
  goodsList: readonly { readonly spuId: GoodsSpuModel['spuId'] }[];
  /** A tap on a goods that can be picked. */
  onSpuSelect(spu: GoodsSpuModel, tile: HTMLElement): unknown;
  /** Why a goods cannot be picked, where the server doesn't say so. */
  unavailableText?(spu: GoodsSpuModel): string | null;
  /** Asks for a page of goods. Default: the whole library. */
  createGoodsRequest?(request: GoodsSpuRequestModel): Promise<{ items: GoodsSpuModel[] | null }>;
  searchHintText?: string;
  /** Without categories, and without the choice whether all goods are shown. */
  hideFilters?: boolean;
  /** Lets the page write into the search field. */
  search?: GoodsSearch;
  /** How much there is of a goods, where it isn't its stock. */
  stockText?(spu: GoodsSpuModel): string;
  /** Stands in the corner of a goods that the order has, in place of a tick. */
  badgeOf?(spu: GoodsSpuModel): string;
}

interface GoodsFilter {
  keyword: string | null;
  /** Null for all. A search looks through all, too. */
  category: GoodsCategory | null;
  availableStatus: GoodsAvailableStatus;
}

export const fromLibrary = (request: GoodsSpuRequestModel) =>
  GoodsSpuService.queryGoodsSpuList(GoodsSource.library, request);

/** Goods in the last stage of their life are found only among "全部商品". */
export const fromLibraryByStage = (request: GoodsSpuRequestModel) =>
  fromLibrary({
    ...request,
    attributes: [1, 3, 4, 9],
    lifecycleIds: request.onlyAvailable === GoodsAvailableStatus.all ? [1, 2, 3, 4, 5] : [1, 2, 3, 4],
  });

export const goods = loadsPages('goods', {
  ask(
    { state, dispatch }: EffectContext<GoodsSelectState>,
    { keyword, category, availableStatus }: GoodsFilter,
    pageNo,
  ) {
    if (pageNo === 1 && !keyword) dispatch(GoodsSelectAction.update({ isSearchMode: false }));
    const { abilityCode, createGoodsRequest = fromLibrary } = state.props.current;
    const chosen = keyword ? { nameOrCode: keyword } : { categoryIds: category?.id ? [category.id] : null };
    return createGoodsRequest({ pageNo, abilityCode, onlyAvailable: availableStatus, ...chosen });
  },
  /** Two sizes of one goods can stand there by themselves. */
  keyOf: ({ spuId, spuNo }: GoodsSpuModel) => `${spuId} ${spuNo}`,
  searched: 'keyword',
});

export class GoodsSelectState {
  goods = goods.initial({
    keyword: null,
    category: null,
    availableStatus: GoodsAvailableStatus.onlyAvailable,
  });
  /** From the first text that is typed until "取消", or until goods are asked for without a search. */
  isSearchMode = false;
  categories: readonly GoodsCategory[] = [];
  readonly search: TextEditingController;

  constructor(readonly props: { readonly current: GoodsSelectProps }) {
    this.search = props.current.search?.controller ?? new TextEditingController();
  }
}

export const GoodsSelectAction = actionTypes('GoodsSelectAction', {
  update: payload<Partial<Pick<GoodsSelectState, 'isSearchMode' | 'categories'>>>(),
  /** Other goods, as by another category. */
  filter: payload<Partial<GoodsFilter>>(),
  onSearchSubmit: payload<string>(),
  cancelSearch: payload(),
});

export const goodsSelectReducers = reducerTable<GoodsSelectState>().on(GoodsSelectAction.update, copyWith);
