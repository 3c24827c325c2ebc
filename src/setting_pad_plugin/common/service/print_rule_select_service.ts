import { callServer } from '@/qel_net_plugin';
import { type Id, listOf, model, shownListOf } from '@/toolkit/model';
import { PrintRuleItemData } from '../model/print_rule_item_data';
import { PrintTemplateConfigResponse } from '../model/print_template_config_response';

const PrintRulePage = model('PrintRulePage', { items: listOf(() => PrintRuleItemData).or([]) });

const queryPage = (page: number) =>
  callServer(
    'korvex.retail.peripheral.printrule.querypage/1.0.0',
    { page_size: '200', need_equipment_type_name: false, ...(page > 1 && { page_no: page }) },
    (result) => PrintRulePage.fromJson(result).items,
  );

/** Which rules a printer prints by, and the label templates. */
export const printRuleSelectService = {
  /** All of them: one that is missing would be taken from its printers when their rules are saved. */
  async queryPrintRule(): Promise<PrintRuleItemData[]> {
    const rules = new Map<Id, PrintRuleItemData>();
    for (let page = 1; ; page += 1) {
      const known = rules.size;
      for (const rule of await queryPage(page)) rules.set(rule.id, rule);
      if (rules.size === known) return [...rules.values()];
    }
  },

  queryTemplateConfig: () =>
    callServer(
      'com.korvex.retail.peripheral.templateconfig.list/1.0.0',
      { biz: ['shopping-tag'], sub_type: 'main', type: 'tag' },
      (result) => shownListOf(() => PrintTemplateConfigResponse).read(result, 'templates'),
    ),

  setReceiptRule: (printId: Id, ruleIds: Id[]) =>
    callServer(
      'korvex.retail.print.set.receiptRule/1.0.0',
      { print_id: printId, rule_ids: ruleIds, types: [1, 2, 3, 4] },
      (result) => result === true,
    ),
};
