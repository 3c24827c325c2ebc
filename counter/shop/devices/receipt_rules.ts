/*
 * Reads and writes receipt rules, each made of a rule of type 4 and one row of type 1 below it for
 * every receipt that it prints. Adding and updating share a path: read checks the request and
 * gives the fields of the rule, then setReceipts builds the rows anew. A query joins the two
 * levels again into one answer.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { euumFromScene } from '@/setting_common_plugin/common/definition/print_scene_enum';
import { type Params, refuse, serverApis } from '../shop';
import { newRule, type PrintRule } from './print_rule';
import { belowOf, printersOf, printRules, removeBelow, ruleOf } from './print_rules';
import { printers } from './printers';

const receiptRule = (id: number) => ruleOf({ id, type: 4 });

/** What was sent of the rule itself. */
function read({ name, printer_ids, print_rule_requests }: Params) {
  if (!name) refuse(400, '规则名不能为空');
  // Refuses an empty list as well as a missing one, so a rule saved here has at least one row
  // below it.
  if (!print_rule_requests?.length) refuse(400, '请选择小票类型');
  return {
    name,
    printerIds: printer_ids.map((id: number) => printers.get(id).id),
    printTemplates: print_rule_requests.map((receipt: Params) => receipt.print_template),
  };
}

/** Each receipt is a row below the rule, in place of those that were there. */
function setReceipts(rule: PrintRule, requests: Params[]) {
  // The old rows have to go before the new ones are added, as it clears whatever is below the
  // rule.
  removeBelow(rule);
  for (const request of requests) {
    // Whatever isn't named here ends up in config, unread. The query spreads it back beside copies
    // and scene, so settings that this code doesn't know still come back to the app.
    const { printTemplate, copies, tableRelList = [], ...config }: Params = MapExt.snakeToCamelCase(request);
    printRules.add(
      newRule(1, euumFromScene(printTemplate).desc, {
        pid: rule.id,
        scene: printTemplate,
        copies,
        printTemplates: [printTemplate],
        tableRelInfoList: tableRelList,
        config,
      }),
    );
  }
  return true;
}

export default serverApis({
  'korvex.retail.print.query.receiptRule/1.0.0': ({ rule_id }) => {
    const rule = receiptRule(rule_id);
    const below = belowOf(rule);
    return MapExt.camelToSnakeCase({
      id: rule.id,
      name: rule.name,
      type: rule.type,
      sceneList: below.map(({ scene }) => scene),
      printerInfos: printersOf(rule),
      printRuleBaseInfos: below.map(({ type, copies, scene, config, tableRelInfoList }) => ({
        ...{ type, copies, scene, tableRelInfoList },
        ...config,
      })),
    });
  },

  'korvex.retail.print.add.receiptRule/1.0.0': (request) =>
    setReceipts(printRules.add(newRule(4, request.name, read(request))), request.print_rule_requests),

  'korvex.retail.print.update.receiptRule/1.0.0': (request) =>
    setReceipts(Object.assign(receiptRule(request.id), read(request)), request.print_rule_requests),

  'korvex.retail.print.delete.receiptRule/1.0.0': ({ id }) => {
    // The rows go first, while the rule can still be looked up by its id.
    removeBelow(receiptRule(id));
    printRules.remove(id);
    return true;
  },
});
