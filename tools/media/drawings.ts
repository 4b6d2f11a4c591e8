/** The sample organisation's pictures, drawn flat on a sheet of 960 by 600. */
import {
  BLUE,
  bottle,
  box,
  carton,
  cloud,
  disc,
  drill,
  EARTH,
  flower,
  GREEN,
  greenhouse,
  helmet,
  INK,
  LEAF,
  label,
  leaf,
  line,
  moved,
  ORANGE,
  person,
  pot,
  rose,
  SKIN,
  STEEL,
  scene,
  secateurs,
  shape,
  shopFront,
  tree,
  turned,
  WHITE,
  WOOD,
  YELLOW,
} from './motifs';

/**
 * Name and fill of each compost layer, from the top of the heap down; the array order is the
 * drawing order. compost-layers puts layer n at 180 + n * 200 in a band 180 high, which leaves
 * gaps of 20: the last one, n = 4, runs from 980 to 1160, above the closing sentence at 1240. A
 * sixth would run from 1180 to 1360, over that sentence and past the sheet's 1300, so height and
 * sentence must move with it. The first label is dark because its fill is pale. Names are not
 * escaped or wrapped.
 */
const layers: readonly (readonly [name: string, fill: string])[] = [
  ['Lid or cloth: keeps the heat in', STEEL],
  ['Kitchen scraps: never more than a hand high', LEAF],
  ['Torn cardboard and dry leaves', WOOD],
  ['Grass, in thin layers', GREEN],
  ['Twigs: air from below', EARTH],
];

/**
 * Width and height serve twice: as the coordinate space of the content and as the pixel size of
 * the picture that draw.ts saves, so they must be whole numbers above zero. The content is the SVG
 * markup inside the root element, with the origin at the top left and y growing downwards. SVG
 * paints in the order of the markup, so in the sums of strings below a later motif covers an
 * earlier one, and swapping two terms can change the picture. Films take the same drawings and
 * scale them, and portraits.ts builds its faces in this form too.
 */
export type Drawing = { readonly width: number; readonly height: number; readonly content: string };

/**
 * The size is tied to scene, which paints sky and ground for 960 by 600, so both must change
 * together. Films crop such a sheet to fill their frame. At the start of a shot, a wide film of
 * 640 by 360 scales it by 0.667 to 640 by 400 and loses 20 pixels above and below, 30 units of the
 * sheet. An upright one of 360 by 640 scales it by 1.067 to 1024 by 640 and shows only its middle,
 * from about x = 311 to 649. What a film must show belongs in that part.
 */
const sheet = (content: string): Drawing => ({ width: 960, height: 600, content });

/**
 * Discs of 210 and 178 share the centre, so the rim shows 32 wide, and 10 units stay free at the
 * edge of the 440 square. The corners have no ground and come out transparent in the PNG. The
 * leaves start near the same foot and lean apart; a leaf is 1.5 times its size long, so the right
 * one has its tip 210 from its foot, at about 314, 133 after the turn of 26 degrees, well inside
 * the inner disc. It takes the rim's colour and lies over the left one, so three colours suffice.
 */
const badge = (rim: string, ground: string, leaves: string): Drawing => ({
  width: 440,
  height: 440,
  content:
    disc(220, 220, 210, rim) +
    disc(220, 220, 178, ground) +
    leaf(218, 320, -32, 120, leaves) +
    leaf(222, 322, 26, 140, rim),
});

/**
 * A key is the file name of the PNG and the name that a film's shot asks for. It is a plain string
 * to the compiler, so a renamed drawing shows up in films only when record throws. Rows of like
 * things are laid out by index, and their step must match what surrounds them: the awning of shop
 * has six stripes of 110, which fill 150 to 810, the width of the wall. The rungs of ladder widen
 * with y to follow its legs: at y = 190 one runs from 433.7 to 526.3.
 */
