import { type ButtonHTMLAttributes, useState } from 'preact/compat';
import { throttle } from '@/common_plugin/utils/debounce_throttle';
import { usePress } from '@/qelkitplugins_ui';
import { useLatest } from '@/toolkit/use_latest';

/**
 * A tap handler that acts 500 ms after a tap and ignores the taps until then, also when the view is drawn anew
 * meanwhile; it then does what the latest drawing wants.
 */
function useThrottledTap(action: () => void): () => void {
  const latest = useLatest(action);
  const [tap] = useState(() => throttle(() => latest.current()));
  return tap;
}

interface Props extends Omit<ButtonHTMLAttributes<HTMLButtonElement>, 'onClick' | 'type'> {
  onTap: () => void;
}

/** A button with a throttled tap of its own, for the rows of a list. */
export const ThrottleGestureDetector = ({ onTap, ...button }: Props) => (
  <button type="button" {...button} {...usePress(useThrottledTap(onTap))} />
);
