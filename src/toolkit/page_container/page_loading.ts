import { afterFrame } from '../after_frame';
import { keepGoing } from '../keep_going';

let loading = 0;
let waiting: (() => void)[] = [];

/** Whether a page that has opened still waits for its code. */
export const isPageLoading = () => loading > 0;

/** Called by a page that waits for its code; it calls the returned function when it has it, or closes. */
export function beginLoading() {
  loading++;
  return () => {
    loading--;
    afterFrame(settle);
  };
}

/** Runs at once, or as soon as the page that has opened stands there: a scan in between is meant for it. */
export function whenPageStands(run: () => void) {
  if (loading > 0 || waiting.length > 0) waiting.push(run);
  else run();
}

function settle() {
  if (loading > 0) return;
  const due = waiting;
  waiting = [];
  for (const run of due) keepGoing(run);
}
