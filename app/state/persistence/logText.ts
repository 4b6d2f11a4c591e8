import type { Plain } from '@meridane/core/common/merge';
import type { StateTransform } from '@meridane/core/config/records';
import { applyChange, type Change } from './changes';

/**
 * The stored state is a log of changes, one line after the other, each with its number. Lines form groups that count
 * only as a whole; the first group holds a full state. A line that was cut off is followed by its repetition, which
 * carries the same number.
 */
interface Line {
  readonly number: number;
  readonly endsGroup: boolean;
  readonly changes: readonly Change[];
}

function valueText(value: unknown): string | undefined {
  try {
    return JSON.stringify(value);
  } catch {
    // A live object that got into the state must not keep all the rest from being stored.
    return undefined;
  }
}

/**
 * Escaped as JSON allows. One character beyond plain ones makes the whole text of the log take twice the memory, and more
 * than twice the time to read at the next start.
 */
const plainText = (text: string): string =>
  text.replace(/[^\0-\x7f]/g, (character) => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`);

/** A change as text; what no text can hold counts as absent. */
export function changeText([path, value]: Change): string {
  const text = valueText(value);
  return plainText(text === undefined ? `[${JSON.stringify(path)}]` : `[${JSON.stringify(path)},${text}]`);
}

/** Each line brings its own start, so that it stands apart from one that was cut off before it. */
export function lineText(
  number: number,
  endsGroup: boolean,
  changes: readonly string[],
  transform: StateTransform | null,
): string {
  const text = `[${[number, endsGroup ? 1 : 0, ...changes].join(',')}]`;
  return `\n${transform ? JSON.stringify(transform.in(text)) : text}`;
}

/** Stands behind a group, and tells about how much of the log is useless by now. To earlier versions it is no line. */
export const uselessText = (length: number): string => `\n{"useless":${length}}`;
const USELESS = /^{"useless":(\d+)}$/;

const isChange = (entry: unknown): entry is Change => Array.isArray(entry) && Array.isArray(entry[0]);

function parseLine(text: string, transform: StateTransform | null): Line | undefined {
  try {
    const content: unknown = JSON.parse(text);
    const entry: unknown =
      transform && typeof content === 'string' ? JSON.parse(transform.out(content)) : content;
    if (!Array.isArray(entry)) return undefined;
    const [number, last, ...changes]: unknown[] = entry;
    return typeof number === 'number' && changes.every(isChange)
      ? { number, endsGroup: last === 1, changes }
      : undefined;
  } catch {
    return undefined;
  }
}

export interface StoredLog {
  readonly state: Plain;
  /** How many lines count. */
  readonly lines: number;
  /** About how many characters of the text later ones have made useless. */
  readonly useless: number;
}

/** The last complete state of a log; nothing when there is none. */
export function readLog(text: string, transform: StateTransform | null): StoredLog | undefined {
  const lines: Line[] = [];
  let start = 0;
  let useless = 0;
  while (start < text.length) {
    const next = text.indexOf('\n', start);
    const end = next < 0 ? text.length : next;
    const content = text.slice(start, end);
    const line = parseLine(content, transform);
    // What doesn't follow on is damaged, or was written after something that is.
    if (line && line.number >= 1 && line.number <= lines.length + 1) {
      lines.length = line.number - 1;
      lines.push(line);
    }
    if (!line) useless = Number(USELESS.exec(content)?.[1] ?? useless);
    start = end + 1;
  }
  while (lines.length > 0 && !lines[lines.length - 1].endsGroup) lines.pop();
  if (lines.length === 0) return undefined;
  const state: Record<string, unknown> = {};
  for (const { changes } of lines) {
    for (const change of changes) applyChange(state, change);
  }
  return { state, lines: lines.length, useless };
}
