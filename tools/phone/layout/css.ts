import type { Props } from '../view';

/** Native views take an opaque black as 0xff000000. */
export function colourOf(value: unknown): unknown {
  if (typeof value !== 'number') return value;
  const digits = (value >>> 0).toString(16).padStart(8, '0');
  return `#${digits.slice(2)}${digits.slice(0, 2)}`;
}

const PLAIN = ['opacity', 'z-index', 'font-weight', 'line-height', '-webkit-line-clamp'];

/** For the `style` of an element. Numbers are points. */
export function css(style: Props): string {
  const rules = Object.entries(style).flatMap(([name, value]) => {
    if (value == null || value === '') return [];
    const rule = name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`);
    return `${rule}:${value}${typeof value === 'number' && !PLAIN.includes(rule) ? 'px' : ''}`;
  });
  return rules.join(';').replaceAll('"', "'");
}

export const escaped = (text: unknown): string =>
  String(text).replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('"', '&quot;');
