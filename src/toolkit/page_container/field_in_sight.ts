import { useEffect } from 'preact/compat';
import { listen } from '@/toolkit/listen';
import { softKeyboard } from '@/toolkit/soft_keyboard';

/**
 * Keeps the field that is typed into above the soft keyboard: scrolls the page as far as that goes, then lifts all of
 * it, for pages that make no room themselves. The style sheet leaves `[data-lifts]` that room.
 */
export function useFieldInSight(enabled: boolean) {
  useEffect(() => {
    if (!enabled) return;
    // What stands near an anchor moves out of the keyboard's way first: then there may be nothing to lift.
    const stopFollowing = softKeyboard.subscribe(() => requestAnimationFrame(showField));
    // The next field, as with the keyboard's own key for it.
    const stopListening = listen(document, { focusin: () => softKeyboard.covered > 0 && showField() });
    const stopHolding = holdPageDuringTaps();
    return () => {
      stopFollowing();
      stopListening();
      stopHolding();
    };
  }, [enabled]);
}

function showField() {
  const field = document.activeElement;
  if (field?.matches('input, textarea')) field.scrollIntoView({ block: 'nearest' });
}

/**
 * A tap elsewhere ends the word that is being composed, and the browser scrolls back to its field: what the finger has
 * hit would be gone before the tap counts.
 */
function holdPageDuringTaps() {
  let putBack = () => {};
  return listen(document, {
    mousedown() {
      putBack = scrollsBackTo(document.activeElement);
    },
    compositionend: () => putBack(),
    mouseup() {
      putBack = () => {};
    },
  });
}

/** Whatever scrolls around a field goes back to where it is now. */
function scrollsBackTo(field: Element | null) {
  const around: [Element, number, number][] = [];
  for (let box = field; box; box = box.parentElement) around.push([box, box.scrollLeft, box.scrollTop]);
  return () => {
    for (const [box, left, top] of around) box.scrollTo(left, top);
  };
}
