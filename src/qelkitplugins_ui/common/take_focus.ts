/**
 * The ref of a dialog's own element: it has the focus as soon as it opens, so that a screen reader reads it out.
 * None of its buttons has it: the Enter that a scan gun types after a code would press that one.
 */
export const takeFocus = (element: HTMLElement | null) => {
  if (!element?.contains(document.activeElement)) element?.focus({ preventScroll: true });
};
