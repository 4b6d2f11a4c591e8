/** Cuts off what lies outside a view. */
export const CLIPPED = { overflow: 'hidden' } as const;
