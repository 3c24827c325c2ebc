import type { Anchor } from '@/toolkit/page_container';

/** A choice of a list, by the code that the server knows it by. */
export interface SelectDialogData<Id = number> {
  readonly id: Id;
  readonly title: string;
}

interface Cell {
  title: string;
  /** The form cannot be saved without it. */
  isRequired?: boolean;
  isHidden?: boolean;
}

/** Begins a group of rows, with a line above it or without. */
export interface FormHintCellModel extends Cell {
  cellType: 'Hint';
}

export interface FormInputCellModel<Change> extends Cell {
  cellType: 'Input';
  value: string;
  change(text: string): Change;
}

export interface FormSwitchCellModel<Change> extends Cell {
  cellType: 'Switch';
  isOn: boolean;
  enabled?: boolean;
  change(isOn: boolean): Change;
}

/** Opens a dialog; null leaves everything as it is. */
export interface FormArrowCellModel<Change, Context = { anchor: Anchor }> extends Cell {
  cellType: 'Arrow';
  value: string;
  /** Stands there as long as there is no value. */
  placeholder?: string;
  titleColor?: string;
  choose(context: Context): Promise<Change | null>;
}

export interface FormStepperCellModel<Change> extends Cell {
  cellType: 'Stepper';
  count: number;
  minCount: number;
  maxCount: number;
  change(count: number): Change;
}

export interface FormCheckCellModel<Change> extends Cell {
  cellType: 'Check';
  value?: string;
  isChecked: boolean;
  change(isChecked: boolean): Change;
}

/** Opens its options beside the row. */
export interface FormSingleSelectCellModel<Change, Id = number> extends Cell {
  cellType: 'SingleSelect';
  value?: string;
  options: readonly SelectDialogData<Id>[];
  selectedId: Id | null;
  change(id: Id): Change;
}

/** The rows of a form. Each says what it changes of the thing that the form edits: it holds no choice itself. */
export type FormCellModel<Change, Context = { anchor: Anchor }> =
  | FormHintCellModel
  | FormInputCellModel<Change>
  | FormSwitchCellModel<Change>
  | FormArrowCellModel<Change, Context>
  | FormStepperCellModel<Change>
  | FormCheckCellModel<Change>
  | FormSingleSelectCellModel<Change>;
