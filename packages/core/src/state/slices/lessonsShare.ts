export type LessonsShareState = Readonly<Record<string, unknown>>;

export const initialLessonsShare: LessonsShareState = {};
