/** The phone's viewer has this in place of the organisation's colour. */
export const DARK_GROUND = '#111B25';

/** The button at the foot of a page. */
export const WIDE_BUTTON = { width: 240, height: 42, borderRadius: 21 } as const;
