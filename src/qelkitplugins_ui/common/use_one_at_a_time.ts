import { useRef, useState } from 'react';

/**
 * Keeps what a control starts from being started twice: while the promise that the action returns is open, `isBusy`
 * is true, and calls do nothing.
 */
export function useOneAtATime<Arguments extends unknown[]>(action?: (...args: Arguments) => unknown) {
  const [isBusy, setIsBusy] = useState(false);
  // The second tap of a double tap may come before the control has been drawn again.
  const running = useRef(false);
  const run = (...args: Arguments) => {
    if (running.current) return;
    const answer = action?.(...args);
    if (!(answer instanceof Promise)) return;
    running.current = true;
    setIsBusy(true);
    // What fails stays an unhandled error: only its owner knows what to say about it.
    void answer.finally(() => {
      running.current = false;
      setIsBusy(false);
    });
  };
  return [isBusy, run] as const;
}
