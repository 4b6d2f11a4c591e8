// For values whose shape nobody has promised: answers of servers, errors, stored texts

export const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

/** A text, or a number that stands where a text should; anything else has none. */
export const textOf = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : '';

/** A number, or one that came as a text; anything else counts as none. */
export const numberOf = (value: unknown): number => Number(value) || 0;

/** What the value holds under a name; nothing when it is no record. */
export const entryOf = (value: unknown, name: string): unknown =>
  isObject(value) ? Reflect.get(value, name) : undefined;
