import type { ReactNode } from 'react';

export interface Picture {
  /** Its own size, which its drawing is measured in. */
  width: number;
  height: number;
  drawing: ReactNode;
}
