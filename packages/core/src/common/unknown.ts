// For values whose shape nobody has promised: answers of servers, errors, stored texts

export const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

/** What the value holds under a name; nothing when it is no record. */
export const entryOf = (value: unknown, name: string): unknown =>
  isObject(value) ? Reflect.get(value, name) : undefined;
