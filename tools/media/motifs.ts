/** The colours, shapes and things of which the sample organisation's pictures are made. */

export const INK = '#17434d';
export const BLUE = '#00a0be';
export const ORANGE = '#ff783c';
export const GREEN = '#4c9f5a';
export const LEAF = '#7cc47f';
export const YELLOW = '#f6c445';
export const WOOD = '#b9824f';
export const EARTH = '#6e4a33';
export const STEEL = '#c9d6da';
export const SKIN = '#e0a882';
export const WHITE = '#ffffff';

/**
 * x and y are the top left corner. SVG uses round for both directions and caps it at half a side,
 * so 18 on the cloud's 36 makes a pill.
 */
export const box = (x: number, y: number, width: number, height: number, fill: string, round = 8) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${round}" fill="${fill}"/>`;
export const disc = (x: number, y: number, radius: number, fill: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`;
export const shape = (d: string, fill: string) => `<path d="${d}" fill="${fill}"/>`;
export const line = (d: string, color: string, width: number) =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
export const turned = (degrees: number, x: number, y: number, content: string) =>
  `<g transform="rotate(${degrees} ${x} ${y})">${content}</g>`;
/**
 * Scales about the content's own origin first, then shifts: at 510, 270 and 0.5 the point 280, 216
 * lands on 650, 378. Strokes shrink or grow too.
 */
export const moved = (x: number, y: number, scale: number, content: string) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${content}</g>`;
export const label = (text: string, x: number, y: number, size: number, fill = INK, anchor = 'middle') =>
  `<text x="${x}" y="${y}" font-family="Inter, Helvetica, DejaVu Sans, sans-serif" font-weight="700" font-size="${size}" fill="${fill}" text-anchor="${anchor}">${text}</text>`;

/**
 * x and y are the foot about which it turns. Two mirrored curves meet at a tip 1.5 times the size
 * away, so 60 gives a leaf 90 long.
 */
export const leaf = (x: number, y: number, degrees: number, size: number, fill = LEAF) =>
  turned(
    degrees,
    x,
    y,
    shape(
      `M${x} ${y}q${size * 0.5} ${-size * 0.6} 0 ${-size * 1.5}q${-size * 0.5} ${size * 0.9} 0 ${size * 1.5}`,
      fill,
    ),
  );

/**
 * Ground fills from the horizon to 600. A horizon of 600 gives it no height, which leaves sky
 * alone, as behind the keys. The content comes last to lie on top.
 */
export const scene = (sky: string, ground: string, content: string, horizon = 470) =>
  box(0, 0, 960, 600, sky, 0) + box(0, horizon, 960, 600 - horizon, ground, 0) + content;

/**
 * The head's centre lies 120 above y and the shirt ends 110 below it: at the counter, y = 350 puts
 * that edge at 460, behind the wood that starts at 400.
 */
export const person = (x: number, y: number, shirt: string, hair: string) =>
  moved(
    x,
    y,
    1,
    disc(0, -120, 46, SKIN) +
      shape('M-48 -124q0 -54 48 -54q48 0 48 54q-22 -26 -48 -26q-26 0 -48 26', hair) +
      shape('M-80 110v-110q0 -62 62 -62h36q62 0 62 62v110z', shirt),
  );

/**
 * The bit's line ends 362 right of the origin: at x = 240 and scale 1.25 that is 692.5, just
 * inside the wood that begins at 690.
 */
export const drill = (x: number, y: number, scale: number) =>
  moved(
    x,
    y,
    scale,
    shape('M20 30h90l-14 150h-84z', INK) +
      box(-6, 166, 130, 56, ORANGE, 14) +
      box(-40, -50, 220, 92, ORANGE, 26) +
      box(176, -30, 50, 52, INK, 8) +
      shape('M226 -18l26 8v12l-26 8z', STEEL) +
      line('M252 -4h110', STEEL, 12) +
      box(-14, -30, 70, 12, '#ffffff88', 6) +
      box(96, 46, 26, 34, YELLOW, 8),
  );

export const pot = (x: number, y: number, scale: number) =>
  moved(x, y, scale, shape('M-70 0h140l-20 120h-100z', ORANGE) + box(-82, -22, 164, 34, '#e5642b', 6));

export const rose = (x: number, y: number, size: number, fill: string) =>
  disc(x, y, size, fill) +
  line(
    `M${x - size * 0.5} ${y}a${size * 0.5} ${size * 0.5} 0 1 1 ${size * 0.9} ${size * 0.2}`,
    '#ffffff66',
    size * 0.14,
  ) +
  line(
    `M${x - size * 0.2} ${y + size * 0.1}a${size * 0.22} ${size * 0.22} 0 1 1 ${size * 0.4} 0`,
    '#ffffff66',
    size * 0.12,
  );

/**
 * The pivot is the origin, so turning and scaling leave it at x, y.
 */
export const secateurs = (x: number, y: number, degrees: number, scale: number) =>
  moved(
    x,
    y,
    scale,
    turned(
      degrees,
      0,
      0,
      line('M0 0q-46 90 -26 200', ORANGE, 28) +
        line('M0 0q46 90 26 200', ORANGE, 28) +
        shape('M-18 6q-36 -70 10 -140q30 60 28 140z', STEEL) +
        shape('M18 6q30 -40 8 -96q-30 30 -34 90z', '#9fb2b8') +
        disc(0, 6, 16, INK),
    ),
  );

export const helmet = (x: number, y: number, scale: number) =>
  moved(
    x,
    y,
    scale,
    shape('M-150 40q0 -170 150 -170q150 0 150 170z', YELLOW) +
      box(-190, 34, 380, 34, '#e0ac24', 16) +
      box(-22, -140, 44, 176, '#ffd969', 14),
  );

/**
 * Height is 0.76 of the size: to stand on a shelf at 120, a size of 118 needs y = 30. The tape is
 * centred, with 0.42 on both sides.
 */
export const carton = (x: number, y: number, size: number) =>
  box(x, y, size, size * 0.76, WOOD, 6) + box(x + size * 0.42, y, size * 0.16, size * 0.76, '#d9a877', 0);

export const bottle = (x: number, y: number, fill: string) =>
  box(x, y, 60, 100, fill, 10) + box(x + 18, y - 26, 24, 30, INK, 6) + box(x + 8, y + 34, 44, 36, WHITE, 4);

export const cloud = (x: number, y: number, scale: number) =>
  moved(x, y, scale, box(-80, 0, 160, 36, WHITE, 18) + disc(-20, 2, 30, WHITE) + disc(24, 8, 22, WHITE));

/**
 * The origin is the foot of the trunk, so scaled trees keep standing on their ground line.
 */
export const tree = (x: number, y: number, scale: number, fill: string) =>
  moved(
    x,
    y,
    scale,
    box(-5, -50, 10, 50, WOOD, 2) +
      disc(0, -86, 32, fill) +
      disc(-20, -58, 24, fill) +
      disc(20, -58, 24, fill),
  );

export const flower = (x: number, y: number, fill: string) =>
  line(`M${x} ${y}v-18`, GREEN, 3) + leaf(x, y, 40, 10, GREEN) + disc(x, y - 22, 7, fill);

/**
 * Drawn from its own origin, 280 wide with its foot at 216; seven stripes of 40 fill that width.
 */
export const shopFront =
  box(0, 46, 280, 170, WHITE, 8) +
  box(0, 30, 280, 44, BLUE, 8) +
  label('ORLANTA', 140, 63, 30, WHITE) +
  [0, 1, 2, 3, 4, 5, 6].map((n) => shape(`M${n * 40} 74h40l-4 26h-32z`, n % 2 ? STEEL : ORANGE)).join('') +
  box(112, 124, 56, 92, INK, 3) +
  box(22, 126, 70, 52, '#bfe6ee', 4) +
  box(188, 126, 70, 52, '#bfe6ee', 4);

/**
 * The frame comes last so that it crosses the plants behind the glass.
 */
export const greenhouse =
  shape('M0 212v-110l140 -70l140 70v110z', '#bfe6ee') +
  [46, 140, 234].map((x) => leaf(x, 208, -28, 44, GREEN) + leaf(x, 208, 28, 52)).join('') +
  line('M0 212v-110l140 -70l140 70v110zM0 102h280M93 56v156M187 56v156', WHITE, 9);
