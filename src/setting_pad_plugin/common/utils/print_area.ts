import { RelInfoType } from '../definition/print_rule_enums';
import { TableGroupList, type TableList } from '../model/print_area_rule';
import { PrintRuleTableRelInfo } from '../model/print_rule_response';

type Areas = readonly TableGroupList[];
/** The ticked tables, as they stand in their areas. */
type TableChoice = ReadonlySet<TableList>;

const { groupAll, tableAll, table } = RelInfoType;

const allTables = (areas: Areas) => areas.flatMap(({ tableList }) => tableList);

export const isSelectedAll = (tables: readonly TableList[], chosen: TableChoice) =>
  tables.length > 0 && tables.every((one) => chosen.has(one));

/** An area of all tables, above those of the shop. */
export const getAllTableGroupList = (areas: Areas): Areas => [
  new TableGroupList({ groupName: '全部', tableList: allTables(areas) }),
  ...areas,
];

/** What a rule can say of its tables, to choose them and to show them. */
export const PrintRuleInfoSnakeUtil = {
  /** The tables that the rule names, one by one, by area or all. */
  initPrintAreaSelected: (relations: readonly PrintRuleTableRelInfo[], areas: Areas): TableChoice =>
    new Set(
      relations.flatMap(({ type, groupId, tableId }) => {
        if (type === groupAll) return allTables(areas);
        const tables = allTables(areas.filter((area) => area.groupId === groupId));
        if (type === tableAll) return tables;
        return type === table ? tables.filter((one) => one.tableId === tableId) : [];
      }),
    ),

  /** "A1、A2" */
  getSelectedPrintArea: (chosen: TableChoice, areas: Areas) =>
    allTables(areas)
      .filter((one) => chosen.has(one))
      .map(({ tableCode }) => tableCode)
      .join('、'),

  /** The choice as the rule keeps it: all tables of the shop or of an area stay all, also when others are added. */
  getPrintAreaRuleTableRelInfo(areas: Areas, chosen: TableChoice): PrintRuleTableRelInfo[] {
    if (isSelectedAll(allTables(areas), chosen))
      return [new PrintRuleTableRelInfo({ groupId: 0, tableId: 0, type: groupAll })];
    return areas.flatMap(({ groupId, groupName, tableList }) =>
      isSelectedAll(tableList, chosen)
        ? [new PrintRuleTableRelInfo({ groupId, tableId: 0, type: tableAll, tableName: groupName })]
        : tableList
            .filter((one) => chosen.has(one))
            .map(
              ({ tableId, groupName: tableName }) =>
                new PrintRuleTableRelInfo({ groupId, tableId, type: table, tableName }),
            ),
    );
  },
};
