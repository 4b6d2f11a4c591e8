/** A browser still scrolls a box whose overflow is merely hidden, to show what gets the focus. */
export const CLIPPED = { overflow: 'clip' } as const;
