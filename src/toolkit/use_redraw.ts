import { useReducer } from 'preact/compat';

/** Draws the component anew, for what has changed in place. */
export function useRedraw(): () => void {
  const [, redraw] = useReducer<number, void>((drawings) => drawings + 1, 0);
  return redraw;
}
