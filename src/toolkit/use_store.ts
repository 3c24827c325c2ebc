import { useLayoutEffect } from 'preact/compat';
import { useLatest } from './use_latest';
import { useRedraw } from './use_redraw';

/**
 * What stands outside the views, for a component that redraws when it changes: `useStore(stack.subscribe, stack.entries)`.
 * Unlike `useSyncExternalStore`, it listens from the drawing on and not only after the next frame.
 */
export function useStore<Value>(subscribe: (listener: () => void) => () => void, read: () => Value): Value {
  const value = read();
  const shown = useLatest({ value, read });
  const redraw = useRedraw();
  useLayoutEffect(() => {
    const look = () => {
      if (!Object.is(shown.current.read(), shown.current.value)) redraw();
    };
    look();
    return subscribe(look);
  }, [subscribe, redraw, shown]);
  return value;
}
