/*
 * Shows a channel's goods groups in two columns and gathers the ticked ids in a set, which becomes
 * relations again on finishing. Focusing a group at the left loads its subgroups into
 * `data.subGroupMap`, from which the right column is drawn. The map belongs to the caller's data,
 * so a group found there is not asked for again. Ticking a group opens it first, since a group and
 * one below it must not both be ticked.
 */
import { useEffect, useRef, useState } from 'preact/compat';
import { KQLoading, KQToast, showGeneralDialog } from '@/qelkitplugins_ui';
import type { Id } from '@/toolkit/model';
import { type Anchor, keepOpen, type Layer } from '@/toolkit/page_container';
import { useRedraw } from '@/toolkit/use_redraw';
import type {
  GoodsGroupResponseItemModel,
  GoodsGroupSubResponseItemModel,
} from '../../model/goods_group_models';
import type { PrintRuleDataRelItem } from '../../model/print_rule_response';
import { PrintRuleService } from '../../service/print_rule_service';
import type { GoodsGroupData, GroupChoice } from '../../utils/goods_group_data';
import { ChoiceColumns } from './choice_columns';
import { ChoiceFrame } from './choice_frame';

interface Props {
  data: GoodsGroupData;
  /** What the rule names of this channel's groups. */
  relations: readonly PrintRuleDataRelItem[];
}

/** What the rule is to name of this channel's groups; null when nothing has changed. */
export const showGoodsGroupSelectDialog = (anchor: Anchor, props: Props) =>
  showGeneralDialog<PrintRuleDataRelItem[]>(
    anchor,
    (dialog) => <GoodsGroupSelectDialog {...props} dialog={dialog} />,
    { label: '选择分组', dismissible: true },
  );

type SubGroups = GoodsGroupSubResponseItemModel[];
type Load = (ask: () => Promise<SubGroups>) => Promise<SubGroups | null>;

function GoodsGroupSelectDialog({
  data,
  relations,
  dialog,
}: Props & { dialog: Layer<PrintRuleDataRelItem[]> }) {
  // The ref keeps the set of the first render, and `finish` compares with it by identity. Ticking
  // a group and unticking it again makes a new set and so counts as a change.
  const before = useRef(data.choiceOf(relations)).current;
  const [choice, setChoice] = useState(before);
  const choose = (changed: GroupChoice) => {
    keepOpen(box.current);
    setChoice(changed);
  };
  const [focusId, setFocusId] = useState<Id | null>(null);
  const redraw = useRedraw();
  const box = useRef<HTMLDivElement>(null);
  const isAll = data.judgeAllSelect(choice);

  const tick = (group: { groupId: Id; upperId?: Id }, isSelected: boolean) => {
    // Only ticking is checked. Unticking must stay possible, or a clash already in the rule could
    // not be undone.
    if (isSelected && !data.isCanSelect(choice, group))
      return KQToast.show(box.current, '父子分组不能同时选中');
    // A copy, because `choice` may still be `before`: changing that in place would make `finish`
    // see no change.
    const changed = new Set(choice);
    if (isSelected) changed.add(group.groupId);
    else changed.delete(group.groupId);
    choose(changed);
  };
  const wait: Load = (ask) => KQLoading.reading(box.current, ask, '商品分组加载中...');
  const open = async (group: GoodsGroupResponseItemModel, load = wait) => {
    const { groupId, hasChildren } = group;
    // The focus moves before the load, so the right column does not go on showing the subgroups of
    // the group left behind.
    setFocusId(groupId);
    if (hasChildren !== 1 || !data.hasSubGroups || data.subGroupMap.has(groupId)) return;
    const subGroups = await load(() => PrintRuleService.querySubGoodsGroup(group, data.channel));
    // Without a result nothing is stored, so the next tap asks again.
    if (!subGroups) return;
    data.subGroupMap.set(groupId, subGroups);
    // The map was changed in place, which causes no render by itself.
    redraw();
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies(open): only as the dialog opens
  useEffect(() => {
    // What is ticked below a group would be out of sight. Nobody waits for it, and after a failure a tap asks again.
    const group = data.groupAbove(before);
    if (group) open(group, (ask) => ask()).catch(() => {});
  }, [data, before]);
  const finish = () => {
    const chosen = data.relationsOf(choice, relations);
    // Checked before the comparison with `before`, so an empty choice cannot be confirmed even
    // when it was empty from the start.
    if (chosen.length === 0) return KQToast.show(box.current, '请选择商品分组');
    dialog.close(choice === before ? undefined : chosen);
  };

  const all = {
    id: 'all',
    title: '全部',
    isFocus: focusId === 0,
    onTap: () => {
      setFocusId(0);
      choose(data.changeAllSelectStatus(isAll));
    },
    box: { value: isAll, onChanged: (value: boolean) => choose(data.changeAllSelectStatus(value)) },
  };
  const groups = data.visibleGroupList.map((group) => ({
    id: String(group.groupId),
    title: group.title,
    isFocus: focusId === group.groupId,
    hasMore: group.hasChildren === 1 && data.hasSubGroups,
    onTap: () => open(group),
    box: {
      value: choice.has(group.groupId),
      onChanged: async (value: boolean) => {
        // `finally` lets the tick go on after a failed load, and the error still travels on
        // afterwards. After a good load, isCanSelect knows the subgroups and can refuse the tick.
        try {
          // Until then nobody knows what is ticked below it.
          await open(group);
        } finally {
          tick({ groupId: group.groupId }, value);
        }
      },
    },
  }));
  // Id 0 stands for 全部 and also serves while nothing is focused. Where the map has no entry the
  // result is undefined, and the right column is left out.
  const subGroups = data.subGroupMap.get(focusId ?? 0)?.map((group) => {
    const { groupId, upperId, title } = group;
    const isSelected = choice.has(groupId);
    const change = (value: boolean) => tick({ groupId, upperId }, value);
    return {
      id: String(groupId),
      title,
      onTap: () => change(!isSelected),
      box: { value: isSelected, onChanged: change },
    };
  });
  return (
    <ChoiceFrame title="选择分组" onClose={() => dialog.close()} onFinish={finish}>
      <div ref={box} style={{ height: '100%' }}>
        <ChoiceColumns left={[all, ...groups]} right={subGroups ?? null} />
      </div>
    </ChoiceFrame>
  );
}