export const drawings: Readonly<Record<string, Drawing>> = {
  badge: badge(GREEN, '#eaf6e3', LEAF),
  'badge-grey': badge('#c2c7c9', '#f4f4f4', '#d8dbdc'),
  logo: {
    width: 530,
    height: 150,
    content:
      leaf(70, 130, -32, 74, BLUE) +
      leaf(74, 132, 28, 88, ORANGE) +
      label('Orlanta', 140, 122, 108, INK, 'start'),
  },
  shop: sheet(
    scene(
      '#d9f1f5',
      '#a9c9a4',
      disc(800, 110, 52, YELLOW) +
        box(150, 190, 660, 290, WHITE, 10) +
        box(150, 190, 660, 70, BLUE, 10) +
        label('ORLANTA', 480, 242, 46, WHITE) +
        [0, 1, 2, 3, 4, 5]
          .map((n) => shape(`M${150 + n * 110} 260h110l-10 46h-90z`, n % 2 ? WHITE : ORANGE))
          .join('') +
        box(410, 330, 140, 150, INK, 4) +
        box(190, 340, 180, 100, '#bfe6ee', 6) +
        box(590, 340, 180, 100, '#bfe6ee', 6) +
        pot(110, 420, 0.6) +
        leaf(110, 410, -30, 60, GREEN) +
        leaf(110, 410, 30, 60) +
        pot(850, 420, 0.6) +
        leaf(850, 410, -30, 60) +
        leaf(850, 410, 30, 60, GREEN),
    ),
  ),
  counter: sheet(
    scene(
      '#fdf3e7',
      '#e8d5bd',
      person(330, 350, BLUE, INK) +
        person(650, 350, ORANGE, EARTH) +
        box(120, 410, 720, 150, WOOD, 8) +
        box(120, 400, 720, 28, '#d9a877', 8) +
        box(440, 330, 90, 72, INK, 8) +
        box(452, 342, 66, 40, '#bfe6ee', 4),
      540,
    ),
  ),
  complaint: sheet(
    scene(
      '#ffe4d6',
      '#f3c9b2',
      person(650, 380, ORANGE, EARTH) +
        shape(
          'M180 130h300q26 0 26 26v110q0 26 -26 26h-210l-60 54v-54h-30q-26 0 -26 -26v-110q0 -26 26 -26',
          WHITE,
        ) +
        line('M230 190h200M230 232h130', ORANGE, 14) +
        person(250, 470, BLUE, INK),
      560,
    ),
  ),
  seedling: sheet(
    scene(
      '#e4f4e1',
      EARTH,
      [200, 480, 760]
        .map(
          (x, n) =>
            line(`M${x} 480v-${120 + n * 60}`, GREEN, 14) +
            [-55, 55]
              .map((turn) => leaf(x, 440 - n * 40, turn, 80) + leaf(x, 380 - n * 40, turn, 60, GREEN))
              .join(''),
        )
        .join(''),
    ),
  ),
  apron: sheet(
    scene(
      '#d9f1f5',
      '#b6dfe7',
      person(480, 330, WHITE, INK) +
        shape('M420 290h120l40 160v60h-200v-60z', BLUE) +
        box(440, 390, 80, 60, '#007f97', 8) +
        box(680, 150, 180, 130, WHITE, 8) +
        line('M710 190h120M710 220h80M710 250h100', STEEL, 10),
    ),
  ),
  drill: sheet(scene('#ffe9dd', '#f5c6ad', drill(240, 260, 1.25) + box(690, 120, 120, 380, WOOD, 6), 500)),
  'drill-masonry': sheet(
    scene(
      '#ffe9dd',
      '#f5c6ad',
      drill(180, 260, 1.2) +
        [0, 1, 2, 3, 4, 5]
          .map((row) =>
            [0, 1]
              .map((n) => box(620 + n * 130 - (row % 2) * 50, 90 + row * 66, 120, 56, '#c4573a', 4))
              .join(''),
          )
          .join(''),
      500,
    ),
  ),
  bits: sheet(
    scene(
      '#eef3f5',
      '#d5e0e4',
      [
        ['Wood', WOOD, 'l20 -50l20 50'],
        ['Metal', '#8aa0a8', 'l20 -24l20 24'],
        ['Masonry', '#c4573a', 'l-8 -20h56l-8 20'],
      ]
        .map(
          ([name = '', fill = '', tip = ''], n) =>
            box(180 + n * 260, 180, 40, 250, fill, 6) +
            shape(`M${180 + n * 260} 184${tip}z`, INK) +
            line(
              `M${184 + n * 260} 380l32 -30M${184 + n * 260} 320l32 -30M${184 + n * 260} 260l32 -30`,
              '#ffffffaa',
              8,
            ) +
            label(name, 200 + n * 260, 540, 40),
        )
        .join(''),
      470,
    ),
  ),
  helmet: sheet(scene('#fff3cf', '#f0dfa6', helmet(480, 330, 1.2))),
  lifting: sheet(
    scene(
      '#fff3cf',
      '#e5d6a5',
      disc(400, 170, 46, SKIN) +
        line('M404 220l-50 120l90 60l-40 90', INK, 46) +
        line('M396 240l110 110', BLUE, 36) +
        carton(490, 300, 180),
      490,
    ),
  ),
  'storage-room': {
    width: 900,
    height: 900,
    content:
      box(0, 0, 900, 900, '#f4efe6', 0) +
      box(0, 740, 900, 160, '#d6cbb8', 0) +
      box(60, 120, 420, 24, INK, 4) +
      box(60, 380, 420, 24, INK, 4) +
      box(70, 120, 20, 640, INK, 4) +
      box(450, 120, 20, 640, INK, 4) +
      carton(120, 30, 118) +
      carton(280, 12, 142) +
      bottle(130, 280, ORANGE) +
      bottle(220, 280, YELLOW) +
      bottle(310, 280, BLUE) +
      line('M120 800q110 -60 200 0t190 -10', ORANGE, 16) +
      box(620, 180, 190, 420, GREEN, 8) +
      label('EXIT', 715, 250, 56, WHITE) +
      carton(600, 610, 230) +
      disc(792, 410, 12, YELLOW),
  },
  compost: sheet(
    scene(
      '#e4f4e1',
      '#a9c9a4',
      [0, 1, 2, 3].map((n) => box(270, 220 + n * 72, 420, 56, n % 2 ? WOOD : '#a8723f', 6)).join('') +
        shape('M300 224q180 -120 360 0z', EARTH) +
        leaf(430, 190, -40, 60, GREEN) +
        leaf(520, 180, 30, 60) +
        disc(580, 196, 22, ORANGE),
    ),
  ),
  'compost-layers': {
    width: 900,
    height: 1300,
    content:
      box(0, 0, 900, 1300, '#f4faf2', 0) +
      label('A heap that stays warm', 450, 110, 58) +
      layers
        .map(
          ([name, fill], n) =>
            box(90, 180 + n * 200, 720, 180, fill, 18) +
            label(name, 450, 284 + n * 200, 31, n === 0 ? INK : WHITE),
        )
        .join('') +
      label('Turn it every four weeks.', 450, 1240, 38, GREEN),
  },
  rose: sheet(
    scene(
      '#fde8ec',
      '#cfe3c8',
      line('M480 520q-20 -120 0 -240M480 420q90 -40 150 -130M476 440q-90 -40 -150 -110', GREEN, 16) +
        leaf(500, 400, 60, 60) +
        leaf(450, 430, -70, 60, GREEN) +
        rose(480, 220, 90, '#d8405f') +
        rose(640, 260, 62, '#ea6f86') +
        rose(316, 290, 56, '#ea6f86'),
    ),
  ),
  'rose-cut-right': sheet(
    scene(
      '#e4f4e1',
      '#cfe3c8',
      line('M480 560v-280', GREEN, 44) +
        leaf(502, 350, 62, 90) +
        line('M430 300l110 -50', INK, 12) +
        disc(820, 110, 50, GREEN) +
        line('M796 110l18 20l34 -40', WHITE, 12),
      560,
    ),
  ),
  'rose-cut-high': sheet(
    scene(
      '#fde8ec',
      '#cfe3c8',
      line('M480 560v-440', GREEN, 44) +
        leaf(502, 400, 62, 90) +
        line('M430 130h110', INK, 12) +
        disc(820, 110, 50, '#d8405f') +
        line('M800 90l40 40M840 90l-40 40', WHITE, 12),
      560,
    ),
  ),
  secateurs: sheet(scene('#e4f4e1', '#cfe3c8', secateurs(480, 250, 24, 1.4), 600)),
  watering: sheet(
    scene(
      '#d9f1f5',
      '#a9c9a4',
      box(300, 250, 260, 230, BLUE, 26) +
        line('M560 400l150 -150', BLUE, 36) +
        line('M684 224l60 60', INK, 26) +
        line('M300 300q-110 20 -80 110q20 50 80 40', BLUE, 26) +
        line('M770 300l20 40M800 270l26 40M760 350l14 40', '#7ccfe0', 10),
    ),
  ),
  paint: sheet(
    scene(
      '#eaf7fa',
      '#cfe9ee',
      box(520, 0, 440, 600, '#bfe6ee', 0) +
        box(560, 120, 190, 70, INK, 16) +
        box(550, 110, 210, 90, ORANGE, 20) +
        line('M655 200v90h-80v90', INK, 16) +
        box(556, 380, 38, 120, WOOD, 12) +
        shape('M180 300h220l-16 210h-188z', STEEL) +
        box(170, 280, 240, 36, ORANGE, 10) +
        shape('M230 300h70v90q0 24 -24 24t-24 -24v-40q0 -12 -22 -12z', ORANGE),
      560,
    ),
  ),
  lamp: sheet(
    scene(
      '#2b5560',
      '#17434d',
      disc(480, 260, 210, '#f6c44533') +
        disc(480, 260, 120, YELLOW) +
        box(430, 370, 100, 80, STEEL, 10) +
        line('M436 396h88M436 424h88', INK, 8),
    ),
  ),
  keys: sheet(
    scene(
      '#fff3cf',
      '#f0dfa6',
      line('M360 300h330M600 300v70M660 300v50', YELLOW, 36) +
        disc(320, 300, 100, YELLOW) +
        disc(320, 300, 44, '#fff3cf'),
      600,
    ),
  ),
  delivery: sheet(
    scene(
      '#d9f1f5',
      '#b8c4c8',
      box(120, 200, 460, 250, BLUE, 12) +
        label('Orlanta', 350, 345, 72, WHITE) +
        shape('M590 270h120l90 100v80h-210z', ORANGE) +
        shape('M630 296h70l56 64h-126z', '#bfe6ee') +
        [230, 480, 710].map((x) => disc(x, 460, 52, INK) + disc(x, 460, 22, STEEL)).join(''),
    ),
  ),
  ladder: sheet(
    scene(
      '#dfe3f5',
      '#bcc4e6',
      line('M380 500l70 -390M580 500l-70 -390', INK, 20) +
        [190, 270, 350, 430].map((y) => line(`M${466 - y * 0.17} ${y}H${494 + y * 0.17}`, INK, 16)).join('') +
        box(420, 90, 120, 34, ORANGE, 10),
    ),
  ),
  extinguisher: sheet(
    scene(
      '#fdf3e7',
      '#e8d5bd',
      line('M470 170q-130 0 -130 150v60', INK, 18) +
        box(322, 370, 36, 70, INK, 8) +
        box(455, 140, 50, 70, STEEL, 6) +
        line('M470 140l110 -30M490 160h90', INK, 16) +
        box(400, 196, 160, 310, '#d9405c', 56) +
        box(400, 300, 160, 100, WHITE, 0) +
        leaf(480, 386, 0, 50, ORANGE),
    ),
  ),
  barrow: sheet(
    scene(
      '#fff3cf',
      '#a9c9a4',
      shape('M290 260q150 -150 330 0z', EARTH) +
        leaf(450, 196, -30, 56) +
        leaf(450, 196, 30, 56, GREEN) +
        line('M300 440l330 -60l170 -130M570 392l30 106', INK, 18) +
        shape('M230 250h450l-70 150h-260z', BLUE) +
        disc(300, 440, 62, INK) +
        disc(300, 440, 26, STEEL),
    ),
  ),
  tag: sheet(
    scene(
      '#d9f1f5',
      '#b6dfe7',
      line('M330 230q-150 -20 -110 -130', INK, 8) +
        turned(
          18,
          480,
          290,
          shape('M270 290l110 -120h320v240h-320z', ORANGE) +
            disc(340, 290, 18, '#d9f1f5') +
            label('9.90', 540, 330, 110, WHITE),
        ),
    ),
  ),
  /** The home cuts it to a wide strip, and on phones to the middle of its foot. */
  cover: {
    width: 1600,
    height: 480,
    content:
      box(0, 0, 1600, 480, '#d9f1f5', 0) +
      disc(1010, 96, 44, YELLOW) +
      cloud(560, 96, 1) +
      cloud(1090, 130, 0.7) +
      cloud(170, 150, 0.8) +
      cloud(1450, 90, 1) +
      // Low enough for a tablet held sideways, which shows the least of it.
      moved(
        0,
        40,
        1,
        shape('M0 330q260 -120 560 -30t560 -10t480 0v190h-1600z', '#c3e3c4') +
          [90, 290, 420, 1180, 1330, 1520]
            .map((x, n) => tree(x, 392, n % 3 ? 0.8 : 1.1, n % 2 ? LEAF : GREEN))
            .join('') +
          [740, 800, 864].map((x, n) => tree(x, 376, n === 1 ? 1.2 : 0.8, n === 1 ? GREEN : LEAF)).join('') +
          shape('M0 384q400 -26 800 -14t800 14v96h-1600z', '#a9d3a4') +
          moved(510, 270, 0.5, shopFront) +
          moved(950, 270, 0.5, greenhouse) +
          [200, 400, 500, 620, 720, 880, 980, 1100, 1210, 1400]
            .map((x, n) => flower(x, 420 + (n % 2) * 14, [ORANGE, WHITE, YELLOW][n % 3] ?? WHITE))
            .join(''),
      ),
  },
  chainsaw: sheet(
    scene(
      '#e4f4e1',
      EARTH,
      box(150, 240, 280, 160, ORANGE, 30) +
        line('M180 240q90 -130 220 0', INK, 30) +
        box(430, 300, 380, 60, STEEL, 30) +
        line('M440 296h350M440 364h350', INK, 10) +
        box(190, 290, 90, 60, INK, 12),
    ),
  ),
};

/**
 * Size and viewBox agree, so one unit of a drawing is one CSS pixel before any scaling, and the
 * width and height also give the image its own size, which record reads to fit it to the frame.
 * The markup is read in two ways. On the page of draw.ts it stands inside HTML, whose parser
 * forgives much; in a film it is an image of its own, which needs the xmlns and must be
 * well-formed XML. A bare ampersand in a label can thus still give a PNG and yet make the film
 * fail at image.decode. Nothing is escaped here.
 */
export const svgOf = ({ width, height, content }: Drawing): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`;
