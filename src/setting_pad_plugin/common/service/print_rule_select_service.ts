import { callServer, isRefusal } from '@/qel_net_plugin';
import { type Id, listOf, model, shownListOf } from '@/toolkit/model';
import { PrintRuleItemData, ruleKey } from '../model/print_rule_item_data';
import { PrintTemplateConfigResponse } from '../model/print_template_config_response';

const PrintRulePage = model('PrintRulePage', { items: listOf(() => PrintRuleItemData).or([]) });
const PAGE_SIZE = 200;

/** `isExpected` is false after a page that isn't full: a server may refuse the next one, or say nothing. */
async function queryPage(page: number, isExpected: boolean) {
  try {
    return await callServer(
      'korvex.retail.peripheral.printrule.querypage/1.0.0',
      { page_size: String(PAGE_SIZE), need_equipment_type_name: false, ...(page > 1 && { page_no: page }) },
      (result) => PrintRulePage.fromJson(isExpected ? result : (result ?? {})).items,
    );
  } catch (error) {
    if (isExpected || !isRefusal(error)) throw error;
    return [];
  }
}

/** Which rules a printer prints by, and the label templates. */
export const printRuleSelectService = {
  /** All of them: one that is missing would be taken from its printers when their rules are saved. */
  async queryPrintRule(): Promise<PrintRuleItemData[]> {
    const rules = new Map<string, PrintRuleItemData>();
    for (let page = 1, isFull = true; ; page += 1) {
      const known = rules.size;
      const items = await queryPage(page, isFull);
      for (const rule of items) rules.set(ruleKey(rule), rule);
      if (rules.size === known) return [...rules.values()];
      isFull = items.length >= PAGE_SIZE;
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
