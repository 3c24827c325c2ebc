/*
 * Holds a draft of the filter choices while the sheet is open and hands it over on confirmation.
 * Each section gets its own entry of the draft and reports a new option, or null for no
 * restriction. Confirming first checks the periods; a fault is shown as a toast and the sheet
 * stays open with the draft intact. The reset button empties only the draft, so it too takes
 * effect when the clerk confirms.
 */
import { useRef, useState } from 'preact/compat';
import type { TimeRangeFilter } from '@/common_plugin/widget/time_range_filter/time_range_filter';
import { KQButton, KQCupertinoPageScaffold, KQEmptyView, KQNavigationBar, KQToast } from '@/qelkitplugins_ui';
import type {
  KQTradeListSubFilterOption,
  SubFilterChoices,
  SubFilterGroup,
} from '../../../model/list/sub_filter';
import { SubFilterSection } from './sub_filter_section';

interface Props {
  groups: readonly SubFilterGroup[];
  /** What the sheet opens with. */
  choices: SubFilterChoices;
  onConfirm: (choices: SubFilterChoices) => void;
}

/** The first period that lacks one of its days. */
const faultOf = (groups: readonly SubFilterGroup[], choices: SubFilterChoices) =>
  groups
    .filter(({ kind }) => kind === 'date')
    .map(({ identifier }) => (choices[identifier]?.value as TimeRangeFilter | undefined)?.fault)
    .find((fault) => fault);

/** All groups of a filter. Nothing is chosen until the clerk confirms. */
export function SubFilterModal({ groups, choices, onConfirm }: Props) {
  // The choices passed in are only the starting value; later changes to that prop don't reach the
  // draft.
  const [chosen, setChosen] = useState(choices);
  const body = useRef<HTMLDivElement>(null);
  // Takes the group's old entry out and puts the new one in, if there is one. From { a: x, b: y },
  // null for "a" leaves { b: y }; the key itself goes, because the filter button counts keys to
  // tell whether anything is chosen. Working from the latest state keeps quick taps in different
  // groups from undoing each other.
  const choose = (identifier: string) => (option: KQTradeListSubFilterOption | null) =>
    setChosen(({ [identifier]: _, ...others }) => (option ? { ...others, [identifier]: option } : others));
  const confirm = () => {
    const fault = faultOf(groups, chosen);
    if (fault) KQToast.showError(body.current, fault);
    else onConfirm(chosen);
  };
  return (
    <KQCupertinoPageScaffold
      backgroundColor="var(--kq-white)"
      navigationBar={<KQNavigationBar title="订单筛选" hasClose />}
      foot={
        <>
          <KQButton title="重置" size="large2x" type="ghost" expanded onPressed={() => setChosen({})} />
          <KQButton title="确认筛选" size="large2x" type="fill" expanded onPressed={confirm} />
        </>
      }
    >
      <div ref={body}>
        {groups.length === 0 && <KQEmptyView assetType="data" title="暂无数据" />}
        {groups.map((group) => (
          <SubFilterSection
            key={group.identifier}
            group={group}
            chosen={chosen[group.identifier] ?? null}
            onSelect={choose(group.identifier)}
          />
        ))}
      </div>
    </KQCupertinoPageScaffold>
  );
}
