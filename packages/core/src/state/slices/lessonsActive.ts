export type LessonsActiveState = Readonly<Record<string, unknown>>;

export const initialLessonsActive: LessonsActiveState = {};
