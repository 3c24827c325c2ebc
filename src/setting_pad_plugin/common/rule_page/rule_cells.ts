/*
 * Makes the form rows that the pages for print rules share. Each builder reads the rule from the
 * page state and returns a cell whose callbacks give back a partial rule; none of them writes to
 * the state. Changes to settings go through `changeConfig`, and lists of options through
 * `withChosen`. Rows with a dialog give a falsy result when nothing was chosen, which leaves the
 * rule as it is.
 */
import { offered } from '@/common_plugin/load';
import { SettingGlobal } from '@/setting_common_plugin/common/definition/setting_global';
import { writeJson } from '@/toolkit/host_link';
import { copyWith } from '@/toolkit/page_store';
import { printSourceDesc } from '../definition/print_sources_enum';
import { PrinterInfo, PrintRuleConfig, type PrintRuleResponse } from '../model/print_rule_response';
import type { PrintSourceWithItemTypeGroup } from '../model/print_rule_sources_response';
import { beforePrintTimeText } from '../utils/before_print_time';
import { showBeforePrintTimeSelectDialog } from '../widget/choice_dialog/before_print_time_select_dialog';
import { showPrintDeviceSelectDialog } from '../widget/choice_dialog/print_device_select_dialog';
import type { FormHintCellModel, SelectDialogData } from '../widget/form/form_model';
import { optionsCell } from '../widget/form/options_cell';
import type { AnyRuleState, EditedRule, RuleCellModel } from './rule_page_definition';
import type { RulePageState } from './rule_page_state';

/** `printSource` says what the server allows for this kind of ticket. */
export interface RuleSource {
  /**
   * When null, the row of sources lists just those that the rule already has.
   */
  printSource: PrintSourceWithItemTypeGroup | null;
}
export type GoodsRuleState = RulePageState<PrintRuleResponse, RuleSource>;
export type GoodsRuleCell = RuleCellModel<PrintRuleResponse>;

/** The rule that the rows are made of: they are drawn only when it is there. */
export const ruleOf = (state: GoodsRuleState) => state.ruleModel as PrintRuleResponse;

/**
 * The partial rule carries a complete config, built on the present one. With the changed field
 * alone, the other settings would be lost when `config` is replaced.
 */
export const changeConfig = (rule: PrintRuleResponse, changes: Partial<PrintRuleConfig>) => ({
  config: copyWith(rule.config ?? new PrintRuleConfig(), changes),
});

/** What is chosen but not offered any more is listed, too: else nobody could take it out. */
export const withChosen = <Id>(
  options: readonly Id[],
  chosen: readonly Id[],
  titleOf: (id: Id) => string,
): SelectDialogData<Id>[] => [...new Set([...options, ...chosen])].map((id) => ({ id, title: titleOf(id) }));

export const convertToSectionHeaderCellModel = (title: string): FormHintCellModel => ({
  cellType: 'Hint',
  title,
});

/**
 * Needs no more of the state than the rule, so it fits kinds of rules that have no goods or
 * config.
 */
export const convertToNameCellModel = <Rule extends EditedRule>(state: {
  ruleModel: Rule | null;
}): RuleCellModel<Rule> => ({
  cellType: 'Input',
  title: '规则名',
  isRequired: true,
  value: state.ruleModel?.name ?? '',
  // The cast is needed because TypeScript can't prove that `name` alone fits a partial of the
  // generic `Rule`.
  change: (name) => ({ name }) as Partial<Rule>,
});

export function convertToPrintSourceCellModel(state: GoodsRuleState): GoodsRuleCell {
  const rule = ruleOf(state);
  const chosen = rule.config?.printSources ?? [];
  // Without a `printSource` this is an empty map. With 1 and 2 allowed and 2 and 99 chosen, the
  // options are 1, 2 and 99, the last titled by `printSourceDesc`.
  const descs = new Map(state.source.printSource?.sources.map(({ value, desc }) => [value, desc]));
  return optionsCell({
    title: '打印来源',
    isRequired: true,
    isSingle: false,
    options: withChosen([...descs.keys()], chosen, (value) => descs.get(value) ?? printSourceDesc(value)),
    selectedId: chosen,
    change: (printSources) => changeConfig(rule, { printSources }),
    clear: () => changeConfig(rule, { printSources: [] }),
  });
}

export function convertToCopiesCellModel(state: GoodsRuleState): GoodsRuleCell {
  // A count of 0 shows as 1 but stays 0 in the rule until the clerk picks one. A count of 8 is
  // listed after 1 to 5.
  const copies = Math.max(ruleOf(state).copies, 1);
  return optionsCell({
    title: '打印张数',
    options: withChosen([1, 2, 3, 4, 5], [copies], (count) => `${count}张`),
    selectedId: [copies],
    change: ([chosen]) => ({ copies: chosen }),
  });
}

/** How early the tickets of booked orders print. */
export function convertToBeforePrintTimeCellModel(state: GoodsRuleState): GoodsRuleCell {
  const rule = ruleOf(state);
  const config = rule.config ?? new PrintRuleConfig();
  return {
    cellType: 'Arrow',
    title: '预约设置',
    value: beforePrintTimeText(config),
    async choose({ anchor }) {
      const times = await showBeforePrintTimeSelectDialog(anchor, config);
      // Only the times from the dialog are changed; a dismissed dialog passes its empty result on.
      return times && changeConfig(rule, times);
    },
  };
}

/** The printers of the rule that the shop still has; all of them as long as nobody knows. */
export const printersOf = ({ ruleModel, printers: { value } }: AnyRuleState): PrinterInfo[] =>
  ((ruleModel as EditedRule | null)?.printerInfos ?? []).filter(
    ({ id }) => !value || value.some((printer) => printer.id === id),
  );

export function convertToPrintIdsCellModel<Rule extends EditedRule>(
  state: AnyRuleState,
): RuleCellModel<Rule> {
  // A rule with printers 1, 2 and 3 in a shop that has only 2 and 3 shows two devices. Printer 1
  // stays in the rule until a choice in the dialog replaces the list.
  const chosenIds = printersOf(state).map(({ id }) => id);
  return {
    cellType: 'Arrow',
    title: '打印设备',
    isRequired: true,
    value: chosenIds.length > 0 ? `已选择${chosenIds.length}台设备` : '',
    placeholder: '未配置打印设备',
    async choose(context) {
      const printers = await offered(context, (now) => now.printers);
      const chosen = printers && (await showPrintDeviceSelectDialog(context.anchor, { printers, chosenIds }));
      // An empty array is truthy, so choosing no printers gets past this and empties the list,
      // unlike a dismissed dialog.
      if (!chosen) return null;
      const value = writeJson(chosen.map((printer) => printer.toJson()));
      SettingGlobal.logI('showPrintDeviceSelect()', `value = ${value}`);
      const printerInfos = chosen.map(
        ({ id, name, equipmentNumber }) => new PrinterInfo({ id, name, equipmentNumber }),
      );
      return { printerInfos } as Partial<Rule>;
    },
  };
}
