/*
 * A bare number field with two buttons, whose value is held by the parent.
 */
import style from './order.module.css';

interface PlainStepperProps {
  label: string;
  value: number;
  onChange(value: number): void;
}

/**
 * Typing keeps only the digits, so 12a gives 12 and an empty field 0. Minus is disabled at 0.
 */
export const PlainStepper = ({ label, value, onChange }: PlainStepperProps) => (
  <div className={style.stepper}>
    <button type="button" aria-label="减" disabled={value === 0} onClick={() => onChange(value - 1)}>
      −
    </button>
    <input
      inputMode="numeric"
      aria-label={label}
      value={value}
      onChange={({ target }) => onChange(Number(target.value.replace(/\D/g, '')))}
    />
    <button type="button" aria-label="加" onClick={() => onChange(value + 1)}>
      +
    </button>
  </div>
);
