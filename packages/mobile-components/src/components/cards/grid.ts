import { memo } from '@meridane/core/common/memo';

/** 0, 1, 2 … for as many things to draw. */
export const createNumberArray = (count?: number | null): readonly number[] =>
  Array.from({ length: count || 0 }, (_, i) => i);

export interface GridItems {
  readonly itemNbrPerLine: number;
  /** The gap between two neighbours. */
  readonly itemMargin: number;
}

/** How many cells stand in a line, and the gap that spreads them over its width; empty as long as there is no width. */
export const getItemInfos = memo(
  (
    containerWidth: number | null | undefined,
    itemWidth: number,
    minMargin: number,
  ): GridItems | Partial<Record<keyof GridItems, undefined>> => {
    if (!containerWidth) return {};
    const fitting = containerWidth / (itemWidth + minMargin);
    const count = Math.floor(fitting);
    // A single cell has no neighbours to share the rest of the line with.
    if (count < 2) return { itemNbrPerLine: 1, itemMargin: minMargin };
    const rest = ((fitting - count) * itemWidth) / (count - 1);
    return { itemNbrPerLine: count, itemMargin: rest + (minMargin * (count + 1)) / count };
  },
);

export interface ItemMargins {
  readonly marginLeft: number;
  readonly marginBottom: number;
}

/** All cells with the same margins share one style: a card with an unchanged style need not be drawn again. */
const margins = memo(
  (marginLeft: number, marginBottom: number): ItemMargins => ({ marginLeft, marginBottom }),
);

interface GridCell extends GridItems {
  readonly itemIdx: number;
  readonly nbrOfItems: number;
}

/** No gap before the first cell of a line nor below the last line. */
export function getItemMarginStyle({
  itemIdx,
  itemNbrPerLine,
  itemMargin,
  nbrOfItems,
}: GridCell): ItemMargins {
  const isFirstOfLine = itemIdx % itemNbrPerLine === 0;
  const isInLastLine = itemIdx >= nbrOfItems - (nbrOfItems % itemNbrPerLine || itemNbrPerLine);
  return margins(isFirstOfLine ? 0 : itemMargin, isInLastLine ? 0 : itemMargin);
}
