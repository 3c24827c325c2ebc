import { SettingGlobal } from '@/setting_common_plugin/common/definition/setting_global';
import { writeJson } from '@/toolkit/host_link';
import type { PrintRuleResponse } from '../../common/model/print_rule_response';
import type { PrintTemplateConfigResponse } from '../../common/model/print_template_config_response';
import {
  changeConfig,
  type GoodsRuleCell,
  type GoodsRuleState,
  type RuleSource,
  ruleOf,
  withChosen,
} from '../../common/rule_page/rule_cells';
import type { RulePageState } from '../../common/rule_page/rule_page_state';
import { showListSelectDialog } from '../../common/widget/choice_dialog/list_select_dialog';
import { optionsCell } from '../../common/widget/form/options_cell';

/** What the rows need besides the rule. */
export interface TagRuleSource extends RuleSource {
  templates: readonly PrintTemplateConfigResponse[];
}

export function convertToTemplateCellModel(
  state: RulePageState<PrintRuleResponse, TagRuleSource>,
): GoodsRuleCell {
  const { templates } = state.source;
  const chosen = ruleOf(state).printTemplates ?? [];
  // The shop's own templates are named by their ids, but older rules name them as the system's.
  const templateOf = (key: string) =>
    templates.find((template) => template.key === key) ?? templates.find(({ biz }) => biz === key);
  return {
    cellType: 'Arrow',
    title: '打印模板',
    isRequired: true,
    value: chosen.map((key) => templateOf(key)?.name ?? '其他模板').join('、'),
    async choose({ anchor }) {
      const keys = await showListSelectDialog(anchor, {
        title: '选择打印模板',
        options: withChosen(
          templates.map(({ key }) => key),
          chosen,
          (key) => templateOf(key)?.getShowName ?? '其他模板',
        ),
        selectedId: chosen,
        isSingle: true,
      });
      if (!keys?.length) return null;
      const value = writeJson(keys.map((key) => templateOf(key)?.toJson() ?? key));
      SettingGlobal.logI('showTemplateSelect()', `value = ${value}`);
      return { printTemplates: keys };
    },
  };
}

enum PickUpType {
  eatIn = 3,
  takeout = 1,
}

const pickUpTypes = [
  { id: PickUpType.eatIn, title: '堂食' },
  { id: PickUpType.takeout, title: '外带' },
];

/** Kinds of pick-up that this version doesn't know stay in the rule. */
export function convertToPickUpTypeCellModel(state: GoodsRuleState): GoodsRuleCell {
  const rule = ruleOf(state);
  const selectedId = rule.config?.pickUpTypes ?? [];
  const others = selectedId.filter((type) => !(type in PickUpType));
  const change = (ids: readonly number[]) => changeConfig(rule, { pickUpTypes: [...ids, ...others] });
  return optionsCell({
    title: '取货方式',
    options: pickUpTypes,
    selectedId,
    isSingle: false,
    change,
    clear: () => change([]),
  });
}

export function convertToAutoPrintCellModel(state: GoodsRuleState): GoodsRuleCell {
  const rule = ruleOf(state);
  return optionsCell({
    title: '自动打印',
    options: [
      { id: true, title: '开启' },
      { id: false, title: '关闭' },
    ],
    selectedId: [rule.config?.autoPrint ?? false],
    change: ([autoPrint]) => changeConfig(rule, { autoPrint }),
  });
}
