import { nextTurn } from '../interactions/nextTurn';
import type { Content } from './contentOf';

/** Characters that even a slow phone parses within a frame. */
const PORTION = 32_000;
/** How long the parser works before others have their turn, in milliseconds: with the portion that it then has begun, half a frame. */
const TURN = 4;

const OPENING = new Set(['{', '[']);
const CLOSING = new Set(['}', ']']);

/**
 * All up to the next bracket, with strings and lists of numbers as a whole. Letter by letter, this would take longer than the
 * parsing itself.
 */
const UP_TO_BRACKET = /[^"[\]{}]*(?:(?:"[^"\\]*(?:\\.[^"\\]*)*"|\[[^"[\]{}]*\])[^"[\]{}]*)*/y;
const UP_TO_NEXT = /[^,\]}]*/y;

function endOf(pattern: RegExp, text: string, start: number): number {
  pattern.lastIndex = start;
  pattern.test(text);
  return pattern.lastIndex;
}

function malformed(at: number): never {
  throw new SyntaxError(`Unexpected end or sign at ${at}`);
}

/** Where the string that begins here has ended; -1 when its end is not there. */
function endOfString(text: string, start: number): number {
  for (let end = text.indexOf('"', start + 1); end >= 0; end = text.indexOf('"', end + 1)) {
    let before = end;
    while (text[before - 1] === '\\') before--;
    if ((end - before) % 2 === 0) return end + 1;
  }
  return -1;
}

/** Where the value that begins here has ended; -1 when its end is not there, nothing when it is to be read in parts. */
function endOfValue(text: string, start: number): number | undefined {
  if (text[start] === '"') return endOfString(text, start);
  if (!OPENING.has(text[start])) {
    const end = endOf(UP_TO_NEXT, text, start);
    return end < text.length ? end : -1;
  }
  let depth = 0;
  for (let at = start; at - start <= PORTION; at = endOf(UP_TO_BRACKET, text, at + 1)) {
    if (OPENING.has(text[at])) depth++;
    else if (!CLOSING.has(text[at])) return undefined;
    else if (--depth === 0) return at + 1;
  }
  return undefined;
}

const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null;

/** A list of records without the nulls that a server leaves where a record is gone. Other lists may mean theirs. */
const withoutGaps = (list: readonly unknown[]): readonly unknown[] =>
  list.includes(null) && list.some(isRecord) ? list.filter((entry) => entry !== null) : list;

function closeGaps(value: unknown): unknown {
  if (!isRecord(value)) return value;
  if (Array.isArray(value)) return withoutGaps(value.map(closeGaps));
  return Object.fromEntries(Object.entries(value).map(([name, entry]) => [name, closeGaps(entry)]));
}

/** As servers write a null in a list. Few texts hold one, and only those are gone through. */
const GAPS = ['[null', ',null', ', null'];

function parsePart(text: string, keepsNulls: boolean): unknown {
  const value: unknown = JSON.parse(text);
  return !keepsNulls && GAPS.some((gap) => text.includes(gap)) ? closeGaps(value) : value;
}

/** What is there of a text, from the place that has been reached. */
interface Source {
  text: string;
  at: number;
  isWhole: boolean;
}

/** Reads a text part by part. Each `yield` is a place to stop for a while, and tells whether more text is needed. */
function* read(source: Source, keepsNulls: boolean): Generator<boolean, unknown> {
  const skipSpace = () => {
    while (source.text[source.at] <= ' ') source.at++;
  };
  const nextSign = (): string => {
    skipSpace();
    return source.text[source.at++] ?? malformed(source.at);
  };
  /** Goes past a comma, or past the end: tells whether more follows. */
  const goesOn = (closing: string): boolean => {
    const sign = nextSign();
    return sign === ',' || (sign === closing ? false : malformed(source.at));
  };

  function* value(): Generator<boolean, unknown> {
    skipSpace();
    let end = endOfValue(source.text, source.at);
    while (end === -1 && !source.isWhole) {
      yield true;
      end = endOfValue(source.text, source.at);
    }
    if (end !== undefined) {
      const text = source.text.slice(source.at, end < 0 ? undefined : end);
      source.at += text.length;
      yield false;
      return parsePart(text, keepsNulls);
    }
    // Finding that it is too long has cost as much as a portion.
    yield false;
    if (nextSign() === '[') {
      const list: unknown[] = [];
      do list.push(yield* value());
      while (goesOn(']'));
      return keepsNulls ? list : withoutGaps(list);
    }
    const record: Record<string, unknown> = {};
    do {
      const name = yield* value();
      if (typeof name !== 'string' || nextSign() !== ':') malformed(source.at);
      const entry = yield* value();
      // Assigned, this one would change what the object is.
      if (name === '__proto__') Object.defineProperty(record, name, { value: entry, enumerable: true });
      else record[name] = entry;
    } while (goesOn('}'));
    return record;
  }

  const whole = yield* value();
  skipSpace();
  return source.at < source.text.length ? malformed(source.at) : whole;
}

/**
 * An incremental parser: like `JSON.parse`, but closes the gaps in lists of records unless it `keepsNulls`. While a
 * large text is parsed, touches are answered and frames drawn.
 */
export async function parseJson({ text, more }: Content, keepsNulls = false): Promise<unknown> {
  if (!more && text.length <= PORTION) return parsePart(text, keepsNulls);
  const source: Source = { text, at: 0, isWhole: !more };
  const reading = read(source, keepsNulls);
  const add = async () => {
    const next = await more?.();
    source.isWhole = next === undefined;
    source.text = source.text.slice(source.at) + (next ?? '');
    source.at = 0;
  };
  let turn = performance.now();
  for (;;) {
    const step = reading.next();
    if (step.done) return step.value;
    if (step.value) await add();
    while (!source.isWhole && source.text.length - source.at < PORTION) await add();
    if (performance.now() - turn < TURN) continue;
    await nextTurn();
    turn = performance.now();
  }
}
