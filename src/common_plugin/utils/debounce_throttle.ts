/*
 * Both keep their state in the handler they return: make it once, not on every drawing of a view, or a second tap
 * meets a new handler and passes.
 */

/** A tap handler that acts 500 ms after a tap and ignores the taps until then. */
export function throttle(action: () => void): () => void {
  let waiting = false;
  return () => {
    if (waiting) return;
    waiting = true;
    setTimeout(() => {
      waiting = false;
      action();
    }, 500);
  };
}

/** A tap handler that acts at once, and ignores further taps for 800 ms. */
export function throttleWithMillis(action: () => void): () => void {
  let last = Number.NEGATIVE_INFINITY;
  return () => {
    // Not the time of day: a clock set back would block all taps until it has caught up.
    const now = performance.now();
    if (now - last < 800) return;
    last = now;
    action();
  };
}
