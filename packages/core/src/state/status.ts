/** Where a request stands: not asked yet, under way, answered, failed. */
export type LoadStatus = null | 'loading' | 'loading-success' | 'loading-error';

/** A collection: records by their identifier, in insertion order. */
export type ById<T> = Readonly<Record<string, T>>;

/** The answer of a list request. */
export interface ListAnswer<T, D = string> {
  readonly results: readonly T[];
  readonly deleted?: readonly D[] | null;
  readonly next?: number | null;
}

/** Which records the server has confirmed while lists may have been on their way. Lists are known by their `opId`. */
export interface ConfirmedMeanwhile {
  readonly lastList: number;
  /** By record, the last list that was asked for before its confirmation. */
  readonly after: ById<number>;
}
