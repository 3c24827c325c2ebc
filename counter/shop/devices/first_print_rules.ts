/*
 * Builds the printing rules that the shop starts with: default receipts, receipts with an owner,
 * split tickets, table transfers and a label. Small helpers fill in what rules of a kind share,
 * and newRule supplies the rest. A receipt belongs to its owner through pid, so the ids written
 * here have to agree with each other.
 */
import { PrintSceneEnum } from '@/setting_common_plugin/common/definition/print_scene_enum';
import { newRule, type PrintRule } from './print_rule';

/**
 * The id is spread last, so nothing among the known fields can replace it.
 */
const rule = (id: number, ...rest: Parameters<typeof newRule>): PrintRule => ({ ...newRule(...rest), id });

const { shopping, refund, exchange, recharge, handover, separateSub, transferTableReceipt } = PrintSceneEnum;

/**
 * A receipt's scene is also the code of its only template, unless more says otherwise.
 */
const receiptOf = (id: number, { scene, desc }: typeof shopping, more: Partial<PrintRule>) =>
  rule(id, 1, desc, { scene, printTemplates: [scene], ...more });

/**
 * Fields in more replace whole ones: a config given there would not be merged with this one but
 * take its place.
 */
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

/**
 * The four defaults get 7001 to 7004 by their position. A rule that names no printers gets 3001
 * from newRule. For one with a pid that list doesn't count: 7015 carries 3001 but prints on 3002,
 * the printer of its owner 7014.
 */
export const firstPrintRules = (): PrintRule[] => [
  ...[shopping, refund, exchange, recharge].map((scene, index) =>
    receiptOf(7001 + index, scene, { name: `${scene.desc}默认打印规则`, isDefault: 1 }),
  ),
  receiptOf(7005, handover, { name: '交班小票' }),
  rule(7011, 4, '前台', { printerIds: [3001, 3002], printTemplates: [shopping.scene, refund.scene] }),
  receiptOf(7012, shopping, {
    pid: 7011,
    copies: 2,
    tableRelInfoList: [{ groupId: 2, tableId: 0, type: 1, tableName: '包间' }],
    config: { autoPrint: true, printTime: 1, printSources: [1, 6, 5, 4, 14], manualCopies: 3 },
  }),
  receiptOf(7013, refund, {
    pid: 7011,
    config: { autoPrint: false, printTime: 7, printSources: [6, 4] },
  }),
  rule(7014, 4, '外卖', { printerIds: [3002], printTemplates: [shopping.scene] }),
  receiptOf(7015, shopping, {
    pid: 7014,
    config: { autoPrint: true, printTime: 2, printSources: [4, 14, 11], selfTakeBeforePrintTime: 480 },
  }),
  rule(7021, 2, '后厨分单', {
    printerIds: [3002, 3001],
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
    dataRelList: [
      { type: 1, dataId: 600203, subDataId: 0, dataType: 0 },
      { type: 2, dataId: 800001, subDataId: 0, dataType: 3 },
    ],
    tableRelInfoList: [{ groupId: 1, tableId: 102, type: 2, tableName: '大厅' }],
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
    config: { autoPrint: true, printTime: 2, printSources: [5, 1], pickUpTypes: [3, 1, 2] },
    dataRelList: [{ type: 1, dataId: 600203, subDataId: 0, dataType: 0 }],
  }),
];
