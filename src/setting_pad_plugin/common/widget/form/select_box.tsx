import { showChoicePopover } from '@/common_plugin/widget/choice_popover/show_choice_popover';
import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import type { SelectDialogData } from './form_model';
import style from './select_box.module.css';

interface Props<Id> {
  label: string;
  options: readonly SelectDialogData<Id>[];
  selectedId: Id | null;
  onChanged: (id: Id) => unknown;
  /** In a frame on a white ground, in place of a grey box. */
  hasFrame?: boolean;
}

/** Shows what is chosen, and opens the options beside it; so does a tap on the rest of the positioned element around it. */
export function SelectBox<Id>({ label, options, selectedId, onChanged, hasFrame }: Props<Id>) {
  const open = async (box: Element) => {
    const choice = await showChoicePopover(box, {
      label,
      rowHeight: 48,
      choices: options,
      textOf: ({ title }) => title,
      isChosen: ({ id }) => id === selectedId,
    });
    if (choice) onChanged(choice.id);
  };
  return (
    <button
      type="button"
      className={style.box}
      data-frame={hasFrame || undefined}
      aria-label={label}
      {...usePress((event) => open(event.currentTarget))}
    >
      {options.find(({ id }) => id === selectedId)?.title}
      <KQIcon icon={KQIcons.down} size={16} />
    </button>
  );
}
