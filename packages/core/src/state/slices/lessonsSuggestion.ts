export type LessonsSuggestionState = Readonly<Record<string, unknown>>;

export const initialLessonsSuggestion: LessonsSuggestionState = {};
