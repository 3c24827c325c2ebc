import { type CSSProperties, useRef } from 'preact/compat';
import { caretAt, type FocusNode, type TextInputFormatter } from '@/toolkit/text';
import { useLatest } from '@/toolkit/use_latest';
import { KQNumberInputOverlay } from '../keyboard/kq_number_input_overlay';
import { CupertinoTextField } from '../text_field/cupertino_text_field';
import { DecimalTextInputFormatter } from '../text_field/decimal_text_input_formatter';
import style from './kq_stepper_view.module.css';
import { KQStepperViewButton } from './kq_stepper_view_button';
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
  inputClick?: () => void;
  /** False leaves only the buttons. */
  keyboardEdit?: boolean;
  minInputWidth?: number;
  /** The field takes no typing: a tap opens the number keypad. */
  readOnly?: boolean;
  stepperHeight?: number;
}

const blue = { enabledColor: 'var(--kq-blue)', disabledColor: 'var(--kq-blue-pale)' };
const dark = { enabledColor: 'var(--kq-text)', disabledColor: 'var(--kq-text-disabled)' };
const looks = {
  Square: { height: 48, inputWidth: 48, button: { type: 'Center', ...dark } },
  Round: { height: 24, inputWidth: 48, button: { type: 'Round', ...blue } },
  SmallSquare: { height: 32, inputWidth: 60, button: { type: 'Square', ...dark } },
} as const;

/** The keypads allow no more decimals than this. */
const keypadDecimals = 3;

/** A number between a minus and a plus button. */
export function KQStepperView(props: KQStepperViewProps) {
  const { controller, type, isEnable = true, keyboardEdit = true, decimalRange = 4 } = props;
  const { height, inputWidth, button } = looks[type];
  const size = props.stepperHeight ?? height;
  const stepper = useRef<HTMLDivElement>(null);
  const number = useStepperNumber(props);
  const latest = useLatest(number);

  const openKeypad = () => {
    if (props.inputClick) return props.inputClick();
    const listener = {
      onChange(text: string) {
        controller.text = text;
      },
      dismiss: () => latest.current.settle(),
    };
    KQNumberInputOverlay.show(stepper.current as Element, listener, {
      minValue: props.minValue,
      maxValue: props.maxValue,
      precisionBits: Math.min(keypadDecimals, decimalRange),
      value: controller.text,
    });
  };
  const leave = () => {
    if (!props.readOnly && controller.text.endsWith('.')) number.settle();
  };
  const look = {
    '--size': `${size}px`,
    '--input-width': `${props.minInputWidth ?? inputWidth}px`,
    '--border': props.borderColor,
    fontSize: fontSize(controller.text, props),
  } as CSSProperties;
  return (
    <div
      ref={stepper}
      className={style.stepper}
      style={look}
      data-type={type}
      data-disabled={!isEnable || undefined}
    >
      <KQStepperViewButton
        {...button}
        size={size}
        isPlus={false}
        isEnabled={number.canTake}
        onTap={() => number.canTake && number.step(-1)}
      />
      <div className={style.box} data-editable={keyboardEdit || undefined}>
        {props.autoStretch && <span className={style.measure}>{controller.text}</span>}
        <CupertinoTextField
          controller={controller}
          focusNode={props.focusNode}
          className={style.field}
          aria-label="数量"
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
      <KQStepperViewButton
        {...button}
        size={size}
        isPlus
        isEnabled={number.canAdd}
        onTap={() => number.canAdd && number.step(1)}
      />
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

function fontSize({ length }: string, { adjustsFontSizeToFitWidth, autoStretch }: KQStepperViewProps) {
  if (!adjustsFontSizeToFitWidth || autoStretch || length <= 1) return undefined;
  return Math.max(10, 16 - length);
}
