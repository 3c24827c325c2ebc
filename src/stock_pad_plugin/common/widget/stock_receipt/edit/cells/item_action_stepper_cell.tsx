import { KQStepperView } from '@/qelkitplugins_ui';
import { useTextEditingController } from '@/toolkit/text';
import style from './cells.module.css';

interface Props {
  /** In units. */
  value: string;
  onChanged: (value: string) => void;
  maxValue?: number;
  enable?: boolean;
  /** Shown below, in grey. */
  hintText?: string | null;
  /** Shown below, in red. */
  errorText?: string | null;
  minInputWidth?: number;
  /** What a tap on the number does in place of opening the keypad. */
  inputClick?: () => void;
}

/** A quantity to count up and down, or to type on a keypad. */
export function ItemActionStepperCell({
  value,
  onChanged,
  maxValue = 999999.999,
  enable = true,
  hintText,
  errorText,
  minInputWidth = 40,
  inputClick,
}: Props) {
  return (
    <>
      <KQStepperView
        controller={useTextEditingController(value)}
        type="Square"
        value={value}
        minValue="0"
        maxValue={String(maxValue)}
        decimalRange={3}
        isEnable={enable}
        minInputWidth={minInputWidth}
        adjustsFontSizeToFitWidth
        readOnly
        borderColor={errorText ? 'var(--kq-red)' : undefined}
        inputClick={inputClick}
        onChanged={onChanged}
      />
      {hintText && <p className={style.hint}>{hintText}</p>}
      {errorText && <p className={style.error}>{errorText}</p>}
    </>
  );
}
