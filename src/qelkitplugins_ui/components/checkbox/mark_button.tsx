import type { ReactNode } from 'preact/compat';
import { usePress } from '../../common/use_press';
import style from './mark_button.module.css';

export interface MarkProps {
  value: boolean;
  /** Told the wanted value; the mark changes when its owner passes that as `value`. */
  onChanged?: (value: boolean) => void;
  /** A text beside the mark. */
  label?: string;
  /** What a screen reader calls a mark without a label. */
  'aria-label'?: string;
}

interface ToggleProps extends Pick<MarkProps, 'value' | 'onChanged' | 'aria-label'> {
  role: 'checkbox' | 'radio';
  enabled?: boolean;
  className?: string;
  children: ReactNode;
}

/** Something that asks for the other value when it is tapped. */
export function Toggle({ role, value, enabled = true, onChanged, ...button }: ToggleProps) {
  const state = { role, 'aria-checked': value, 'aria-disabled': !enabled || undefined };
  return <button type="button" {...state} {...button} {...usePress(() => enabled && onChanged?.(!value))} />;
}

/** A mark with the text beside it. */
export const MarkButton = ({ label, children, ...toggle }: MarkProps & ToggleProps) => (
  <Toggle className={style.button} {...toggle}>
    {children}
    {label && <span className={style.label}>{label}</span>}
  </Toggle>
);
