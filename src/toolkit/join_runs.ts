/** The host can forget an answer. */
const longest = 60_000;

/** Tells that a run has ended, or has been open for a minute; maybe both. */
function whenOver(run: Promise<unknown>, tell: () => void) {
  const timer = setTimeout(tell, longest);
  const end = () => {
    clearTimeout(timer);
    tell();
  };
  run.then(end, end);
}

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
    whenOver(run, () => {
      if (running === run) running = null;
    });
    return run;
  };
}

/**
 * For what must be done once more after the latest call, but not once for each, such as reading what has changed. While
 * a run is open, for up to a minute, further calls share the one that follows.
 */
export function oneMoreRun<Answer>(action: () => Promise<Answer>) {
  let over: Promise<void> | null = null;
  let next: Promise<Answer> | null = null;
  const start = () => {
    next = null;
    const run = action();
    const end = new Promise<void>((tell) => whenOver(run, tell));
    over = end;
    void end.then(() => {
      if (over === end) over = null;
    });
    return run;
  };
  return (): Promise<Answer> => {
    if (!over) return start();
    next ??= over.then(start);
    return next;
  };
}
