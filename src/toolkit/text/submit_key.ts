import type { KeyboardEvent } from 'react';

/**
 * Whether Enter was meant for the field, not for the input method that is composing in it. The action key of an
 * Android keyboard is always meant for the field, also when the keyboard still has the last word underlined.
 */
export function isSubmitKey({ key, keyCode, nativeEvent }: KeyboardEvent) {
  if (key !== 'Enter' || keyCode === 229) return false;
  return /Android/.test(navigator.userAgent) || !nativeEvent.isComposing;
}
