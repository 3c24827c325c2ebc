type Listeners = { [Type in keyof HTMLElementEventMap]?: (event: HTMLElementEventMap[Type]) => void };

/** Listens to several events of an element, until the returned function is called. */
export function listen(
  element: HTMLElement | Document,
  listeners: Listeners,
  options: AddEventListenerOptions = { passive: true },
): () => void {
  const all = Object.entries(listeners) as [string, EventListener][];
  for (const [type, listener] of all) element.addEventListener(type, listener, options);
  return () => {
    for (const [type, listener] of all) element.removeEventListener(type, listener, options);
  };
}
