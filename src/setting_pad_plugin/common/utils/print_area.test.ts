/*
 * Checks that a rule's relations turn into ticked tables and back into the shortest relations that
 * say the same. Each case compares both the text shown and the relations written.
 */
import { expect, it } from 'vitest';
import { TableGroupList } from '../model/print_area_rule';
import { PrintRuleTableRelInfo } from '../model/print_rule_response';
import { PrintRuleInfoSnakeUtil } from './print_area';

const areas = ['A', 'B'].map((letter, index) =>
  TableGroupList.fromJson({
    group_id: index + 1,
    group_name: `${letter}区`,
    table_list: [1, 2].map((table) => ({
      table_id: table,
      table_code: `${letter}${table}`,
      group_id: index + 1,
      group_name: `${letter}区`,
    })),
  }),
);
const all = { groupId: 0, tableId: 0, type: 0 };
const areaB = { groupId: 2, tableId: 0, type: 1, tableName: 'B区' };
/**
 * Named twice in one case but written once, because the choice is a set of table objects.
 */
const a2 = { groupId: 1, tableId: 2, type: 2, tableName: 'A区' };
/**
 * A1 and A2 make up area A; with area B that is all four tables, so a single entry of type 0 is
 * expected.
 */
const a1 = { ...a2, tableId: 1 };

it.each([
  [[all], 'A1、A2、B1、B2', [all]],
  [[areaB], 'B1、B2', [areaB]],
  [[areaB, a2, a2], 'A2、B1、B2', [a2, areaB]],
  [[areaB, a2, a1], 'A1、A2、B1、B2', [all]],
  [[{ groupId: 9, tableId: 1, type: 2 }], '', []],
  [[], '', []],
])('%j stands for %s', (relations, text, kept) => {
  const { initPrintAreaSelected, getSelectedPrintArea, getPrintAreaRuleTableRelInfo } =
    PrintRuleInfoSnakeUtil;
  // The set holds the table objects of `areas` themselves, so the later calls need the same
  // `areas`: equal copies would not be found in it.
  const chosen = initPrintAreaSelected(
    relations.map((relation) => new PrintRuleTableRelInfo(relation)),
    areas,
  );
  expect(getSelectedPrintArea(chosen, areas)).toBe(text);
  expect(getPrintAreaRuleTableRelInfo(areas, chosen).map((relation) => relation.toJson())).toEqual(kept);
});
