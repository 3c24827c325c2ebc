import type { CSSProperties } from 'preact/compat';
import { keepFocus } from '../../common/keep_focus';
import { usePress } from '../../common/use_press';
import style from './kq_stepper_view_button.module.css';

/** How a stepper's button looks: a circle, a grey square, or the bare sign. */
export type KQStepperButtonType = 'Round' | 'Square' | 'Center';

interface StepperButton {
  isPlus: boolean;
  isEnabled: boolean;
  type: KQStepperButtonType;
  /** Called on every tap; its owner decides what a disabled button does. */
  onTap: () => void;
}

interface Props extends StepperButton {
  /** Width and height in pixels. */
  size: number;
  enabledColor: string;
  disabledColor: string;
}

/** The minus or the plus of a stepper. */
export const KQStepperViewButton = ({ size, enabledColor, disabledColor, ...button }: Props) =>
  stepperButton(button, {
    '--size': `${size}px`,
    '--enabled': enabledColor,
    '--disabled': disabledColor,
  } as CSSProperties);

/** The same within a stepper, from which it takes size and colours. */
export const stepperButton = ({ type, isPlus, isEnabled, onTap }: StepperButton, look?: CSSProperties) => (
  <button
    type="button"
    className={style.button}
    style={look}
    aria-label={isPlus ? '增加' : '减少'}
    aria-disabled={!isEnabled}
    data-type={type}
    data-plus={isPlus || undefined}
    {...keepFocus}
    {...usePress(onTap)}
  />
);
