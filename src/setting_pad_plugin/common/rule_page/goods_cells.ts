import { ListExt } from '@/common_plugin/utils/list_ext';
import { KQLoading } from '@/qelkitplugins_ui';
import { SettingGlobal } from '@/setting_common_plugin/common/definition/setting_global';
import { PrintRuleDataRelItemTypeEnum } from '../definition/print_rule_enums';
import { SaleChannelEnum, saleChannels } from '../definition/sale_channel_enum';
import { PrintRuleDataRelItem, type PrintRuleResponse } from '../model/print_rule_response';
import { GoodsGroupData, groupRelations } from '../utils/goods_group_data';
import { showGoodsGroupSelectDialog } from '../widget/choice_dialog/goods_group_select_dialog';
import { optionsCell } from '../widget/form/options_cell';
import { type GoodsRuleCell, type GoodsRuleState, ruleOf, withChosen } from './rule_cells';
import type { RuleContext } from './rule_page_definition';
import { goodsGroupData } from './rule_page_state';

/** All goods of a channel. */
export const allGoodsOf = (dataType: SaleChannelEnum) =>
  new PrintRuleDataRelItem({ type: PrintRuleDataRelItemTypeEnum.ALL, dataType });

/** The channels whose goods a rule names. */
export const channelsOf = ({ dataRelList }: PrintRuleResponse) => [
  ...new Set(dataRelList.flatMap(({ dataType }) => dataType ?? [])),
];

/** The rule without the goods of other channels. One that is new to it begins with all goods, or as it was before. */
export function changeChannels({ leftOut, ruleModel }: GoodsRuleState, channels: readonly SaleChannelEnum[]) {
  const now = ListExt.groupBy(ruleModel?.dataRelList ?? [], ({ dataType }) => dataType as SaleChannelEnum);
  for (const [channel, relations] of now) leftOut.set(channel, relations);
  return { dataRelList: channels.flatMap((channel) => leftOut.get(channel) ?? [allGoodsOf(channel)]) };
}

/** The channels that the server allows for this kind of rule. */
export const allowedChannels = ({ source }: GoodsRuleState) =>
  source.printSource?.itemGroupTypesValueList ?? [];

export function convertToChannelCellModel(state: GoodsRuleState, channels = allowedChannels(state)) {
  const chosen = channelsOf(ruleOf(state));
  return optionsCell({
    title: '商品渠道',
    isRequired: true,
    isSingle: false,
    options: withChosen(channels, chosen, (channel) => saleChannels[channel]?.desc ?? '其他渠道商品分组'),
    selectedId: chosen,
    change: (changed) => changeChannels(state, changed),
    clear: () => changeChannels(state, []),
  });
}

/** A channel's groups. One that could not be loaded is asked for again, and says why it cannot be. */
async function groupsOf({ anchor, dispatch, state }: RuleContext, channel: SaleChannelEnum) {
  const all = state.goodsGroupData.value;
  const query = () => GoodsGroupData.query(channel, ruleOf(state).dataRelList);
  const data = all?.get(channel) ?? (await KQLoading.reading(anchor, query, '商品分组加载中...'));
  if (data && !all?.has(channel)) dispatch(goodsGroupData.update(new Map(all).set(channel, data)));
  return data;
}

/** Which goods groups of a channel the rule prints for. */
export function convertToAllChannelCellModel(state: GoodsRuleState, channel: SaleChannelEnum): GoodsRuleCell {
  const { dataRelList } = ruleOf(state);
  const relations = groupRelations(dataRelList, channel);
  return {
    cellType: 'Arrow',
    title: saleChannels[channel].desc,
    isHidden: !channelsOf(ruleOf(state)).includes(channel),
    value: state.goodsGroupData.value?.get(channel)?.getPageHintStr(relations) ?? '',
    async choose(context) {
      const data = await groupsOf(context, channel);
      const chosen = data && (await showGoodsGroupSelectDialog(context.anchor, { data, relations }));
      if (!chosen) return null;
      const hint = `channel = ${SaleChannelEnum[channel]};selectedData = ${data.getPageHintStr(chosen)};`;
      SettingGlobal.logI('showsGoodsGroupSelect()', hint);
      return { dataRelList: [...dataRelList.filter((relation) => !relations.includes(relation)), ...chosen] };
    },
  };
}
