import type { ComponentType } from 'preact/compat';

/**
 * A section of the hardware panel. One file a section in `counter/panel/`, as its default export;
 * sections stand in the order of `order`.
 */
export interface PanelSection {
  title: string;
  order: number;
  /** Whether it is unfolded at first. Default: true. */
  open?: boolean;
  /** Stays in sight below the others, which scroll. */
  pinned?: boolean;
  View: ComponentType;
}

export const panelSection = (section: PanelSection): PanelSection => section;
