/** Orders texts character by character, as ISO dates and machine names want it. */
export const compareText = (a = '', b = ''): number => (a === b ? 0 : a < b ? -1 : 1);

interface Ranked {
  readonly rank?: number;
  readonly creationDate?: string;
}

/** The smallest rank first, no rank counting as 0; of equal ranks the older first. */
export const compareRankAndAge = (a: Ranked, b: Ranked): number =>
  (a.rank ?? 0) - (b.rank ?? 0) || compareText(a.creationDate, b.creationDate);
