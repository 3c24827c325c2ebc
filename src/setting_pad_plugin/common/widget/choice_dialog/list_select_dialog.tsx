/*
 * Offers a list in which one or several options can be ticked. The draft starts from the ids
 * passed in and stays in the dialog until finishing, which closes with an array that may be empty.
 */
import { useState } from 'preact/compat';
import { KQCheckCell, KQEmptyView, showGeneralDialog } from '@/qelkitplugins_ui';
import type { Anchor, Layer } from '@/toolkit/page_container';
import type { SelectDialogData } from '../form/form_model';
import { ChoiceFrame } from './choice_frame';

interface Props<Id> {
  title: string;
  options: readonly SelectDialogData<Id>[];
  selectedId: readonly Id[];
  isSingle: boolean;
}

/** The ids of what is chosen in the end, in the order of the list; null when it was left. */
export const showListSelectDialog = <Id,>(anchor: Anchor, props: Props<Id>): Promise<Id[] | null> =>
  showGeneralDialog<Id[]>(anchor, (dialog) => <ListSelectDialog {...props} dialog={dialog} />, {
    label: props.title,
  });

function ListSelectDialog<Id>({
  title,
  options,
  selectedId,
  isSingle,
  dialog,
}: Props<Id> & { dialog: Layer<Id[]> }) {
  const [chosen, setChosen] = useState(selectedId);
  const change = (id: Id, isChosen: boolean) => {
    // With isSingle the result is [id] even when the row reports being unticked, so a choice can
    // be replaced but not taken back. Otherwise the id is taken out before it is added, so it
    // cannot stand there twice.
    const others = isSingle ? [] : chosen.filter((other) => other !== id);
    setChosen(isSingle || isChosen ? [...others, id] : others);
  };
  // Starts from the options, so a selected id that has no option is dropped here.
  const finish = () => dialog.close(options.map(({ id }) => id).filter((id) => chosen.includes(id)));
  return (
    <ChoiceFrame title={title} onClose={() => dialog.close()} onFinish={finish}>
      {options.length === 0 && <KQEmptyView assetType="search" title="暂无可选项" />}
      {options.map((option) => (
        <KQCheckCell
          key={String(option.id)}
          style={isSingle ? 'leftRadio' : 'leftCheckBox'}
          title={option.title}
          isSelected={chosen.includes(option.id)}
          onChanged={(isChosen) => change(option.id, isChosen)}
        />
      ))}
    </ChoiceFrame>
  );
}
