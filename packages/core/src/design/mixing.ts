import chroma, { type Color } from 'chroma-js';
import { memo } from '../common/memo';
import { BASE_DESIGN } from './records';

/** Colours are typed in by people: one that can't be read must not take a screen down. */
export const read = (color: string): Color => chroma(chroma.valid(color) ? color : BASE_DESIGN.mainColor);

export const brighten = memo((color: string, amount: number): string => read(color).brighten(amount).hex());

/** A pale grey that is darker where the colour is: for the picture of what is not earned yet. */
export const greyed = memo((color: string): string =>
  chroma.lab(55 + 0.43 * read(color).get('lab.l'), 0, 0).hex(),
);

export const halfLuminance = memo((color: string): string => read(color).luminance(0.5).hex());

/** False where a text of this colour would be lost on that ground. */
export const standsOut = (color: string, ground: string): boolean =>
  chroma.contrast(read(color), read(ground)) >= 1.5;

/** What a colour makes of the one under it, at that opacity. */
export const tinted = memo((ground: string, color: string, opacity: number): string =>
  chroma.mix(read(ground), read(color), opacity, 'rgb').hex(),
);

const SEPARATOR = '|';

const spread = memo((colors: string, count: number): readonly string[] => {
  const through = colors.split(SEPARATOR).map((color) => read(color).hex());
  // A single one would be taken from the middle, where two colours of a design mix to mud.
  if (through.length === 1 || count === 1) return Array(count).fill(through[0]);
  return chroma.bezier(through).scale().colors(count);
});

/** So many colours, evenly spread from the first to the last given one. */
export const getSetOfColor = (colors: readonly string[], count: number): readonly string[] =>
  count > 0 ? spread(colors.join(SEPARATOR), count) : [];
