/*
 * Makes the rows for one receipt of a rule: a switch that puts it in or takes it out, and a
 * summary that opens its settings. The rows leave the rule alone and return the lists that change,
 * for the page to merge. Receipts are matched by `scene`, both in the rule and among those
 * switched off.
 */
import type { PrintScene } from '@/setting_common_plugin/common/definition/print_scene_enum';
import { convertToSectionHeaderCellModel } from '../../common/rule_page/rule_cells';
import type { RuleCellModel } from '../../common/rule_page/rule_page_definition';
import type { RulePageState } from '../../common/rule_page/rule_page_state';
import { addedReceipt } from './new_receipts';
import type { PrintReceiptRuleVOResponse, PrintRuleBaseInfoVO } from './receipt_rule';
import { copiesOf, type ReceiptSources, summaryOf } from './receipt_summary';
import type { ReceiptVersion } from './receipt_versions';
import { editReceipt } from './shopping_receipt_type_page';

export type ReceiptRuleState = RulePageState<PrintReceiptRuleVOResponse, ReceiptSources>;
type Receipts = readonly PrintRuleBaseInfoVO[];

const find = (receipts: Receipts, { scene }: PrintScene) => receipts.find((one) => one.scene === scene);

/** The rule with a receipt or without it. One that comes back is as it was. */
function switchReceipt(
  { printRuleBaseInfos, switchedOff }: PrintReceiptRuleVOResponse,
  version: ReceiptVersion,
  receipt: PrintScene,
) {
  const others = (receipts: Receipts) => receipts.filter(({ scene }) => scene !== receipt.scene);
  const present = find(printRuleBaseInfos, receipt);
  // An earlier copy is dropped from `switchedOff` before the present one goes in, so the list
  // keeps the latest settings of a receipt, and keeps them once.
  if (present)
    return { printRuleBaseInfos: others(printRuleBaseInfos), switchedOff: [...others(switchedOff), present] };
  // Settings put aside win over fresh defaults. Either way the receipt goes to the end of the
  // list, whatever its former place, and the copy in `switchedOff` stays there until the next
  // switch-off replaces it.
  const added = find(switchedOff, receipt) ?? addedReceipt(version, receipt);
  return { printRuleBaseInfos: [...printRuleBaseInfos, added] };
}

/** Whether the rule prints a receipt, and what its settings come to. */
export function convertToReceiptCellModels(
  { ruleModel, source }: ReceiptRuleState,
  version: ReceiptVersion,
  receipt: PrintScene,
): RuleCellModel<PrintReceiptRuleVOResponse>[] {
  const rule = ruleModel as PrintReceiptRuleVOResponse;
  const settings = find(rule.printRuleBaseInfos, receipt);
  const can = copiesOf(source, receipt);
  return [
    convertToSectionHeaderCellModel(''),
    {
      cellType: 'Switch',
      title: receipt.desc,
      isOn: settings !== undefined,
      change: () => switchReceipt(rule, version, receipt),
    },
    {
      cellType: 'Arrow',
      title: settings ? summaryOf(version, settings, can) : '',
      titleColor: 'var(--kq-text-secondary)',
      value: '',
      isHidden: !settings,
      async choose({ anchor }) {
        // Null means that nothing changes, as when the clerk leaves the page without saving.
        // Otherwise the entry that was opened is found by identity and replaced in its place, so
        // the order of the receipts holds.
        const changed = settings && (await editReceipt(anchor, { version, receipt, settings, can }));
        return changed
          ? {
              printRuleBaseInfos: rule.printRuleBaseInfos.map((one) => (one === settings ? changed : one)),
            }
          : null;
      },
    },
  ];
}
