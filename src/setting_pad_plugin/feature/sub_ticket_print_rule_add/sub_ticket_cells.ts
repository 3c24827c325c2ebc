import { KQToast } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';
import { PrintTimeEnum, SubTemplateTypeEnum } from '../../common/definition/print_rule_enums';
import { SaleChannelEnum, saleChannels } from '../../common/definition/sale_channel_enum';
import type { PrintRuleResponse } from '../../common/model/print_rule_response';
import {
  allowedChannels,
  changeChannels,
  channelsOf,
  convertToChannelCellModel,
} from '../../common/rule_page/goods_cells';
import { changeConfig, type GoodsRuleCell, type RuleSource, ruleOf } from '../../common/rule_page/rule_cells';
import type { RulePageState } from '../../common/rule_page/rule_page_state';
import { goodsHint, goodsRelations, withChannelGoods } from '../../common/utils/channel_goods';
import { changeSplitTypes, separatePrintOf, separatePrintText } from '../../common/utils/separate_print';
import { showSeparatePrintSelectDialog } from '../../common/widget/choice_dialog/separate_print_select_dialog';
import type { FormArrowCellModel } from '../../common/widget/form/form_model';
import { optionsCell } from '../../common/widget/form/options_cell';
import { showGoodsSelectDialog } from '../../common/widget/goods_select/show_goods_select_dialog';
import { changeSplit, subTemplateTypeOf } from './sub_ticket_split';

/** What the rows need besides the rule. */
export interface SubTicketSource extends RuleSource {
  /** The shop has templates of its own for additional orders, which know only the goods of the store. */
  useStandaloneSubticketTemplate: boolean;
}
type SubTicketState = RulePageState<PrintRuleResponse, SubTicketSource>;

export const convertToSwitchCellModel = (
  state: SubTicketState,
  title: string,
  key: 'printSplitWhenRefunding' | 'printSplitWhenHangOrder',
): GoodsRuleCell => ({
  cellType: 'Switch',
  title,
  isOn: ruleOf(state).config?.[key] ?? true,
  change: (isOn) => changeConfig(ruleOf(state), { [key]: isOn }),
});

/** The channels that a template lets a rule name. */
const channelsFor = (state: SubTicketState, template: SubTemplateTypeEnum) => {
  const isLimited = state.source.useStandaloneSubticketTemplate && template === SubTemplateTypeEnum.MEAL;
  return (channel: SaleChannelEnum) => !isLimited || channel === SaleChannelEnum.OFFLINE;
};

/** The rule with the channels that the clerk has chosen, as far as the template lets it name them. */
function changeChannelsFor(state: SubTicketState, template: SubTemplateTypeEnum) {
  const { leftOutByTemplate } = state;
  const isNamed = channelsFor(state, template);
  const chosen = [...channelsOf(ruleOf(state)), ...leftOutByTemplate.splice(0)];
  leftOutByTemplate.push(...chosen.filter((channel) => !isNamed(channel)));
  return changeChannels(state, chosen.filter(isNamed));
}

/** A rule without split types prints by a template that is set elsewhere: a choice here would take it away. */
const needsSplitTypes = (rule: PrintRuleResponse, cell: FormArrowCellModel<Partial<PrintRuleResponse>>) => ({
  ...cell,
  async choose(context: { anchor: Anchor }) {
    if (rule.config?.splitTypes?.length) return cell.choose(context);
    KQToast.show(context.anchor, '请去PC修改该规则的分单设置');
    return null;
  },
});

export function convertToSubTemplateCellModel(state: SubTicketState): GoodsRuleCell {
  const rule = ruleOf(state);
  const cell = optionsCell<Partial<PrintRuleResponse>>({
    title: '分单打印模版',
    options: [
      { id: SubTemplateTypeEnum.DEFAULT, title: '默认模版' },
      { id: SubTemplateTypeEnum.MEAL, title: '加餐模版' },
    ],
    selectedId: [subTemplateTypeOf(rule)],
    change: ([template]) => ({
      ...changeSplit(rule, rule.config?.splitTypes ?? [], template),
      ...changeChannelsFor(state, template),
    }),
  });
  return needsSplitTypes(rule, cell);
}

export function convertToSubTicketChannelCellModel(state: SubTicketState): GoodsRuleCell {
  const rule = ruleOf(state);
  const channels = allowedChannels(state).filter(channelsFor(state, subTemplateTypeOf(rule)));
  return {
    ...convertToChannelCellModel(state, channels),
    value: channelsOf(rule)
      .map((channel) => saleChannels[channel]?.channelDesc ?? '其他渠道')
      .join('、'),
  };
}

/** Which single goods of a channel the rule prints for, beside its groups. */
export function convertToChannelGoodsCellModel(
  state: SubTicketState,
  channel: SaleChannelEnum,
): GoodsRuleCell {
  const { dataRelList } = ruleOf(state);
  const selectedIds = goodsRelations(dataRelList, channel).map(({ dataId }) => dataId);
  return {
    cellType: 'Arrow',
    title: saleChannels[channel].goodsDesc,
    isHidden: !channelsOf(ruleOf(state)).includes(channel),
    value: goodsHint(selectedIds.length),
    async choose({ anchor }) {
      const chosen = await showGoodsSelectDialog(anchor, { channel, selectedIds });
      return chosen && { dataRelList: withChannelGoods(dataRelList, channel, chosen) };
    },
  };
}

export function convertToSplitTypeCellModel(state: SubTicketState): GoodsRuleCell {
  const rule = ruleOf(state);
  const splitTypes = rule.config?.splitTypes ?? [];
  return needsSplitTypes(rule, {
    cellType: 'Arrow',
    title: '分单类型',
    value: separatePrintText(splitTypes),
    async choose({ anchor }) {
      const choice = await showSeparatePrintSelectDialog(anchor, separatePrintOf(splitTypes));
      return choice && changeSplit(rule, changeSplitTypes(splitTypes, choice));
    },
  });
}

export function convertToPrintTimeCellModel(state: SubTicketState): GoodsRuleCell {
  const { COMMIT_ORDER, PAY_SUCCESS } = PrintTimeEnum;
  const rule = ruleOf(state);
  return optionsCell({
    title: '打印时间',
    options: [
      { id: COMMIT_ORDER, title: '提交订单时打印' },
      { id: PAY_SUCCESS, title: '支付成功时打印' },
    ],
    selectedId: [rule.config?.printTime === COMMIT_ORDER ? COMMIT_ORDER : PAY_SUCCESS],
    change: ([printTime]) => changeConfig(rule, { printTime }),
  });
}
