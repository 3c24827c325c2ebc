import { loadsPages } from '@/common_plugin/load';
import type { Id } from '@/toolkit/model';
import { actionTypes, type EffectContext, payload } from '@/toolkit/page_store';
import type { SaleChannelEnum } from '../../definition/sale_channel_enum';
import { searchChannelGoods } from '../../utils/channel_goods';

export interface GoodsSelectOptions {
  channel: SaleChannelEnum;
  /** Those that are ticked already. */
  selectedIds: readonly Id[];
}

export const goods = loadsPages('goods', {
  ask: async ({ state }: EffectContext<GoodsSelectState>, keyword: string | null, pageNo) => ({
    items: await searchChannelGoods(state.options.channel, pageNo, keyword),
  }),
  keyOf: ({ id }) => id,
});

export class GoodsSelectState {
  goods = goods.initial(null);
  /** In the order in which they were ticked. They stay through every search. */
  selectedIds: ReadonlySet<Id>;

  constructor(readonly options: GoodsSelectOptions) {
    this.selectedIds = new Set(options.selectedIds);
  }
}

export const GoodsSelectAction = actionTypes('GoodsSelectAction', {
  onSearchSubmit: payload<string>(),
  onItemClick: payload<Id>(),
  select: payload<ReadonlySet<Id>>(),
  finish: payload(),
  /** Leaves all as it was. */
  close: payload(),
});
