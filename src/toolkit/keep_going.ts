/** Runs code whose error must not keep others from their turn. The error is reported like any uncaught one. */
export function keepGoing(run: () => void) {
  try {
    run();
  } catch (error) {
    void Promise.reject(error);
  }
}
