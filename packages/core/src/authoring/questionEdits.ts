import { selectChoices, validChoices } from '../quizzes/question';
import { QUESTION_RULES, rulesOf } from '../quizzes/questionTypes';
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
  const isTruth = QUESTION_RULES[type].writtenAs === 'truefalse';
  return { ...question, type, ...(isTruth && { choices: asTrueOrFalse(question) }) };
}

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
