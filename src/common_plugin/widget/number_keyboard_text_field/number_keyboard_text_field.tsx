import { KQNumberInputOverlay, usePress } from '@/qelkitplugins_ui';
import { useLatest } from '@/toolkit/use_latest';
import { FitText } from '../fit_text/fit_text';
import style from './number_keyboard_text_field.module.css';

interface Props {
  /** The number that it shows. */
  value: string;
  /** What the number is, for a screen reader. */
  label?: string;
  minValue?: number;
  maxValue: number;
  /** The greatest number of decimals. */
  precision: number;
  onOpened?: () => void;
  /** Told the number after each key of the keypad. */
  onChanged?: (text: string) => void;
  /** Told as the keypad closes what has been typed and confirmed since it opened; null when that is nothing. */
  onDismiss?: (typed: string | null) => void;
}

/** A number that is typed on a keypad, such as a price. */
export function NumberKeyboardTextField(props: Props) {
  // A scan may draw it anew while the keypad is open.
  const latest = useLatest(props);
  const openKeypad = (field: Element) => {
    let typed: string | null = null;
    const listener = {
      onChange(text: string) {
        typed = text.replace(/\.$/, '');
        latest.current.onChanged?.(typed);
      },
      dismiss: (isConfirmed: boolean) => latest.current.onDismiss?.(isConfirmed ? typed : null),
    };
    const { value, minValue = 0, maxValue, precision: precisionBits } = props;
    props.onOpened?.();
    KQNumberInputOverlay.show(field, listener, { value, minValue, maxValue, precisionBits });
  };
  return (
    <button
      type="button"
      className={style.field}
      aria-label={props.label && `${props.label} ${props.value}`}
      {...usePress((event) => openKeypad(event.currentTarget))}
    >
      <FitText text={props.value} />
    </button>
  );
}
