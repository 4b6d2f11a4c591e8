/**
 * Numbers objects in the order in which they are first drawn. With its number as key, each starts afresh, also in place
 * of one that looks the same.
 */
export function drawingKeys<T extends object>(): (drawn: T) => number {
  const keys = new WeakMap<T, number>();
  let last = 0;
  return (drawn) => {
    const key = keys.get(drawn) ?? ++last;
    keys.set(drawn, key);
    return key;
  };
}
