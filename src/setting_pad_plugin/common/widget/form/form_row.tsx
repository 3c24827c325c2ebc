/*
 * Draws one row of a form according to the kind of its cell. `FormRow` narrows the cell by
 * `cellType` and hands it to the matching component, which turns what the user does into a change
 * through the cell's own `change` and reports it upwards. Of these components only the text input
 * keeps state of its own; the others are drawn from whatever cell the parent passes next. An arrow
 * row reports the cell itself, since its change is known only once `choose` has been answered.
 */
import { type ReactNode, useState } from 'preact/compat';
import { CupertinoTextField, KQIcon, KQIcons, KQStepperView, KQSwitch, usePress } from '@/qelkitplugins_ui';
import { TextEditingController } from '@/toolkit/text';
import style from './form.module.css';
import type {
  FormArrowCellModel,
  FormCellModel,
  FormCheckCellModel,
  FormHintCellModel,
  FormInputCellModel,
  FormSingleSelectCellModel,
  FormStepperCellModel,
  FormSwitchCellModel,
} from './form_model';
import { SelectBox } from './select_box';

interface RowProps<Change, Context> {
  /**
   * Hints are excluded because they head a group and are no rows, so the switch below needs no
   * case for them.
   */
  cell: Exclude<FormCellModel<Change, Context>, FormHintCellModel>;
  onChanged: (change: Change) => unknown;
  onChoose: (cell: FormArrowCellModel<Change, Context>) => unknown;
}

/** What the row of each kind reports. */
type Changed<Cell, Change> = { cell: Cell; onChanged: (change: Change) => unknown };

/**
 * There is no default case: a kind added to the model needs its own case here, or its row would
 * draw nothing.
 */
export function FormRow<Change, Context>({ cell, onChanged, onChoose }: RowProps<Change, Context>) {
  switch (cell.cellType) {
    case 'Input':
      return <FormInput cell={cell} onChanged={onChanged} />;
    case 'Switch':
      return <FormSwitch cell={cell} onChanged={onChanged} />;
    case 'Arrow':
      return <FormArrow cell={cell} onTap={() => onChoose(cell)} />;
    case 'Stepper':
      return <FormStepper cell={cell} onChanged={onChanged} />;
    case 'Check':
      return <FormCheck cell={cell} onChanged={onChanged} />;
    case 'SingleSelect':
      return <FormSingleSelect cell={cell} onChanged={onChanged} />;
  }
}

const Title = ({ cell, color }: { cell: { title: string; isRequired?: boolean }; color?: string }) => (
  <span className={style.title} style={{ color }}>
    {cell.isRequired && <i className={style.required}>*</i>}
    {cell.title}
  </span>
);

interface TappableProps {
  onTap: (row: Element) => unknown;
  /**
   * Left out for a row that is no toggle, so that `aria-pressed` is absent and not false.
   */
  isChecked?: boolean;
  /** Nothing stands beside the title: a long one takes several lines. */
  isTitleAlone?: boolean;
  children: ReactNode;
}

/**
 * `isTitleAlone || undefined` removes the attribute when the flag is false. Preact writes a false
 * `data-` attribute out as the text "false", and a style that asks only whether the attribute is
 * there would still match it.
 */
const Tappable = ({ onTap, isChecked, isTitleAlone, children }: TappableProps) => (
  <button
    type="button"
    className={style.row}
    aria-pressed={isChecked}
    data-title-alone={isTitleAlone || undefined}
    {...usePress((event) => onTap(event.currentTarget))}
  >
    {children}
  </button>
);

/**
 * The controller takes the value of the first render only. A value that is changed from elsewhere
 * reaches the field only when the row is mounted anew, for example under another key.
 */
function FormInput<Change>({ cell, onChanged }: Changed<FormInputCellModel<Change>, Change>) {
  // What is typed comes back as the cell's value, and must not go over what has been typed since.
  const [controller] = useState(() => new TextEditingController(cell.value));
  return (
    <div className={style.row}>
      <Title cell={cell} />
      <CupertinoTextField
        controller={controller}
        className={style.input}
        placeholder={`请输入${cell.title}`}
        aria-label={cell.title}
        onChanged={(text) => onChanged(cell.change(text))}
      />
    </div>
  );
}

const FormSwitch = <Change,>({ cell, onChanged }: Changed<FormSwitchCellModel<Change>, Change>) => {
  // A cell that leaves `enabled` out counts as enabled. `change` is taken off the cell and called
  // without it, so a cell's `change` must not rely on `this`.
  const { title, isOn, enabled = true, change } = cell;
  return (
    <div className={style.row}>
      <Title cell={cell} color={enabled ? undefined : 'var(--kq-text-secondary)'} />
      <KQSwitch value={isOn} enabled={enabled} aria-label={title} onChanged={(on) => onChanged(change(on))} />
    </div>
  );
};

interface ArrowProps<Change, Context> {
  cell: FormArrowCellModel<Change, Context>;
  onTap: () => unknown;
}

const FormArrow = <Change, Context>({ cell, onTap }: ArrowProps<Change, Context>) => {
  // Uses `||` because an empty string counts as no value: a value of '' with a placeholder shows
  // the placeholder, and with neither of them the title stands alone.
  const value = cell.value || cell.placeholder;
  return (
    <Tappable onTap={onTap} isTitleAlone={!value}>
      <Title cell={cell} color={cell.titleColor} />
      {value && <span className={style.value}>{value}</span>}
      <KQIcon icon={KQIcons.right} size={16} />
    </Tappable>
  );
};

/**
 * The stepper speaks in strings, so the count and its bounds go in as text and the answer is
 * parsed back: '3' becomes 3 before it reaches `change`. The bounds are left to the stepper and
 * are not applied again here.
 */
const FormStepper = <Change,>({ cell, onChanged }: Changed<FormStepperCellModel<Change>, Change>) => (
  <div className={style.row}>
    <Title cell={cell} />
    <KQStepperView
      type="SmallSquare"
      value={String(cell.count)}
      minValue={String(cell.minCount)}
      maxValue={String(cell.maxCount)}
      keyboardEdit={false}
      adjustsFontSizeToFitWidth
      onChanged={(text) => onChanged(cell.change(Number.parseInt(text, 10)))}
    />
  </div>
);

/**
 * Reports the opposite of the state that is drawn: a tap on a checked row sends false. The tick
 * goes away only when the parent passes a cell with the new state.
 */
const FormCheck = <Change,>({ cell, onChanged }: Changed<FormCheckCellModel<Change>, Change>) => (
  <Tappable isChecked={cell.isChecked} onTap={() => onChanged(cell.change(!cell.isChecked))}>
    <Title cell={cell} />
    <span className={style.value}>{cell.value}</span>
    {cell.isChecked && <KQIcon icon={KQIcons.tick} size={20} color="var(--kq-blue)" />}
  </Tappable>
);

/**
 * The row itself is a plain `div`, as the select box within it is already a button. Closing the
 * options without a choice reports nothing, while choosing the id that is already selected is
 * reported like any other.
 */
const FormSingleSelect = <Change,>({
  cell,
  onChanged,
}: Changed<FormSingleSelectCellModel<Change>, Change>) => (
  <div className={style.row}>
    <Title cell={cell} />
    <div className={style.select}>
      <span className={style.value}>{cell.value}</span>
      <SelectBox
        label={cell.title}
        options={cell.options}
        selectedId={cell.selectedId}
        onChanged={(id) => onChanged(cell.change(id))}
      />
    </div>
  </div>
);
