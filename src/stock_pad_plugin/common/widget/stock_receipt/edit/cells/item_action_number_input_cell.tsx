import { KQNumberInputOverlay, usePress } from '@/qelkitplugins_ui';
import style from './cells.module.css';

interface Props {
  value: string;
  /** Stands behind the field, such as "元". */
  suffix?: string;
  /** Called after each key of the keypad. */
  onChanged: (value: string) => void;
}

/** A number that is typed on the keypad, such as a price. */
export function ItemActionNumberInputCell({ value, suffix, onChanged }: Props) {
  const openKeypad = (field: Element) =>
    KQNumberInputOverlay.show(
      field,
      { onChange: onChanged, dismiss: () => {} },
      { minValue: 0, maxValue: 9999999.9999, precisionBits: 4, value },
    );
  return (
    <div className={style.withSuffix}>
      <button
        type="button"
        className={style.field}
        {...usePress(({ currentTarget }) => openKeypad(currentTarget))}
      >
        {value}
      </button>
      {suffix}
    </div>
  );
}
