/** Runs when the next frame has been drawn: a task that is queued in a frame comes after it. */
export function afterFrame(run: () => void) {
  // Tests of logic run without a screen.
  const nextFrame = globalThis.requestAnimationFrame ?? setTimeout;
  nextFrame(() => setTimeout(run));
}
