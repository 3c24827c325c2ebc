import type { CSSProperties } from 'preact/compat';
import { keepFocus } from '../../common/keep_focus';
import { usePress } from '../../common/use_press';
import style from './kq_stepper_view_button.module.css';

/** How a stepper's button looks: a circle, a grey square, or the bare sign. */
export type KQStepperButtonType = 'Round' | 'Square' | 'Center';

interface Props {
  /** Width and height in pixels. */
  size: number;
  isPlus: boolean;
  isEnabled: boolean;
  type: KQStepperButtonType;
  enabledColor: string;
  disabledColor: string;
  /** Called on every tap; its owner decides what a disabled button does. */
  onTap: () => void;
}

/** The minus or the plus of a stepper. */
export const KQStepperViewButton = ({ size, isPlus, isEnabled, type, onTap, ...colors }: Props) => (
  <button
    type="button"
    className={style.button}
    style={
      {
        '--size': `${size}px`,
        color: isEnabled ? colors.enabledColor : colors.disabledColor,
      } as CSSProperties
    }
    aria-label={isPlus ? '增加' : '减少'}
    aria-disabled={!isEnabled}
    data-type={type}
    data-plus={isPlus || undefined}
    {...keepFocus}
    {...usePress(onTap)}
  />
);
