/** The strip of the bottom bar. */
export const BOTTOM_STRIP_HEIGHT = 60;
/** The bottom bar with its button. */
export const BOTTOM_BAR_HEIGHT = 80;
export const CARD_RADIUS = 10;

export const GOOD_COLOR = '#00D793';
/** The words of answers on white. */
export const WORD_COLOR = '#4A4A4A';
