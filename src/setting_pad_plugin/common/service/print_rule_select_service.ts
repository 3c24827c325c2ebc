import { callServer } from '@/qel_net_plugin';
import { type Id, listOf } from '@/toolkit/model';
import { PrintRuleResponse } from '../model/print_rule_page_response';
import { PrintTemplateConfigResponse } from '../model/print_template_config_response';

/** Which rules a printer prints by, and the label templates. */
export const printRuleSelectService = {
  queryPrintRule: () =>
    callServer(
      'korvex.retail.peripheral.printrule.querypage/1.0.0',
      { page_size: '200', need_equipment_type_name: false },
      (result) => PrintRuleResponse.fromJson(result),
    ),

  queryTemplateConfig: () =>
    callServer(
      'com.korvex.retail.peripheral.templateconfig.list/1.0.0',
      { biz: ['shopping-tag'], sub_type: 'main', type: 'tag' },
      (result) => listOf(() => PrintTemplateConfigResponse).required.read(result, 'templates'),
    ),

  setReceiptRule: (printId: Id, ruleIds: Id[]) =>
    callServer(
      'korvex.retail.print.set.receiptRule/1.0.0',
      { print_id: printId, rule_ids: ruleIds, types: [1, 2, 3, 4] },
      (result) => result === true,
    ),
};
