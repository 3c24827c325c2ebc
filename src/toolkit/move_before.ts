const focusEvents = ['blur', 'focusout', 'focus', 'focusin'];
const swallow = (event: Event) => event.stopImmediatePropagation();

/**
 * Views are reordered with `moveBefore`, which leaves the focus where it is. Web views older than Chrome 133 don't have
 * it: in them a row that moves up with a scan would lose the field that is being typed into, and close the keyboard.
 */
function moveBefore(this: Element, node: Node, next: Node | null) {
  const focused = document.activeElement as HTMLElement | null;
  if (!node.contains(focused)) return void this.insertBefore(node, next);
  // Nobody is to hear of it: the field never loses the focus for the user.
  for (const type of focusEvents) window.addEventListener(type, swallow, true);
  this.insertBefore(node, next);
  focused?.focus({ preventScroll: true });
  for (const type of focusEvents) window.removeEventListener(type, swallow, true);
}

/** Gives older web views their own `moveBefore`. */
export function ensureMoveBefore() {
  if (!('moveBefore' in Element.prototype)) Object.assign(Element.prototype, { moveBefore });
}
