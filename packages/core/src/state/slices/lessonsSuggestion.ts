import type { LessonSuggestionRecord } from '../../lessons/sharing';
import type { QuestionRecord } from '../../quizzes/records';
import type { ById } from '../status';

export interface LessonsSuggestionState {
  /** Waiting to be sent, by client id. */
  readonly lessonsSuggestionTemp: ById<LessonSuggestionRecord>;
  /** The question that is being written; empty when none is. */
  readonly begunQuestion: QuestionRecord;
}

export const initialLessonsSuggestion: LessonsSuggestionState = {
  lessonsSuggestionTemp: {},
  begunQuestion: {},
};
