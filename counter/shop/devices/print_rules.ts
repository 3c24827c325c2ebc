import { MapExt } from '@/common_plugin/utils/map_ext';
import { PrintSceneEnum } from '@/setting_common_plugin/common/definition/print_scene_enum';
import { currentStore } from '../organisation/stores';
import { type Params, pageOf, records, refuse, serverApis } from '../shop';
import { printers } from './printers';

/** 1 a receipt, 2 a sub-ticket or a table's transfer, 3 a label, 4 a receipt rule with rules of its own below it. */
type RuleType = 1 | 2 | 3 | 4;

export interface PrintRule {
  id: number;
  /** The rule that it belongs to, or 0. */
  pid: number;
  type: RuleType;
  name: string;
  copies: number;
  scene: string;
  isDefault: 0 | 1;
  printerIds: number[];
  printTemplates: string[];
  /** These three as the server keeps them, in camelCase. */
  dataRelList: Params[];
  tableRelInfoList: Params[];
  config: Params;
}

const all = { type: 0, dataId: 0, subDataId: 0, dataType: 0 };

/** A rule of its own for all goods, which prints by itself; what is known of it replaces the rest. */
export const newRule = (type: RuleType, name: string, known: Partial<PrintRule>): Omit<PrintRule, 'id'> => ({
  pid: 0,
  type,
  name,
  copies: 1,
  scene: '',
  isDefault: 0,
  printerIds: [3001],
  printTemplates: [],
  dataRelList: [all],
  tableRelInfoList: [],
  config: { autoPrint: true, printTime: 2, printSources: [5, 20] },
  ...known,
});

const rule = (id: number, ...rest: Parameters<typeof newRule>): PrintRule => ({ ...newRule(...rest), id });

const { shopping, refund, exchange, recharge, handover, separateSub, transferTableReceipt } = PrintSceneEnum;

const receiptOf = (id: number, { scene, desc }: typeof shopping, more: Partial<PrintRule>) =>
  rule(id, 1, desc, { scene, printTemplates: [scene], ...more });

const transfer = (id: number, name: string, more: Partial<PrintRule>) =>
  rule(id, 2, name, {
    scene: transferTableReceipt.scene,
    printTemplates: [transferTableReceipt.scene],
    config: {
      autoPrint: false,
      printSources: [20, 21],
      splitPrintType: 1,
      splitTypes: [{ template: transferTableReceipt.scene, separateType: 2 }],
      printSplitWhenRefunding: true,
      printSplitWhenHangOrder: true,
    },
    ...more,
  });

export const printRules = records<PrintRule>('print_rules', () => [
  ...[shopping, refund, exchange, recharge].map((scene, index) =>
    receiptOf(7001 + index, scene, { name: `${scene.desc}默认打印规则`, isDefault: 1 }),
  ),
  receiptOf(7005, handover, { name: '交班小票' }),
  rule(7011, 4, '前台', { printTemplates: [shopping.scene, refund.scene] }),
  receiptOf(7012, shopping, { pid: 7011, copies: 2 }),
  receiptOf(7013, refund, { pid: 7011 }),
  rule(7014, 4, '外卖', { printerIds: [3002], printTemplates: [shopping.scene] }),
  receiptOf(7015, shopping, { pid: 7014 }),
  rule(7021, 2, '后厨分单', {
    printerIds: [3002],
    printTemplates: [separateSub.scene],
    config: {
      autoPrint: false,
      printTime: 2,
      printSources: [5, 20, 21],
      splitPrintType: 1,
      splitTypes: [{ splitPrintType: 1, template: separateSub.scene, separateType: 2, subTemplateType: 1 }],
      printSplitWhenRefunding: true,
      printSplitWhenHangOrder: true,
    },
  }),
  transfer(7031, '一号桌转台', {
    tableRelInfoList: [{ groupId: 1, tableId: 101, type: 2, tableName: '大厅' }],
  }),
  transfer(7032, '大厅转台', {
    copies: 2,
    printerIds: [3001, 3002],
    tableRelInfoList: [{ groupId: 1, tableId: 0, type: 1, tableName: '大厅' }],
  }),
  transfer(7033, '水果转台', { dataRelList: [{ type: 1, dataId: 600101, subDataId: 0, dataType: 0 }] }),
  rule(7041, 3, '饮品标签', {
    scene: 'shopping-tag',
    printerIds: [3003],
    printTemplates: ['shopping_tag_40_30'],
    config: { autoPrint: true, printTime: 2, printSources: [5, 20], pickUpTypes: [3, 1] },
  }),
]);

const printerJson = (id: number) => {
  const { name, equipmentNumber, connected } = printers.get(id);
  return { id, name, equipmentNumber, status: connected ? 1 : 0 };
};

/** A receipt prints where the rule above it does. */
const ownerOf = (of: PrintRule) => printRules.find(of.pid) ?? of;

const belowOf = ({ id }: PrintRule) => printRules.rows.filter(({ pid }) => pid === id);

export const printsOn = (of: PrintRule, printerId: number) => ownerOf(of).printerIds.includes(printerId);

/** Printers that are gone print nothing more. */
const printersOf = (of: PrintRule) =>
  ownerOf(of)
    .printerIds.filter((id) => printers.find(id))
    .map(printerJson);

/** Binds the printer to these rules, and to no others of the types; default rules belong to every printer. */
export function linkRules(printerId: number, ruleIds: readonly number[], types: readonly number[]) {
  printers.get(printerId);
  const own = printRules.rows.filter(({ pid, isDefault }) => pid === 0 && isDefault === 0);
  for (const one of own.filter(({ type }) => types.includes(type))) {
    const others = one.printerIds.filter((id) => id !== printerId);
    one.printerIds = ruleIds.includes(one.id) ? [...others, printerId] : others;
  }
}

const ruleOf = ({ id, type }: Params) => {
  const found = printRules.get(id);
  return found.type === type ? found : refuse(404, '打印规则不存在');
};

/** What was sent, as the server keeps it. */
function read(request: Params): Omit<PrintRule, 'id'> {
  const { id, table_rel_list, printer_ids, ...sent } = request;
  if (!sent.name) refuse(400, '规则名不能为空');
  if (!printer_ids?.length) refuse(400, '请选择打印设备');
  for (const printerId of printer_ids) printers.get(printerId);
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
    Object.assign(ruleOf(request), read(request));
    return true;
  },

  'korvex.retail.peripheral.printrule.delete/1.0.0': (params) => {
    const { id } = ruleOf(params);
    for (const below of belowOf(ruleOf(params))) printRules.remove(below.id);
    printRules.remove(id);
    return true;
  },

  'korvex.retail.peripheral.printrule.querypage/1.0.0': () => ({
    items: printRules.rows.map((found) => ({
      id: found.id,
      pid: found.pid,
      type: found.type,
      name: found.pid > 0 ? `${ownerOf(found).name}_${found.name}` : found.name,
      scene: found.scene,
      isDefault: found.isDefault,
      printerInfos: printersOf(found),
    })),
  }),

  'korvex.retail.print.list.receiptRule/1.0.0': (params) => {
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
