export type LessonRecommandationsState = Readonly<Record<string, unknown>>;

export const initialLessonRecommandations: LessonRecommandationsState = {};
