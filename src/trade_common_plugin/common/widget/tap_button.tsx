import type { ReactNode } from 'preact/compat';
import { usePress } from '@/qelkitplugins_ui';

interface Props {
  /** What a screen reader calls it, where it shows no text. */
  label?: string;
  className?: string;
  onTap: (button: Element) => unknown;
  children: ReactNode;
}

/** A text or a picture to tap. */
export const TapButton = ({ label, className, onTap, children }: Props) => (
  <button
    type="button"
    className={className}
    aria-label={label}
    {...usePress((event) => onTap(event.currentTarget))}
  >
    {children}
  </button>
);
