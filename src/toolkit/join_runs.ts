/** The host can forget an answer. */
const longest = 60_000;

/**
 * While a run of the action is open, for up to a minute, further calls join it instead of starting another. Kept by a
 * module, it outlives the page: whoever leaves a page and comes back doesn't send the same again.
 */
export function joinRuns<Arguments extends unknown[], Answer>(
  action: (...args: Arguments) => Promise<Answer>,
) {
  let running: Promise<Answer> | null = null;
  return (...args: Arguments): Promise<Answer> => {
    if (running) return running;
    const run = action(...args);
    running = run;
    const end = () => {
      clearTimeout(timer);
      if (running === run) running = null;
    };
    const timer = setTimeout(end, longest);
    run.then(end, end);
    return run;
  };
}
