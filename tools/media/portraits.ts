/** The pictures that the sample organisation's people have of themselves. */
import type { Drawing } from './drawings';
import { BLUE, box, disc, GREEN, INK, line, ORANGE, shape, WHITE, YELLOW } from './motifs';

const BLACK = '#241c1a';
const BROWN = '#4a2f22';
const BLOND = '#c9913c';
const RED = '#a3452a';
const GREY = '#aeb4b8';
const VIOLET = '#7b5ea7';

const DARK = '#7a4a30';
const WARM = '#9d6440';
const OLIVE = '#d39b74';
const PALE = '#efc6a6';

const PEACH = '#ffd9ba';
const SKY = '#d1e9ee';
const MINT = '#e3efd0';
const ROSE = '#f6e3e9';
const LILAC = '#dfe3f4';
const CREAM = '#fbeebf';

/**
 * Takes the colour of hair or cloth and gives the SVG of one layer.
 */
type Part = (hair: string) => string;
/**
 * Reaches 2 units past the face on both sides and 18 above it, which is the hair that shows round
 * the head.
 */
const crown: Part = (hair) => box(78, 46, 100, 72, hair, 46);

/** What of the hair hangs behind the head, and what lies on it. */
const cuts = {
  long: {
    // Hangs down to 194, past the shirt's upper edge at 186, which is painted over it.
    behind: (hair) => box(68, 44, 120, 150, hair, 56),
    above: (hair) => shape('M78 112q-8 -70 50 -70q58 0 50 70q-12 -38 -46 -34q-40 2 -54 34z', hair),
  },
  short: {
    behind: crown,
    above: (hair) =>
      shape('M76 112q-10 -72 52 -72q62 0 52 72q-6 -38 -30 -42q-46 12 -64 4q-8 12 -10 38z', hair),
  },
  bun: {
    // The knot spans 10 to 58 and so overlaps the crown, which starts at 46.
    behind: (hair) => crown(hair) + disc(128, 34, 24, hair),
    above: (hair) => shape('M77 114q-8 -72 51 -72q59 0 51 72q-8 -44 -51 -44q-43 0 -51 44z', hair),
  },
  curls: {
    behind: (hair) =>
      [
        [78, 96],
        [84, 68],
        [106, 48],
        [132, 42],
        [156, 54],
        [172, 74],
        [178, 98],
      ]
        .map(([x, y]) => disc(x, y, 24, hair))
        .join(''),
    // These reach down to 83 at the lowest, clear of the eyes at 118.
    above: (hair) =>
      [
        [98, 66],
        [122, 60],
        [146, 64],
      ]
        .map(([x, y]) => disc(x, y, 17, hair))
        .join(''),
  },
  bald: { behind: () => '', above: () => '' },
  scarf: {
    // The hair argument is the cloth's colour here, so a beard with this cut would take it too.
    behind: (cloth) => box(66, 36, 124, 160, cloth, 60),
    above: (cloth) => shape('M80 116q-8 -74 48 -74q56 0 48 74q-10 -46 -48 -46q-38 0 -48 46z', cloth),
  },
} satisfies Record<string, { readonly behind: Part; readonly above: Part }>;

interface Extras {
  readonly beard?: boolean;
  readonly glasses?: boolean;
}

/**
 * Paints one face of 256 by 256 from colours, a cut and extras. Leaving extras out means no beard
 * and no glasses. The hair colour also paints the beard, so it matters even for bald.
 */
function portrait(
  ground: string,
  shirt: string,
  skin: string,
  hair: string,
  cut: keyof typeof cuts,
  { beard, glasses }: Extras = {},
): Drawing {
  // The satisfies above keeps the keys of cuts literal, so a cut that is not there fails to
  // compile and this lookup finds both layers.
  const { behind, above } = cuts[cut];
  // The order is what makes the layers: hair behind, then shirt, neck and face, so the face hides
  // the middle of the hair and the neck's upper end. The beard lies under the front hair and the
  // mouth over the beard, in white there to stay visible. Glasses come last, unfilled, so the eyes
  // show; their bridge runs from 125 to 131, between rings of radius 15 round 110 and 146.
  return {
    width: 256,
    height: 256,
    content:
      box(0, 0, 256, 256, ground, 0) +
      behind(hair) +
      shape('M28 256q8 -70 78 -70h44q70 0 78 70z', shirt) +
      box(110, 150, 36, 58, skin, 18) +
      `<ellipse cx="128" cy="120" rx="48" ry="56" fill="${skin}"/>` +
      (beard ? shape('M80 122q8 20 26 18q22 -10 44 0q18 2 26 -18q2 60 -48 60q-50 0 -48 -60z', hair) : '') +
      above(hair) +
      disc(110, 118, 5, BLACK) +
      disc(146, 118, 5, BLACK) +
      line('M114 146q14 12 28 0', beard ? WHITE : '#7c3a2a', 4) +
      (glasses
        ? [110, 146]
            .map((x) => `<circle cx="${x}" cy="118" r="15" fill="none" stroke="${INK}" stroke-width="4"/>`)
            .join('') + line('M125 116h6', INK, 4)
        : ''),
  };
}

/** Those of colleagues are named like their addresses. */
export const portraits: Readonly<Record<string, Drawing>> = {
  'portrait-1': portrait(PEACH, BLUE, WARM, BLACK, 'long'),
  'portrait-2': portrait(SKY, ORANGE, PALE, BROWN, 'short'),
  'portrait-3': portrait(MINT, VIOLET, PALE, BLACK, 'long'),
  'portrait-4': portrait(ROSE, GREEN, OLIVE, BROWN, 'long'),
  'portrait-5': portrait(LILAC, INK, PALE, BLOND, 'short'),
  'portrait-6': portrait(CREAM, BLUE, PALE, RED, 'long'),
  'amara.okafor': portrait(MINT, ORANGE, DARK, BLACK, 'curls'),
  'anton.reiter': portrait(SKY, GREEN, PALE, GREY, 'short', { glasses: true }),
  'bruno.salvetti': portrait(CREAM, INK, OLIVE, BLACK, 'short', { beard: true }),
  'chloe.perrin': portrait(LILAC, YELLOW, PALE, BLOND, 'bun'),
  'elif.karaca': portrait(ROSE, BLUE, OLIVE, VIOLET, 'scarf'),
  'emile.rousset': portrait(PEACH, INK, PALE, RED, 'short', { beard: true }),
  'farid.benali': portrait(MINT, BLUE, OLIVE, BLACK, 'short', { glasses: true }),
  'fatou.diallo': portrait(CREAM, VIOLET, DARK, BLACK, 'bun'),
  'hugo.almeida': portrait(ROSE, GREEN, WARM, BLACK, 'curls', { beard: true }),
  'jonas.weidner': portrait(PEACH, BLUE, PALE, BROWN, 'bald', { beard: true }),
  'keiko.morita': portrait(SKY, ORANGE, PALE, BLACK, 'bun', { glasses: true }),
  'kofi.mensah': portrait(LILAC, YELLOW, DARK, BLACK, 'short'),
  'liam.donnelly': portrait(MINT, INK, PALE, RED, 'curls'),
  'marta.zielinska': portrait(SKY, VIOLET, PALE, BLOND, 'long', { glasses: true }),
  'olga.petrenko': portrait(CREAM, GREEN, PALE, GREY, 'bun'),
  'pablo.quiroga': portrait(LILAC, ORANGE, OLIVE, GREY, 'short', { beard: true }),
  'zoe.lambert': portrait(PEACH, GREEN, WARM, BROWN, 'curls', { glasses: true }),
};
