import type { Id } from '@/toolkit/model';
import { PrintRuleDataRelItemTypeEnum } from '../definition/print_rule_enums';
import { SaleChannelEnum, saleChannels } from '../definition/sale_channel_enum';
import type { GoodsVOState } from '../model/channel_goods_models';
import { PrintRuleDataRelItem } from '../model/print_rule_response';
import { PrintRuleService } from '../service/print_rule_service';

const { SOME_GOODS } = PrintRuleDataRelItemTypeEnum;

/** The relations that name single goods of a channel. */
export const goodsRelations = (relations: readonly PrintRuleDataRelItem[], channel: SaleChannelEnum) =>
  relations.filter(({ type, dataType, dataId }) => type === SOME_GOODS && dataType === channel && dataId > 0);

/** The rule's relations with these goods of the channel in place of the present ones. */
export const withChannelGoods = (
  relations: readonly PrintRuleDataRelItem[],
  channel: SaleChannelEnum,
  goodsIds: readonly Id[],
) => [
  ...relations.filter(({ type, dataType }) => type !== SOME_GOODS || dataType !== channel),
  ...goodsIds.map((dataId) => new PrintRuleDataRelItem({ type: SOME_GOODS, dataId, dataType: channel })),
];

/** "已选3个商品" */
export const goodsHint = (count: number) => (count === 0 ? '' : `已选${count > 100 ? '100+' : count}个商品`);

/** A page of the goods that a channel sells, all of them or those that the keyword finds. */
export function searchChannelGoods(
  channel: SaleChannelEnum,
  page: number,
  keyword: string | null,
): Promise<GoodsVOState[]> {
  if (channel === SaleChannelEnum.OFFLINE) return PrintRuleService.queryOfflineChannelGoods(page, keyword);
  if (channel === SaleChannelEnum.ONLINE) return PrintRuleService.queryOnlineChannelGoods(page, keyword);
  const { channelInGoodsList } = saleChannels[channel];
  return PrintRuleService.queryExternalChannelGoods([channelInGoodsList], page, keyword);
}
