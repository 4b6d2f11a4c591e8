import type { LessonSuggestionRecord } from '../../lessons/sharing';
import type { ById } from '../status';

export interface LessonsSuggestionState {
  /** Waiting to be sent, by client id. */
  readonly lessonsSuggestionTemp: ById<LessonSuggestionRecord>;
}

export const initialLessonsSuggestion: LessonsSuggestionState = { lessonsSuggestionTemp: {} };
