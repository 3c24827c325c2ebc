import type { KeyboardEvent } from 'preact/compat';

/**
 * Whether Enter was meant for the field, not for the input method that is composing in it. The action key of an
 * Android keyboard is always meant for the field, also when the keyboard still has the last word underlined.
 */
export function isSubmitKey({ key, keyCode, isComposing }: KeyboardEvent) {
  if (key !== 'Enter' || keyCode === 229) return false;
  return /Android/.test(navigator.userAgent) || !isComposing;
}
