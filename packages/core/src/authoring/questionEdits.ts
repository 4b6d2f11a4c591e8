import { selectChoices, validChoices } from '../quizzes/question';
import { rulesOf } from '../quizzes/questionTypes';
import type { ChoiceRecord, QuestionRecord, QuestionType } from '../quizzes/records';
import { createDefaultQuestion } from './factories';

// A question with choices, as its author changes it on the phone

/** Title and choices stay; where there are no choices yet, a new question begins. */
export const withQuestionType = (question: QuestionRecord, type: QuestionType): QuestionRecord =>
  selectChoices(question).length === 0 ? { ...createDefaultQuestion(), type } : { ...question, type };

/** The number of right answers decides between a single and a multiple choice. */
export function withQuestionChoices(
  question: QuestionRecord,
  choices: readonly ChoiceRecord[],
): QuestionRecord {
  const changed = { ...question, choices };
  const right = validChoices(changed).length;
  if (right === 0 || rulesOf(question).writtenAs !== 'simple') return changed;
  return { ...changed, type: right > 1 ? 'multiple' : 'simple' };
}
