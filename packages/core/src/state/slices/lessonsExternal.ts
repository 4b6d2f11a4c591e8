export type LessonsExternalState = Readonly<Record<string, unknown>>;

export const initialLessonsExternal: LessonsExternalState = {};
