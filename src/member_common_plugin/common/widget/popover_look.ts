/** Of the popovers that choose a relation: as long as the screen allows, or nobody would look for the last ones. */
export const popoverLook = { width: 160, rowHeight: 48, rowsInView: 12 } as const;
