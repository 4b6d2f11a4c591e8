export type LessonSessionState = Readonly<Record<string, unknown>>;

export const initialLessonSession: LessonSessionState = {};
