import type { GridItems } from '../../../components/cards/grid';

const LINES = [
  { from: 1160, percentage: 15, itemNbrPerLine: 6 },
  { from: 960, percentage: 18.75, itemNbrPerLine: 5 },
  { from: 1, percentage: 23, itemNbrPerLine: 4 },
];

/** How large track cards share a width; nothing as long as there is none. */
export function getTrackLayout(width: number): (GridItems & { readonly size: number }) | undefined {
  const line = LINES.find(({ from }) => width >= from);
  if (!line) return undefined;
  const { percentage, itemNbrPerLine } = line;
  const size = Math.floor((width * percentage) / 100);
  return { size, itemNbrPerLine, itemMargin: (width - itemNbrPerLine * size) / (itemNbrPerLine - 1) };
}
