import { useLayoutEffect, useMemo } from 'preact/compat';

type Box = { readonly current: HTMLElement | null };

const focus = (element: Element | null) => (element as HTMLElement | null)?.focus?.({ preventScroll: true });

/** What has the focus when `since` turns true, read before anything that opens then can take it. */
const useFocusBefore = (since: boolean) => useMemo(() => (since ? document.activeElement : null), [since]);

/**
 * Takes the focus into a modal's box and keeps it from what lies below, then gives it back to where it was.
 * What stands above the box comes after it in the document, and may have the focus.
 */
export function useKeptFocus(box: Box, keep: boolean) {
  const before = useFocusBefore(keep);
  useLayoutEffect(() => {
    const element = box.current;
    if (!keep || !element) return;
    let refused: Element | null = null;
    const takeBack = () => {
      const now = document.activeElement ?? document.body;
      if (!(element.compareDocumentPosition(now) & Node.DOCUMENT_POSITION_PRECEDING)) return;
      refused = now;
      focus(element);
    };
    takeBack();
    document.addEventListener('focusin', takeBack);
    return () => {
      document.removeEventListener('focusin', takeBack);
      giveBack(before, element);
      // Where it was has closed meanwhile, as after saving: the field that the next page begins with gets it.
      giveBack(refused, element);
    };
  }, [box, keep, before]);
}

/** A page that is uncovered has the focus where it was when it was covered. */
export function useRememberedFocus(box: Box, covered: boolean) {
  const before = useFocusBefore(covered);
  useLayoutEffect(() => {
    if (covered && box.current?.contains(before)) return () => giveBack(before, null);
  }, [box, covered, before]);
}

/** Only when nobody else has taken it since. */
function giveBack(before: Element | null, from: Element | null) {
  const now = document.activeElement;
  if (!now || now === document.body || from?.contains(now)) focus(before);
}
