import { KQStepperView } from '@/qelkitplugins_ui';
import { CellNotes } from './cell_notes';

interface Props {
  /** In units. With `allowEmpty` it can also be empty: nothing has been counted yet. */
  value: string;
  onChanged: (value: string) => void;
  allowEmpty?: boolean;
  maxValue?: number;
  /** Default: 3. */
  decimalRange?: number;
  enable?: boolean;
  hintText?: string | null;
  errorText?: string | null;
  /** Default: 56, which shows 123.456. */
  minInputWidth?: number;
  label?: string;
  /** What a tap on the number does in place of opening the keypad. */
  inputClick?: (field: Element) => void;
}

/** A quantity to count up and down, or to type on a keypad. */
export const ItemActionStepperCell = (props: Props) => (
  <>
    <KQStepperView
      type="Square"
      value={props.value}
      allowEmpty={props.allowEmpty}
      minValue="0"
      maxValue={String(props.maxValue ?? 999999.999)}
      decimalRange={props.decimalRange ?? 3}
      isEnable={props.enable}
      minInputWidth={props.minInputWidth ?? 56}
      adjustsFontSizeToFitWidth
      readOnly
      borderColor={props.errorText ? 'var(--kq-red)' : undefined}
      label={props.label}
      inputClick={props.inputClick}
      onChanged={props.onChanged}
    />
    <CellNotes {...props} />
  </>
);
