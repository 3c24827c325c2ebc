import type { MouseEvent } from 'preact/compat';

/**
 * For what serves a field, like the keys of an on-screen keyboard: a tap on it leaves the focus, and with it the soft
 * keyboard, where they are.
 */
export const keepFocus = { onMouseDown: (event: MouseEvent) => event.preventDefault() };
