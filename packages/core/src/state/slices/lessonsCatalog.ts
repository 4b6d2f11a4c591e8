export type LessonsCatalogState = Readonly<Record<string, unknown>>;

export const initialLessonsCatalog: LessonsCatalogState = {};
