interface Cloneable {
  clone?(): unknown;
}

/** The state's own `clone()`, or else a new object of its class with the same fields. */
export function copyOf<State>(state: State): State {
  const own = (state as Cloneable).clone;
  if (own) return own.call(state) as State;
  return Object.assign(Object.create(Object.getPrototypeOf(state)), state);
}

/** A copy of a state in which these fields have changed. */
export const copyWith = <State extends object>(state: State, changes: Partial<NoInfer<State>>): State =>
  Object.assign(copyOf(state), changes);
