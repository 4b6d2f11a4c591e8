import { reportException } from '@meridane/platform/crashReporting';
import { type AnyShape, type ShapeOf, shaped } from './shape';

const reported = new Set<string>();

/**
 * What is usable of a value that should be of this shape. What was left out of it is reported once: a list may be full
 * of it. `source` says in the report where it came from.
 */
export function usableOf<T>(source: string, shape: ShapeOf<T> | AnyShape, value: unknown): T | undefined {
  const missing = new Set<string>();
  const usable = shaped<T>(shape, value, (field) => missing.add(field));
  // A value of another kind is the caller's to tell of.
  if (usable === undefined) return undefined;
  for (const field of missing) {
    const message = `${source}: a record without its ${field} is left out`;
    if (!reported.has(message)) reportException(new Error(message));
    reported.add(message);
  }
  return usable;
}
