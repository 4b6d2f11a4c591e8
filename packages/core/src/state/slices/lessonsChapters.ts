export type LessonsChaptersState = Readonly<Record<string, unknown>>;

export const initialLessonsChapters: LessonsChaptersState = {};
