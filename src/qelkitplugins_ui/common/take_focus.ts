/**
 * The ref of a dialog's own element: it has the focus as soon as it opens, so that a screen reader reads it out.
 * None of its buttons has it: the Enter that a scan gun types after a code would press that one. Its heading names it
 * where nothing else does, or else what has opened it.
 */
export const takeFocus = (element: HTMLElement | null, opener: Element | null = null) => {
  if (!element) return;
  const name =
    element.querySelector('h1, h2')?.textContent || opener?.getAttribute('aria-label') || opener?.textContent;
  if (name && !element.hasAttribute('aria-label')) element.setAttribute('aria-label', name);
  if (!element.contains(document.activeElement)) element.focus({ preventScroll: true });
};
