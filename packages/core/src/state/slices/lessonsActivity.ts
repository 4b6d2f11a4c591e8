export type LessonsActivityState = Readonly<Record<string, unknown>>;

export const initialLessonsActivity: LessonsActivityState = {};
