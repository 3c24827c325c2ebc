import { useRef } from 'preact/compat';

/** The value of the latest drawing, for what outlives a drawing: a subscription, a timer, an open layer. */
export function useLatest<Value>(value: Value): { readonly current: Value } {
  const latest = useRef(value);
  latest.current = value;
  return latest;
}
