/*
 * Holds the emblems as plain data: lists of SVG paths, each with a colour and, for a line, a
 * width. Small helpers write the paths of circles, stars and busts, and some shape lists are
 * spread into several emblems. `MedalDrawing` paints a list from first to last, so what lies
 * behind has to come first.
 */
import { paint } from '../avatars/levels/parts';

/** One shape of a drawing on a sheet of 200 by 200: filled, or a line where it has a width. */
export type Shape = readonly [path: string, color: string, lineWidth?: number];
export type Emblem = readonly Shape[];

const WHITE = '#ffffff';
const RED = '#e8553e';

/**
 * Two half circles, because an SVG arc whose end is its start draws nothing. `disc(100, 88, 39)`
 * starts at 61, 88, runs 78 to the right and 78 back. The path opens with an absolute move and
 * closes itself, so several can be joined with `+` into one shape.
 */
const disc = (x: number, y: number, radius: number): string =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0z`;

/** A closed line that goes out and in so many times around the emblem's middle. */
export function star(points: number, outer: number, inner: number, y = 88): string {
  // Even corners lie at `outer`, odd ones at `inner`, clockwise from the top; the cosine is
  // subtracted because y grows downwards. `star(5, 24, 11, 89)` has ten corners 36 degrees apart,
  // the first at 100, 65 and the second at 106.5, 80.1.
  const corners = Array.from({ length: 2 * points }, (_, index) => {
    const [angle, reach] = [(Math.PI * index) / points, index % 2 ? inner : outer];
    return `${(100 + reach * Math.sin(angle)).toFixed(1)} ${(y - reach * Math.cos(angle)).toFixed(1)}`;
  });
  return `M${corners.join('L')}z`;
}

/**
 * The cover, the left page, the right page, then the writing on the left. The right page stays
 * bare for what `book` and `passedBook` each add.
 */
const book: Emblem = [
  ['M58 68h84v52c-18-3-32-2-42 4-10-6-24-7-42-4z', paint.tealDark],
  ['M63 60c16-3 28-1 37 6v51c-9-6-21-8-37-5z', WHITE],
  ['M137 60c-16-3-28-1-37 6v51c9-6 21-8 37-5z', paint.shell],
  ['M71 74q11-1 21 3M71 86q11-1 21 3M71 98q11-1 21 3', paint.tealLight, 4],
];

/**
 * The base of `week` and `battleDays`, which draw their marks over the white sheet.
 */
const calendar: Emblem = [
  ['M66 70h68v48a7 7 0 0 1-7 7H73a7 7 0 0 1-7-7z', WHITE],
  ['M73 56h54a7 7 0 0 1 7 7v13H66V63a7 7 0 0 1 7-7z', RED],
  ['M82 51v11M118 51v11', paint.tealDeep, 6],
];

/**
 * From the widest disc to the narrowest, so that each leaves a ring of the one before: red from 39
 * to 28, white from 28 to 17. In reverse order the first disc would be covered by the others.
 */
const target: Emblem = [
  [disc(100, 88, 39), RED],
  [disc(100, 88, 28), WHITE],
  [disc(100, 88, 17), RED],
  [disc(100, 88, 7), WHITE],
];

/**
 * A head of radius `size` and, with its flat side three sizes below the head's centre, a half
 * circle 1.7 sizes in radius. `bust(100, 73, 16)` has its head between y 57 and 89 and its
 * shoulders between 93.8 and 121, which leaves a gap of 4.8 as the neck.
 */
const bust = (x: number, y: number, size: number): string =>
  `${disc(x, y, size)}M${x - 1.7 * size} ${y + 3 * size}a${1.7 * size} ${1.7 * size} 0 0 1 ${3.4 * size} 0z`;

/** What stands in the middle of a built-in badge, within 50 of the point 100, 88. */
export const EMBLEMS = {
  book: [...book, ['M108 77q10-4 21-3M108 89q10-4 21-3', paint.shellShade, 4]],
  passedBook: [...book, ['M107 88l8 8 15-20', '#33a04c', 7]],
  coin: [
    [disc(100, 88, 39), paint.goldDark],
    [disc(100, 88, 31), paint.gold],
    [star(5, 24, 11, 89), WHITE],
  ],
  gem: [
    ['M76 58h48l18 22-42 46-42-46z', paint.teal],
    ['M76 58l8 22H58zM124 58l-8 22h26zM100 58l16 22H84z', paint.tealLight],
    ['M116 80h26l-42 46zM58 80h26l16 46z', paint.tealDark],
  ],
  sun: [
    [star(12, 44, 30), paint.orange],
    [disc(100, 88, 27), paint.gold],
    [disc(90, 84, 3.5) + disc(110, 84, 3.5), paint.ink],
    ['M90 96q10 9 20 0', paint.ink, 3.5],
  ],
  week: [...calendar, ['M84 100l11 11 22-23', paint.teal, 8]],
  battleDays: [
    ...calendar,
    ['M84 85l31 31M116 85l-31 31', paint.tealDark, 5],
    ['M105 116l10-10M95 116l-10-10', paint.goldDark, 5],
  ],
  bulb: [
    ['M100 52a26 26 0 0 1 14 48v8H86v-8a26 26 0 0 1 14-48z', paint.gold],
    ['M86 108h28v8a8 8 0 0 1-8 8H94a8 8 0 0 1-8-8z', paint.tealDark],
    ['M85 76a16 16 0 0 1 13-14', WHITE, 5],
    ['M56 78h8M136 78h8M66 52l6 5M134 52l-6 5', paint.orange, 5],
  ],
  flame: [
    ['M101 44c3 20 31 29 31 53a32 30 0 0 1-64 0c0-12 6-20 12-26 1 7 4 10 8 11-2-16 3-29 13-38z', RED],
    ['M101 84c2 10 16 14 16 26a17 16 0 0 1-34 0c0-11 13-14 18-26z', paint.gold],
  ],
  crown: [
    ['M66 110l-6-44 23 18 17-28 17 28 23-18-6 44z', paint.gold],
    ['M66 108h68v13H66z', paint.goldDark],
    [disc(60, 65, 6) + disc(100, 54, 6) + disc(140, 65, 6) + disc(100, 95, 6), RED],
  ],
  cup: [
    ['M78 62H64c0 16 6 24 18 26M122 62h14c0 16-6 24-18 26', paint.goldDark, 6],
    ['M95 98h10v16H95z', paint.goldDark],
    ['M76 52h48v26a24 24 0 0 1-48 0z', paint.gold],
    ['M80 112h40v12H80z', paint.woodDark],
    [star(5, 12, 5.5, 75), WHITE],
  ],
  rain: [
    ['M78 98a18 18 0 0 1-2-36 25 25 0 0 1 46 2 17 17 0 0 1 0 34z', paint.tealDark],
    ['M82 108l-4 11M102 108l-4 11M122 108l-4 11', paint.teal, 6],
  ],
  target,
  hit: [...target, ['M100 88l30-30', paint.tealDeep, 5], ['M124 64l1-12 10-9 1 9 9 1-9 10z', paint.gold]],
  bolt: [...target, ['M110 44L78 94h19l-7 38 32-51h-19z', paint.gold]],
  stars: [
    [star(5, 46, 23, 90), paint.goldDark],
    [star(5, 35, 17, 90), paint.gold],
    [disc(100, 90, 10), RED],
    [disc(100, 90, 4), WHITE],
  ],
  people: [
    [bust(72, 76, 10) + bust(128, 76, 10), paint.teal],
    [bust(100, 73, 16), paint.tealDeep],
  ],
  question: [
    [
      'M74 54h52a12 12 0 0 1 12 12v34a12 12 0 0 1-12 12H98l-18 15v-15h-6a12 12 0 0 1-12-12V66a12 12 0 0 1 12-12z',
      paint.teal,
    ],
    ['M89 75c0-13 22-13 22 0 0 8-11 7-11 15', WHITE, 6],
    [disc(100, 101, 4), WHITE],
  ],
  scales: [
    ['M100 56v64M82 122h36M70 66h60', paint.tealDeep, 6],
    ['M56 96l14-30 14 30M116 96l14-30 14 30', paint.tealDark, 2.5],
    ['M54 95h32a16 14 0 0 1-32 0zM114 95h32a16 14 0 0 1-32 0z', paint.goldDark],
  ],
  flag: [
    ['M76 56h60v42H76z', WHITE],
    [
      'M76 56h15v14H76zM106 56h15v14h-15zM91 70h15v14H91zM121 70h15v14h-15zM76 84h15v14H76zM106 84h15v14h-15z',
      paint.ink,
    ],
    ['M74 53v73', paint.wood, 6],
  ],
} as const satisfies Record<string, Emblem>;
