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
 * While a run for the same subject is open, for up to a minute, further calls join it instead of starting another. Kept
 * by a module, it outlives the page: whoever leaves a page and comes back doesn't send the same again.
 */
export function joinRuns<Arguments extends unknown[], Answer>(
  /** What a call is about: one about something else isn't done by this run. */
  subjectOf: (...args: Arguments) => unknown,
  action: (...args: Arguments) => Promise<Answer>,
) {
  const running = new Map<unknown, Promise<Answer>>();
  return (...args: Arguments): Promise<Answer> => {
    const subject = subjectOf(...args);
    const open = running.get(subject);
    if (open) return open;
    const run = action(...args);
    running.set(subject, run);
    whenOver(run, () => {
      if (running.get(subject) === run) running.delete(subject);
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
