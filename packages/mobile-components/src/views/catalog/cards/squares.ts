/** The side of a small square. */
export const ITEM_WIDTH = 35;
export const ITEM_HEIGHT = ITEM_WIDTH;
export const SQUARES_GAP = 8;

/** How many of the lessons a strip shows. When some don't fit, the last place goes to the square that counts them. */
export function nbSquaresShown(width: number, nbLessons: number): number {
  const places = Math.floor((width + SQUARES_GAP) / (ITEM_WIDTH + SQUARES_GAP));
  return nbLessons > places ? Math.max(0, places - 1) : nbLessons;
}
