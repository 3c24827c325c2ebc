const listeners = new Set<() => void>();

/** The app asks for the host's menu; in the counter it is always there, so it gets the focus. */
export const showMenuBar = () => {
  for (const listener of listeners) listener();
};

export const onMenuBar = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};
