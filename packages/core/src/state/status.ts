/** Where a request stands: not asked yet, under way, answered, failed. */
export type LoadStatus = null | 'loading' | 'loading-success' | 'loading-error';

/** A collection: records by their identifier, in insertion order. */
export type ById<T> = Readonly<Record<string, T>>;

/** What is remembered of a record that an earlier page of its list has brought. */
export interface Listed {
  readonly _id: string;
  readonly lastUpdate?: string;
  readonly lastDate?: string;
  readonly creationDate?: string;
}

/** The answer of a list request. */
export interface ListAnswer<T, D = string> {
  readonly results: readonly T[];
  readonly deleted?: readonly D[] | null;
  /** The page that follows. Slices see it only while the list is being read on. */
  readonly next?: number | null;
  /** With the last page of several: what the pages before it have brought, which is stored by then. */
  readonly earlier?: readonly Listed[];
  /** The server's time of the answer: a record with a later date says nothing about what is known. */
  readonly asOf?: number;
}

/** Which records the server has confirmed while lists may have been on their way. Lists are known by their `opId`. */
export interface ConfirmedMeanwhile {
  readonly lastList: number;
  /** The latest list that has arrived. */
  readonly lastArrived?: number;
  /** By record, the last list that was asked for before its confirmation. */
  readonly after: ById<number>;
}
