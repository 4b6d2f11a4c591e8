/** The sum of what each entry counts; 0 without entries. */
export const sumOf = <T>(entries: readonly T[] | null | undefined, count: (entry: T) => number): number =>
  entries?.reduce((sum, entry) => sum + count(entry), 0) ?? 0;
