export type LessonsPrivateState = Readonly<Record<string, unknown>>;

export const initialLessonsPrivate: LessonsPrivateState = {};
