import type { PointerEvent, ReactNode } from 'preact/compat';
import { usePress } from '../../common/use_press';

interface Props {
  className?: string;
  /** For screen readers, where the key shows no text. */
  label?: string;
  onPress: () => void;
  children: ReactNode;
}

/**
 * A key of an on-screen keyboard. It acts as soon as it is touched: a browser makes no click of a tap that begins
 * before another finger has left, and people type with two thumbs.
 */
export function KeyButton({ className, label, onPress, children }: Props) {
  // A screen reader clicks without touching.
  const press = usePress((event) => void (event.detail === 0 && onPress()));
  const touch = (event: PointerEvent) => {
    if (event.button === 0) onPress();
  };
  return (
    <button
      type="button"
      tabIndex={-1}
      className={className}
      aria-label={label}
      {...press}
      onPointerDownCapture={touch}
    >
      {children}
    </button>
  );
}
