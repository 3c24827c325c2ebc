import type { ReactNode } from 'preact/compat';

export interface Picture {
  /** Its own size, which its drawing is measured in. */
  width: number;
  height: number;
  /** A function: the page that draws a constant could never leave the memory. */
  drawing: () => ReactNode;
}
