import { selectChoices, validChoices } from '../quizzes/question';
import type { ChoiceRecord, QuestionRecord, QuestionType } from '../quizzes/records';
import { createDefaultQuestion } from './factories';

// A question with choices, as its author changes it on the phone

/** Only the first two choices count for true or false, and only one of them can be right. */
function asTrueOrFalse(question: QuestionRecord): readonly ChoiceRecord[] {
  const choices = selectChoices(question);
  const [right, ...others] = validChoices(question);
  if (others.length === 0 && choices.indexOf(right) < 2) return choices;
  return choices.map((choice) => (choice.good ? { ...choice, good: false } : choice));
}

/** Title and choices stay; where there are no choices yet, a new question begins. */
export function withQuestionType(question: QuestionRecord, type: QuestionType): QuestionRecord {
  if (selectChoices(question).length === 0) return { ...createDefaultQuestion(), type };
  return { ...question, type, ...(type === 'truefalse' && { choices: asTrueOrFalse(question) }) };
}

/** The number of right answers decides between a single and a multiple choice. */
export function withQuestionChoices(
  question: QuestionRecord,
  choices: readonly ChoiceRecord[],
): QuestionRecord {
  const changed = { ...question, choices };
  const right = validChoices(changed).length;
  if (question.type === 'simple' && right > 1) return { ...changed, type: 'multiple' };
  return question.type === 'multiple' && right === 1 ? { ...changed, type: 'simple' } : changed;
}
