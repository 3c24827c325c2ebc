import { PresentModalType, RetailHomeChannel } from '@/common_plugin/service/channel/retail_home_channel';
import { mayBeSaved } from '@/common_plugin/service/unanswered';
import { GoodsManageService } from '@/goods_common_plugin/common/service/goods_manage_service';
import { CommodityGroupingModel } from '@/goods_common_plugin/feature/goods_manager/model/commodity_grouping_model';
import type { GoodsModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_model';
import { KQLoading } from '@/qelkitplugins_ui';
import { readJson } from '@/toolkit/host_link';
import { type Id, isObject } from '@/toolkit/model';
import type { Anchor } from '@/toolkit/page_container';
import { copyWith } from '@/toolkit/page_store';
import { deleteGoods } from './delete_goods';
import { idsOf } from './ids_of';

/** The same said of one goods, and of many. */
interface Text {
  one: string;
  many: (count: number) => string;
}

/** Something that is done to one goods, or to all that are ticked. */
export interface BatchOperation {
  /** How many goods it takes at most. */
  limit: number;
  /** Whether it takes goods, too, that the server has only a part of. */
  takesAbnormal?: boolean;
  question?: Text;
  /** Does it; gives the number of goods that have changed, or null when there is nothing new to show. */
  run: (anchor: Anchor, goods: readonly GoodsModel[]) => Promise<number | null>;
  /** What it makes of a goods, null when that is gone: seen at once, before the list has been read anew. */
  becomes?: (goods: GoodsModel) => GoodsModel | null;
  done?: Text;
}

const display = (status: 0 | 1, word: string): BatchOperation => ({
  limit: 100,
  question: { one: `确定${word}此商品？`, many: (count) => `确定${word}这${count}个商品吗？` },
  async run(anchor, goods) {
    const itemIds = idsOf(goods, ({ itemId }) => itemId);
    const update = () => mayBeSaved(GoodsManageService.goodsBatchUpdateDisplay(itemIds, status));
    return (await KQLoading.during(anchor, update)) || null;
  },
  becomes: (goods) => copyWith(goods, { isDisplay: status }),
  done: { one: `${word}成功`, many: (count) => `${count}个商品已${word}` },
});

/** What a page answers that the host has opened beside the list. */
async function answerOf(url: string, params: Record<string, unknown> | null) {
  const answer = await RetailHomeChannel.openModal(url, params, { presentModalType: PresentModalType.right });
  return isObject(answer) ? answer : {};
}

const onPage = (url: string, idOf: (goods: GoodsModel) => Id | null): BatchOperation => ({
  limit: 50,
  run: async (_, goods) =>
    'needReload' in (await answerOf(url, { itemIdList: idsOf(goods, idOf) })) ? 0 : null,
});

export const batchOperations = {
  up: display(1, '上架'),
  down: display(0, '下架'),
  changePrice: onPage('//goods/goods_manager_change_price', ({ itemId }) => itemId),
  changeStock: onPage('//goods/goods_manager_change_stock', ({ idSummary }) => idSummary.offlineItemId),

  changeCategory: {
    limit: 50,
    async run(anchor, goods) {
      const { selectModel } = await answerOf('//goods/group_list_choose', null);
      if (typeof selectModel !== 'string') return null;
      const { id } = CommodityGroupingModel.fromJson(readJson(selectModel));
      if (id === null) return null;
      const spuIds = idsOf(goods, ({ idSummary }) => idSummary.spuId);
      const update = () => mayBeSaved(GoodsManageService.goodsBatchUpdateCategory(spuIds, id));
      return KQLoading.during(anchor, update);
    },
    done: { one: '已修改分组', many: (count) => `${count}个商品已修改分组` },
  },

  delete: {
    limit: 50,
    takesAbnormal: true,
    question: {
      one: '确定删除此商品？',
      many: (count) => `商品删除后将无法恢复，确定删除这${count}个商品吗？`,
    },
    run: (anchor, goods) => KQLoading.during(anchor, () => deleteGoods(goods), '批量删除中'),
    becomes: () => null,
    done: { one: '删除成功', many: (count) => `${count}个商品已删除` },
  },
} satisfies Record<string, BatchOperation>;
