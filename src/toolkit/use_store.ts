import { useLayoutEffect, useRef } from 'preact/compat';
import { useRedraw } from './use_redraw';

/**
 * What stands outside the views, for a component that redraws when it changes: `useStore(stack.subscribe, stack.entries)`.
 * Unlike `useSyncExternalStore`, it listens from the drawing on and not only after the next frame.
 */
export function useStore<Value>(subscribe: (listener: () => void) => () => void, read: () => Value): Value {
  const value = read();
  const shown = useRef(value);
  shown.current = value;
  const redraw = useRedraw();
  useLayoutEffect(() => {
    const look = () => {
      if (!Object.is(read(), shown.current)) redraw();
    };
    look();
    return subscribe(look);
  }, [subscribe, redraw, read]);
  return value;
}
