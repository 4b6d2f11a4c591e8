/** Characters that even a slow phone parses within a frame. */
const PORTION = 64_000;
/** How long the parser works before others have their turn, in milliseconds. */
const TURN = 8;

const OPENING = new Set(['{', '[']);
const CLOSING = new Set(['}', ']']);

function malformed(at: number): never {
  throw new SyntaxError(`Unexpected end or sign at ${at}`);
}

/** Where the string that begins here has ended. */
function endOfString(text: string, start: number): number {
  for (let end = text.indexOf('"', start + 1); end >= 0; end = text.indexOf('"', end + 1)) {
    let before = end;
    while (text[before - 1] === '\\') before--;
    if ((end - before) % 2 === 0) return end + 1;
  }
  return malformed(start);
}

/** Where the value that begins here has ended; nothing for a list or an object that is longer than a portion. */
function endOfValue(text: string, start: number): number | undefined {
  const last = Math.min(text.length, start + PORTION);
  let depth = 0;
  let at = start;
  while (at < last) {
    const sign = text[at];
    if (sign === '"') {
      at = endOfString(text, at);
      if (depth === 0) return at;
      continue;
    }
    if (depth === 0 && (sign === ',' || CLOSING.has(sign))) return at;
    if (OPENING.has(sign)) depth++;
    at++;
    if (CLOSING.has(sign) && --depth === 0) return at;
  }
  return depth > 0 && last < text.length ? undefined : at;
}

/** Reads a text part by part. Each `yield` is a place to stop for a while. */
function* read(text: string): Generator<void, unknown> {
  let at = 0;
  const skipSpace = () => {
    while (text[at] <= ' ') at++;
  };
  /** Goes past a comma, or past the end: tells whether more follows. */
  const goesOn = (closing: string): boolean => {
    skipSpace();
    const sign = text[at++];
    return sign === ',' || (sign === closing ? false : malformed(at - 1));
  };
  const string = (): string => {
    skipSpace();
    if (text[at] !== '"') malformed(at);
    const start = at;
    at = endOfString(text, start);
    return JSON.parse(text.slice(start, at));
  };

  function* value(): Generator<void, unknown> {
    skipSpace();
    const start = at;
    const end = endOfValue(text, start);
    if (end !== undefined) {
      at = end;
      yield;
      return JSON.parse(text.slice(start, end));
    }
    at++;
    if (text[start] === '[') {
      const list: unknown[] = [];
      do list.push(yield* value());
      while (goesOn(']'));
      return list;
    }
    const record: Record<string, unknown> = {};
    do {
      const key = string();
      skipSpace();
      if (text[at++] !== ':') malformed(at - 1);
      const entry = yield* value();
      // Assigned, this one would change what the object is.
      if (key === '__proto__') Object.defineProperty(record, key, { value: entry, enumerable: true });
      else record[key] = entry;
    } while (goesOn('}'));
    return record;
  }

  const whole = yield* value();
  skipSpace();
  return at < text.length ? malformed(at) : whole;
}

/** Parses like `JSON.parse`. While a large text is parsed, touches are answered and frames drawn. */
export async function parseJson(text: string): Promise<unknown> {
  if (text.length <= PORTION) return JSON.parse(text);
  const reading = read(text);
  let turn = performance.now();
  for (;;) {
    const step = reading.next();
    if (step.done) return step.value;
    if (performance.now() - turn < TURN) continue;
    await new Promise((resolve) => setTimeout(resolve));
    turn = performance.now();
  }
}
