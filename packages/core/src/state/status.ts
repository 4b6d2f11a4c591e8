/** Where a request stands: not asked yet, under way, answered, failed. */
export type LoadStatus = null | 'loading' | 'loading-success' | 'loading-error';

/** A collection: records by their identifier, in insertion order. */
export type ById<T> = Readonly<Record<string, T>>;

/** The answer of a list request. */
export interface ListAnswer<T, D = string> {
  readonly results: readonly T[];
  readonly deleted?: readonly D[];
  readonly next?: number | null;
}
