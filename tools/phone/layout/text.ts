/** How much room texts take on a played phone. */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import opentype, { type Font } from 'opentype.js';
import { ROOT } from '../../programs';
import { isIos } from '../arguments';
import { type Props, propsOf, type View } from '../view';

export interface Size {
  readonly width: number;
  readonly height: number;
}

export interface Run {
  readonly text: string;
  readonly style: Props;
  /** A view within the text has a size in place of letters. */
  readonly box?: Size;
}

/** As wide as an iPhone's Helvetica, and a little wider than Android's own. */
const [REGULAR, BOLD] = ['400Regular', '700Bold'].map((weight): Font => {
  const path = join(ROOT, `node_modules/@expo-google-fonts/arimo/${weight}/Arimo_${weight}.ttf`);
  const { buffer, byteOffset, byteLength } = readFileSync(path);
  return opentype.parse(buffer.slice(byteOffset, byteOffset + byteLength));
});

/** Of the size of its letters. Android leaves more above the first line and below the last. */
const LINE = isIos ? { height: 1.15, above: 0, below: 0 } : { height: 1.172, above: 0.128, below: 0.027 };
const SIZE = 14;

const numberOr = (fallback: number, value: unknown) => (typeof value === 'number' ? value : fallback);
const sizeOf = ({ fontSize }: Props) => numberOr(SIZE, fontSize);
const lineHeightOf = (style: Props) => numberOr(0, style.lineHeight) || sizeOf(style) * LINE.height;
const endsOf = (style: Props) => (style.lineHeight ? 0 : sizeOf(style) * (LINE.above + LINE.below));
/** How far below its top a text begins. */
export const startOf = (style: Props): number => (style.lineHeight ? 0 : sizeOf(style) * LINE.above);
const isBold = ({ fontWeight }: Props) => fontWeight === 'bold' || Number(fontWeight) >= 600;

const widths = new Map<string, number>();

/** Of a letter, in sizes. What the font lacks, such as an emoji, is about as wide as it is high. */
function shareOf(letter: string, bold: boolean): number {
  const key = `${letter}${bold}`;
  const known = widths.get(key);
  if (known !== undefined) return known;
  const font = bold ? BOLD : REGULAR;
  const { index, advanceWidth = 0 } = font.charToGlyph(letter);
  const width = index ? advanceWidth / font.unitsPerEm : 0.9;
  widths.set(key, width);
  return width;
}

interface Line extends Size {
  /** What the first and the last line take more. */
  readonly ends: number;
}
type Word = Line & { readonly kind: 'letters' | 'space' | 'end' };

function wordOf(text: string, style: Props): Word {
  const bold = isBold(style);
  const letters = [...text];
  const share = letters.reduce((sum, letter) => sum + shareOf(letter, bold), 0);
  return {
    kind: text === '\n' ? 'end' : text.startsWith(' ') ? 'space' : 'letters',
    width: text === '\n' ? 0 : share * sizeOf(style) + letters.length * numberOr(0, style.letterSpacing),
    height: lineHeightOf(style),
    ends: endsOf(style),
  };
}

/** The parts between which a line may end. */
const wordsOf = ({ text, style, box }: Run): readonly Word[] =>
  box
    ? [{ kind: 'letters', ends: 0, ...box }]
    : [...text.matchAll(/\n| +|[^ \n-]*-|[^ \n-]+/g)].map(([word]) => wordOf(word, style));

export interface Lines extends Size {
  readonly count: number;
  /** A single word was wider than the room. */
  readonly isWordBroken: boolean;
}

const highest = (lines: readonly Line[], what: 'width' | 'ends') =>
  lines.reduce((most, line) => Math.max(most, line[what]), 0);

/** Breaks a text into lines. Of more than `maxLines` only the first are shown. */
export function linesOf(runs: readonly Run[], room: number, maxLines = 0): Lines {
  const [first = { text: '', style: {} }] = runs;
  const empty = { ...wordOf('', first.style), width: 0 };
  const lines: Line[] = [];
  let line: Line = empty;
  let gap = 0;
  let isWordBroken = false;
  const endLine = () => {
    lines.push(line);
    [line, gap] = [empty, 0];
  };
  for (const word of runs.flatMap(wordsOf)) {
    if (word.kind === 'end') endLine();
    else if (word.kind === 'space') gap += word.width;
    else {
      if (line.width > 0 && line.width + gap + word.width > room + TOLERANCE) endLine();
      let { width } = word;
      for (; width > room + TOLERANCE && room > 0; width -= room) {
        isWordBroken = true;
        line = { ...word, width: room };
        endLine();
      }
      line = {
        width: line.width + gap + width,
        height: Math.max(line.height, word.height),
        ends: Math.max(line.ends, word.ends),
      };
      gap = 0;
    }
  }
  endLine();
  const shown = maxLines > 0 ? lines.slice(0, maxLines) : lines;
  return {
    count: lines.length,
    // The ellipsis stands at the end of a full line.
    width: shown.length < lines.length && room < Infinity ? room : highest(shown, 'width'),
    height: shown.reduce((sum, { height }) => sum + height, highest(shown, 'ends')),
    isWordBroken,
  };
}
/** Places end at whole pixels. */
const TOLERANCE = 0.5;

const INHERITED = [
  'color',
  'fontSize',
  'fontStyle',
  'fontWeight',
  'letterSpacing',
  'lineHeight',
  'textDecorationLine',
  'textTransform',
];

/** What a text consists of, with the texts within it. */
export function runsOf(view: View, inherited: Props = {}): readonly Run[] {
  const own = Object.entries(propsOf(view)).filter(
    ([name, value]) => INHERITED.includes(name) && value != null,
  );
  const style = { ...inherited, ...Object.fromEntries(own) };
  const runs = view.children.flatMap((child): readonly Run[] => {
    const { text, width, height } = propsOf(child);
    if (child.kind === 'RCTRawText') {
      const drawn = String(text ?? '');
      return [{ text: style.textTransform === 'uppercase' ? drawn.toUpperCase() : drawn, style }];
    }
    if (/Text/.test(child.kind)) return runsOf(child, style);
    return [{ text: '', style, box: { width: numberOr(0, width), height: numberOr(0, height) } }];
  });
  return runs.length > 0 ? runs : [{ text: '', style }];
}
