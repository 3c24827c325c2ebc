/*
 * Builds the form row for the table areas that a rule prints for. It fits any state with a
 * ruleModel and tableGroups, and its text is worked out from both. Choosing changes nothing by
 * itself: it resolves to a partial rule, which the page's effect dispatches as an update.
 */
import { offered } from '@/common_plugin/load';
import type { Loaded } from '@/common_plugin/load/loaded';
import type { EffectContext } from '@/toolkit/page_store';
import type { TableGroupList } from '../model/print_area_rule';
import type { PrintRuleTableRelInfo } from '../model/print_rule_response';
import { PrintRuleInfoSnakeUtil } from '../utils/print_area';
import { showPrintArearuleDialog } from '../widget/choice_dialog/print_area_rule_dialog';
import type { FormArrowCellModel } from '../widget/form/form_model';

interface TableRelations {
  tableRelInfoList: PrintRuleTableRelInfo[] | null;
}

/** What is edited, a rule or a part of one, and the tables of the shop. */
interface TableRuleState {
  ruleModel: TableRelations | null;
  tableGroups: Loaded<unknown, TableGroupList[]>;
}

/** Which tables the rule prints for; none: all. */
export function convertToPrintAreaCellModel<State extends TableRuleState>(
  state: State,
): FormArrowCellModel<TableRelations, EffectContext<State>> {
  const relations = state.ruleModel?.tableRelInfoList ?? [];
  const areas = state.tableGroups.value;
  const { initPrintAreaSelected, getSelectedPrintArea } = PrintRuleInfoSnakeUtil;
  return {
    cellType: 'Arrow',
    title: '打印区域',
    value: areas ? getSelectedPrintArea(initPrintAreaSelected(relations, areas), areas) : '',
    // A falsy result, from areas that aren't there or a dialog without a choice, is handed on and
    // means no change. An empty array is truthy, so it does count as a change and clears the
    // tables.
    async choose(context) {
      const all = await offered(context, (now) => now.tableGroups, '区域数据加载中，请稍后重试');
      const chosen = all && (await showPrintArearuleDialog(context.anchor, { areas: all, relations }));
      return chosen && { tableRelInfoList: chosen };
    },
  };
}
