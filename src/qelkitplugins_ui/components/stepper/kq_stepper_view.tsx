import { type CSSProperties, useRef } from 'preact/compat';
import { caretAt, type FocusNode, type TextInputFormatter } from '@/toolkit/text';
import { useLatest } from '@/toolkit/use_latest';
import { KQNumberInputOverlay } from '../keyboard/kq_number_input_overlay';
import { CupertinoTextField } from '../text_field/cupertino_text_field';
import { DecimalTextInputFormatter } from '../text_field/decimal_text_input_formatter';
import style from './kq_stepper_view.module.css';
import { stepperButton } from './kq_stepper_view_button';
import { type StepperNumber, useStepperNumber } from './use_stepper_number';

export type KQStepperType = 'Square' | 'Round' | 'SmallSquare';

export interface KQStepperViewProps extends StepperNumber {
  type: KQStepperType;
  /** Whether a longer number is drawn smaller. */
  adjustsFontSizeToFitWidth?: boolean;
  /** Whether the field grows with its number, up to 300 pixels. */
  autoStretch?: boolean;
  borderColor?: string;
  /** The greatest number of decimals. Default: 4. */
  decimalRange?: number;
  focusNode?: FocusNode;
  /** What a tap on a read-only field does instead of opening the keypad. */
  inputClick?: (field: Element) => void;
  /** False leaves only the buttons. */
  keyboardEdit?: boolean;
  /** What a screen reader calls the number. Default: "数量". */
  label?: string;
  minInputWidth?: number;
  /** The field takes no typing: a tap opens the number keypad. */
  readOnly?: boolean;
  stepperHeight?: number;
}

const buttonTypes = { Square: 'Center', Round: 'Round', SmallSquare: 'Square' } as const;

/** The keypads allow no more decimals than this. */
const keypadDecimals = 3;

/** A number between a minus and a plus button. */
export function KQStepperView(props: KQStepperViewProps) {
  const { type, isEnable = true, keyboardEdit = true, decimalRange = 4 } = props;
  const stepper = useRef<HTMLDivElement>(null);
  const number = useStepperNumber(props);
  const { controller } = number;
  const latest = useLatest(number);

  const openKeypad = () => {
    const field = stepper.current as Element;
    if (props.inputClick) return props.inputClick(field);
    const listener = {
      onChange: (text: string) => latest.current.keyed(text),
      dismiss: () => latest.current.keypadClosed(),
    };
    KQNumberInputOverlay.show(field, listener, {
      minValue: props.minValue,
      maxValue: props.maxValue,
      precisionBits: Math.min(keypadDecimals, decimalRange),
      value: controller.text,
      allowEmpty: !!props.allowEmpty,
    });
  };
  const leave = () => {
    if (!props.readOnly && /^\.|\.$/.test(controller.text)) number.settle();
  };
  return (
    <div
      ref={stepper}
      className={style.stepper}
      style={ownLook(controller.text.length, props)}
      data-type={type}
      data-disabled={!isEnable || undefined}
    >
      {stepperButton({
        type: buttonTypes[type],
        isPlus: false,
        isEnabled: number.canTake,
        onTap: () => number.canTake && number.step(-1),
      })}
      <div className={style.box} data-editable={keyboardEdit || undefined}>
        {props.autoStretch && <span className={style.measure}>{controller.text}</span>}
        <CupertinoTextField
          controller={controller}
          focusNode={props.focusNode}
          className={style.field}
          aria-label={props.label ?? '数量'}
          textAlignVertical="center"
          keyboardType={decimalRange > 0 ? 'decimal' : 'numeric'}
          inputFormatters={[new DecimalTextInputFormatter(decimalRange), loneZero]}
          readOnly={props.readOnly}
          enabled={isEnable && keyboardEdit}
          onChanged={number.typed}
          onTap={props.readOnly ? openKeypad : undefined}
          onBlur={leave}
        />
      </div>
      {stepperButton({
        type: buttonTypes[type],
        isPlus: true,
        isEnabled: number.canAdd,
        onTap: () => number.canAdd && number.step(1),
      })}
    </div>
  );
}

/** A digit typed behind a lone 0 replaces it. */
const loneZero: TextInputFormatter = {
  formatEditUpdate: (before, next) =>
    before.text === '0' && /^0\d$/.test(next.text)
      ? { text: next.text.slice(1), selection: caretAt(1) }
      : next,
};

/** What differs from the look of its type. Most steppers have nothing of it, and a list draws many. */
function ownLook(
  length: number,
  { stepperHeight, minInputWidth, borderColor, ...props }: KQStepperViewProps,
) {
  const look: Record<string, string | number> = {};
  if (stepperHeight !== undefined) look['--size'] = `${stepperHeight}px`;
  if (minInputWidth !== undefined) look['--input-width'] = `${minInputWidth}px`;
  if (borderColor) look['--border'] = borderColor;
  if (props.adjustsFontSizeToFitWidth && !props.autoStretch && length > 1)
    look.fontSize = Math.max(10, 16 - length);
  return look as CSSProperties;
}
