import type { ReactNode } from 'preact/compat';

/**
 * What the gallery shows of one control: every state that it tells apart, each a small component.
 * It stands beside the control as `name.gallery.tsx`, and its browser tests render the same states.
 */
export interface GalleryEntry {
  title: string;
  states: Record<string, () => ReactNode>;
}
