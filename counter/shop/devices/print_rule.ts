import type { Params } from '../shop';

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
