import type { MouseEvent } from 'react';

/** For buttons that serve a field: a tap on them leaves the focus, and the soft keyboard, where they are. */
export const keepFocus = { onMouseDown: (event: MouseEvent) => event.preventDefault() };
