/*
 * Keeps the printing rules and answers the calls that read, change and link them. A rule with a
 * pid has an owner, and the owner's printers decide where it prints, whatever its own list says.
 * Requests come in snake_case and pass through read, which checks them and turns them into the
 * stored form. Printers are stored as ids and looked up again for each answer.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { currentStore } from '../organisation/stores';
import { type Params, pageOf, records, refuse, serverApis } from '../shop';
import { firstPrintRules } from './first_print_rules';
import type { PrintRule } from './print_rule';
import { printers } from './printers';

export const printRules = records('print_rules', firstPrintRules);

const printerJson = (id: number) => {
  const { name, equipmentNumber, connected } = printers.get(id);
  return { id, name, equipmentNumber, status: connected ? 1 : 0 };
};

/** A receipt prints where the rule above it does. */
const ownerOf = (of: PrintRule) => printRules.find(of.pid) ?? of;

export const belowOf = ({ id }: PrintRule) => printRules.rows.filter(({ pid }) => pid === id);

/**
 * Rule 7015 lists 3001 itself but has owner 7014, so it prints on 3002 and this is false for 3001.
 */
export const printsOn = (of: PrintRule, printerId: number) => ownerOf(of).printerIds.includes(printerId);

/** Printers that are gone print nothing more. */
export const printersOf = (of: PrintRule) =>
  ownerOf(of)
    .printerIds.filter((id) => printers.find(id))
    .map(printerJson);

/** Binds the printer to these rules, and to no others of the types; default rules belong to every printer. */
export function linkRules(printerId: number, ruleIds: readonly number[], types: readonly number[]) {
  // The result isn't used; the lookup stands here for what it does with an unknown id, before any
  // rule is changed.
  printers.get(printerId);
  // Rules with an owner are skipped because they follow its printers.
  const own = printRules.rows.filter(({ pid, isDefault }) => pid === 0 && isDefault === 0);
  for (const one of own.filter(({ type }) => types.includes(type))) {
    // Taking the printer out before adding it keeps it from being listed twice: [3001, 3002] with
    // 3001 chosen becomes [3002, 3001].
    const others = one.printerIds.filter((id) => id !== printerId);
    one.printerIds = ruleIds.includes(one.id) ? [...others, printerId] : others;
  }
}

export const ruleOf = ({ id, type }: Params) => {
  const found = printRules.get(id);
  // A right id with the wrong type is answered as if the rule didn't exist.
  return found.type === type ? found : refuse(404, '打印规则不存在');
};

export function removeBelow(rule: PrintRule) {
  // The filter in belowOf has made a list of its own, so removing rules doesn't disturb this loop.
  for (const { id } of belowOf(rule)) printRules.remove(id);
}

/** What was sent, as the server keeps it. */
function read(request: Params): Omit<PrintRule, 'id'> {
  // The id is taken out so that a request can't set it; printers and tables are handled apart
  // because their stored names differ.
  const { id, table_rel_list, printer_ids, ...sent } = request;
  if (!sent.name) refuse(400, '规则名不能为空');
  if (!printer_ids?.length) refuse(400, '请选择打印设备');
  for (const printerId of printer_ids) printers.get(printerId);
  // These defaults hold for updates too: a pid, scene or template list that isn't sent is reset,
  // while other fields that are missing, such as copies, keep their old value.
  const { pid = 0, scene = '', isDefault = 0, printTemplates = [], ...kept } = MapExt.snakeToCamelCase(sent);
  const rest = { pid, scene, isDefault, printTemplates, ...kept } as Omit<PrintRule, 'id'>;
  const tables = MapExt.snakeToCamelCase({ table_rel_list: table_rel_list ?? [] }).tableRelList as Params[];
  return { ...rest, printerIds: printer_ids, tableRelInfoList: tables };
}

export default serverApis({
  'korvex.retail.peripheral.printrule/2.0.0/queryone': (params) => {
    const { printerIds, ...found } = ruleOf(params);
    return { ...found, lpnId: currentStore().id, printerInfos: printersOf(ruleOf(params)) };
  },

  'korvex.retail.peripheral.create.printrule/1.0.0': (request) => {
    printRules.add(read(request));
    return true;
  },

  'korvex.retail.peripheral.update.printrule/1.0.0': (request) => {
    // Both the rule and the request are checked before anything is assigned, so a refused update
    // changes nothing.
    Object.assign(ruleOf(request), read(request));
    return true;
  },

  'korvex.retail.peripheral.printrule.delete/1.0.0': (params) => {
    // Rules below go as well. Left behind, they would find no owner and print by their own lists.
    removeBelow(ruleOf(params));
    printRules.remove(params.id);
    return true;
  },

  'korvex.retail.peripheral.printrule.querypage/1.0.0': ({ page_no, page_size }) =>
    pageOf(printRules.rows, { page_no, page_size: Number(page_size) }, (found) => ({
      id: found.id,
      pid: found.pid,
      type: found.type,
      name: found.pid > 0 ? `${ownerOf(found).name}_${found.name}` : found.name,
      scene: found.scene,
      isDefault: found.isDefault,
      printerInfos: printersOf(found),
    })),

  'korvex.retail.print.list.receiptRule/1.0.0': (params) => {
    // Rules with an owner aren't listed themselves; their scenes show in the scene_list of the
    // owner, so 7011 shows those of 7012 and 7013.
    const found = printRules.rows.filter(
      ({ type, isDefault, pid }) =>
        params.rule_types.includes(type) && isDefault === params.is_default && pid === 0,
    );
    const page = pageOf(found, params, (one) => ({
      name: one.name,
      id: one.id,
      type: one.type,
      printer_infos: printersOf(one).map(({ id, name, equipmentNumber }) => ({
        id,
        name,
        equipment_number: equipmentNumber,
      })),
      scene: one.scene,
      scene_list: one.type === 1 ? [one.scene] : belowOf(one).map(({ scene }) => scene),
    }));
    return MapExt.camelToSnakeCase(page);
  },

  'korvex.retail.print.set.receiptRule/1.0.0': ({ print_id, rule_ids, types }) => {
    linkRules(print_id, rule_ids, types);
    return true;
  },

  /** What the till prints by itself. */
  'korvex.retail.peripheral.printrule.query/1.0.0': ({ isDefault, type }) =>
    printRules.rows
      .filter((one) => one.isDefault === isDefault && one.type === type)
      .map(({ name, scene, copies }) => ({ name, scene, copies })),
});
