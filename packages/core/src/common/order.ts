/** Orders texts character by character, as ISO dates and machine names want it; a missing one comes first. */
export function compareText(a: string | null | undefined, b: string | null | undefined): number {
  const [one, other] = [a ?? '', b ?? ''];
  return one === other ? 0 : one < other ? -1 : 1;
}

interface Ranked {
  readonly rank?: number;
  readonly creationDate?: string;
}

/** The smallest rank first, no rank counting as 0; of equal ranks the older first. */
export const compareRankAndAge = (a: Ranked, b: Ranked): number =>
  (a.rank ?? 0) - (b.rank ?? 0) || compareText(a.creationDate, b.creationDate);

/** Headers tell whole seconds, and the servers of one firm differ a little. */
const SECOND = 1000;
const MINUTE = 60 * SECOND;

/**
 * A date from which on nobody would hear of changes before it comes, or ever where it is none. Only a clock that was wrong
 * can have made it.
 */
export const isAhead = (since: string | null | undefined, asOf = Number.POSITIVE_INFINITY): boolean =>
  !!since && !(Date.parse(since) <= asOf + MINUTE);

/** The greatest date seen that is not in the future: ISO texts compare as texts. */
export function latest<K extends string>(
  since: string | null,
  records: readonly { readonly [key in K]?: string }[],
  field: K,
  asOf = Number.POSITIVE_INFINITY,
): string | null {
  let greatest = isAhead(since, asOf) ? null : since;
  for (const record of records) {
    const date = record?.[field];
    if (!date || (greatest !== null && date <= greatest)) continue;
    if (Date.parse(date) <= asOf + SECOND) greatest = date;
  }
  return greatest;
}
