/** The side of a lesson's square card. */
export const ITEM_WIDTH = 170;
export const ITEM_HEIGHT = ITEM_WIDTH;

interface Line {
  readonly width: number;
  readonly marginBetween: number;
}

/** How many square cards fit in a line. */
export const getMaxNbrOfItems = ({ width, marginBetween }: Line): number =>
  width < ITEM_WIDTH ? 0 : Math.floor((width + marginBetween) / (ITEM_WIDTH + marginBetween));
