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
    return () => {
      stopFollowing();
      stopListening();
    };
  }, [enabled]);
}

function showField() {
  const field = document.activeElement;
  if (field?.matches('input, textarea')) field.scrollIntoView({ block: 'nearest' });
}
