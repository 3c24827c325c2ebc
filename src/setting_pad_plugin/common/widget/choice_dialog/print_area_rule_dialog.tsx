/*
 * Lets tables be ticked area by area, with the areas at the left and the tables of the focused one
 * at the right. The choice is a set of the table objects themselves, so the area of all tables in
 * front shares its ticks with the areas that own them. Relations are turned into this set on
 * opening and written anew only if a tick was touched.
 */
import { useRef, useState } from 'preact/compat';
import { showGeneralDialog } from '@/qelkitplugins_ui';
import type { Anchor, Layer } from '@/toolkit/page_container';
import type { TableGroupList, TableList } from '../../model/print_area_rule';
import type { PrintRuleTableRelInfo } from '../../model/print_rule_response';
import { getAllTableGroupList, isSelectedAll, PrintRuleInfoSnakeUtil } from '../../utils/print_area';
import { ChoiceColumns } from './choice_columns';
import { ChoiceFrame } from './choice_frame';

interface Props {
  areas: readonly TableGroupList[];
  /** The tables that the rule names. */
  relations: readonly PrintRuleTableRelInfo[];
}

/** The tables that the rule is to name; null when nothing has changed. */
export const showPrintArearuleDialog = (anchor: Anchor, props: Props) =>
  showGeneralDialog<PrintRuleTableRelInfo[]>(
    anchor,
    (dialog) => <PrintAreaRuleWidget {...props} dialog={dialog} />,
    { label: '选择打印区域' },
  );

function PrintAreaRuleWidget({
  areas,
  relations,
  dialog,
}: Props & { dialog: Layer<PrintRuleTableRelInfo[]> }) {
  // Kept from the first render as the mark for "unchanged". Each tick makes a new set, so even a
  // tick taken back has the relations written anew.
  const before = useRef(PrintRuleInfoSnakeUtil.initPrintAreaSelected(relations, areas)).current;
  const [chosen, setChosen] = useState(before);
  // An index into `groups`, not a group id: 0 is the area of all tables and 1 the first real one.
  const [focus, setFocus] = useState(0);
  const groups = getAllTableGroupList(areas);
  const tables = groups[focus]?.tableList ?? [];

  // One row stands for the tables in `of`: a single one, or all that are shown for 全选. With one of
  // three ticked `value` is false, so a tap ticks all three and the next tap clears them.
  const row = (id: string, title: string, value: boolean, of: readonly TableList[]) => {
    const change = (isSelected: boolean) => {
      const changed = new Set(chosen);
      for (const table of of) isSelected ? changed.add(table) : changed.delete(table);
      setChosen(changed);
    };
    return { id, title, onTap: () => change(!value), box: { value, onChanged: change } };
  };
  const finish = () => {
    const isSame = chosen === before;
    dialog.close(isSame ? undefined : PrintRuleInfoSnakeUtil.getPrintAreaRuleTableRelInfo(areas, chosen));
  };
  return (
    <ChoiceFrame title="选择打印区域" onClose={() => dialog.close()} onFinish={finish}>
      <ChoiceColumns
        left={groups.map(({ groupName, tableList }, index) => ({
          id: String(index),
          title: `${groupName ?? ''}(${tableList.length})`,
          isFocus: index === focus,
          hasMore: true,
          onTap: () => setFocus(index),
        }))}
        right={[
          ...(tables.length > 0 ? [row('all', '全选', isSelectedAll(tables, chosen), tables)] : []),
          ...tables.map((table) =>
            row(String(table.tableId), table.tableCode ?? '', chosen.has(table), [table]),
          ),
        ]}
      />
    </ChoiceFrame>
  );
}
