/** Records as a list, or by id as slices keep them. */
export type Collection<T> = readonly T[] | Readonly<Record<string, T>>;

export const valuesOf = <T>(collection: Collection<T> | null | undefined): readonly T[] =>
  collection ? Object.values<T>(collection) : [];
