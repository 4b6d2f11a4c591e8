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

/** The greatest date seen: ISO texts compare as texts. */
export function latest<K extends string>(
  since: string | null,
  records: readonly { readonly [key in K]?: string }[],
  field: K,
): string | null {
  let greatest = since;
  for (const record of records) {
    const date = record?.[field];
    if (date && (greatest === null || date > greatest)) greatest = date;
  }
  return greatest;
}
