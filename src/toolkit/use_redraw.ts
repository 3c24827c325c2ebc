import { useCallback, useState } from 'preact/compat';

/** Draws the component anew, for what has changed in place. */
export function useRedraw(): () => void {
  const [, set] = useState({});
  return useCallback(() => set({}), []);
}
