// What is missing is always the same object, so that selectors built on it remember their results.

export const EMPTY_LIST: readonly never[] = [];
export const EMPTY_MAP: Readonly<Record<string, never>> = {};
