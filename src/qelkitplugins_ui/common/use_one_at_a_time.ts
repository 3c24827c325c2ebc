import { useRef, useState } from 'preact/compat';

/** The second tap of a double tap comes within this time, also when the answer to the first is already there. */
const shortest = 500;
/**
 * An action that never ends, as when the host forgets its answer, must not lock its control for good. What asks the
 * server several times can take longer: it does so under a loading box, which covers the control.
 */
const longest = 60_000;

/**
 * Keeps what a control starts from being started twice: while the promise that the action returns is open, for up to a
 * minute, `isBusy` is true, and calls do nothing.
 */
export function useOneAtATime<Arguments extends unknown[]>(action?: (...args: Arguments) => unknown) {
  const [isBusy, setIsBusy] = useState(false);
  // The second tap may come before the control has been drawn again.
  const running = useRef<unknown>(null);
  const run = (...args: Arguments): Promise<unknown> | undefined => {
    if (running.current) return undefined;
    const answer = action?.(...args);
    if (!(answer instanceof Promise)) return undefined;
    const startedAt = performance.now();
    running.current = answer;
    setIsBusy(true);
    const end = () => {
      if (running.current !== answer) return;
      running.current = null;
      setIsBusy(false);
    };
    const timer = setTimeout(end, longest);
    // What fails stays an unhandled error: only its owner knows what to say about it.
    return answer.finally(() => {
      clearTimeout(timer);
      setTimeout(end, startedAt + shortest - performance.now());
    });
  };
  return [isBusy, run] as const;
}
