/*
 * Rows for the forms of quick pages: a quantity, a choice of labels and a text. None of them keeps
 * a value of its own; each shows what its props say and reports a change through onChanged, so the
 * caller must pass the new value back for it to appear.
 */
import { BasicInputItem, BasicRow } from '@/common_plugin/widget/basic_item';
import { KQButton, KQStepperView } from '@/qelkitplugins_ui';
import style from './shotcut.module.css';

interface StepperProps {
  title: string;
  /** In units. */
  value: string;
  /**
   * Handed to the stepper as a string, beside a fixed minimum of "0".
   */
  maxValue: number;
  /** Why there is nothing to enter, or null. */
  errorInfo?: string | null;
  isEnable?: boolean;
  onChanged: (value: string) => void;
}

/** A row with a quantity. */
export const StockReceiptStepper = (props: StepperProps) => (
  <BasicRow title={props.title} controlHeight={48}>
    <KQStepperView
      type="Square"
      value={props.value}
      minValue="0"
      maxValue={String(props.maxValue)}
      decimalRange={3}
      isEnable={props.isEnable}
      autoStretch
      readOnly
      onChanged={props.onChanged}
    />
    {props.errorInfo && (
      <p className={style.error} role="alert">
        {props.errorInfo}
      </p>
    )}
  </BasicRow>
);

interface LabelProps<Label> {
  title: string;
  labels: readonly Label[];
  /**
   * Gives both the button's text and its key, so two labels in one row need different names.
   */
  nameOf: (label: Label) => string;
  /**
   * Compared by identity: an equal copy of a label isn't marked. With null none is.
   */
  selectedLabel: Label | null;
  onChanged: (label: Label) => void;
}

/** A row with a few reasons to choose from. */
export const StockReceiptLabelView = <Label,>(props: LabelProps<Label>) => (
  <BasicRow title={props.title}>
    <div className={style.labels}>
      {props.labels.map((label) => (
        <KQButton
          key={props.nameOf(label)}
          title={props.nameOf(label)}
          size="normal"
          type={label === props.selectedLabel ? 'ghost' : 'minor'}
          onPressed={() => props.onChanged(label)}
        />
      ))}
    </div>
  </BasicRow>
);

interface InputProps {
  title: string;
  content: string;
  placeholder: string;
  maxLines: number;
  lengthLimit: number;
  /** Texts to tap in place of typing them. */
  inputTips: readonly string[];
  /**
   * Gets the tapped tip as the whole text, in place of what was typed before.
   */
  onChanged: (text: string) => void;
}

/** A row with a text. */
export const StockReceiptInputView = ({ inputTips, ...props }: InputProps) => (
  <BasicInputItem {...props}>
    <div className={style.tips}>
      {inputTips.map((tip) => (
        <KQButton key={tip} title={tip} size="normal" type="minor" onPressed={() => props.onChanged(tip)} />
      ))}
    </div>
  </BasicInputItem>
);
