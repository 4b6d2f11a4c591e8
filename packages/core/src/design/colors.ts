import { memo } from '../common/memo';
import { read } from './mixing';

/** Nearly every colour is written so: a start does without the library that reads the others, which is large. */
const PLAIN = /^#([0-9a-f]{2})([0-9a-f]{2})([0-9a-f]{2})$/i;

const rgbOf = (color: string): readonly number[] =>
  PLAIN.exec(color)
    ?.slice(1)
    .map((part) => Number.parseInt(part, 16)) ?? read(color).rgb();

/** As a share of what white gives. */
function luminance(color: string): number {
  const [red = 0, green = 0, blue = 0] = rgbOf(color).map((part) => {
    const share = part / 255;
    return share <= 0.03928 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** Small white signs can be seen on it: at a contrast of 3. */
export const takesWhite = memo((ground: string): boolean => 1.05 / (luminance(ground) + 0.05) >= 3);

const fade = memo((color: string, opacity: number): string => {
  const [red, green, blue] = rgbOf(color);
  return `rgba(${red}, ${green}, ${blue}, ${opacity})`;
});

/** The colour at that opacity, a tenth unless given. */
export const alpha = (color: string, opacity?: number): string => fade(color, opacity || 0.1);
