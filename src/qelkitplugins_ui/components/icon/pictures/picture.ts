import type { ReactNode } from 'preact/compat';

export interface Picture {
  /** Its own size, which its drawing is measured in. */
  width: number;
  height: number;
  drawing: ReactNode;
}
