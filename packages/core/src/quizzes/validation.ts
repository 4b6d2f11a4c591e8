import { type Answer, matches } from './answerRules';
import { anyChoiceHaveDiagnosticInfos, selectChoices } from './question';
import { rulesOf } from './questionTypes';
import type { ChoiceRecord, QuestionRecord } from './records';

/** Only an opinion is asked for: that of a survey, or a level where none is the right one. */
export const asksForOpinion = (question: QuestionRecord): boolean =>
  !!question.survey || rulesOf(question).asksForOpinion(question);

/** To an opinion and to a self-evaluation every answer is right, and gives no points. */
export const isQuestionNeutral = (question: QuestionRecord | null | undefined): boolean =>
  !!question && (asksForOpinion(question) || anyChoiceHaveDiagnosticInfos(question));

/** The points that a right answer gives. */
export function getPoints(question: QuestionRecord, isInEntryQuiz = false): number {
  if (isQuestionNeutral(question)) return 0;
  if (question.points && question.points > 1) return question.points;
  return isInEntryQuiz ? 5 : 10;
}

/** The choices that the learner took, in the question's order. */
export const getAnsweredChoices = (
  question: QuestionRecord,
  answer: Partial<Answer> | null | undefined,
): readonly ChoiceRecord[] =>
  selectChoices(question).filter((choice) => answer?.values?.some((value) => matches(value, choice)));

/** Whether an answer is right. Lessons, battles, live sessions and revision all judge by this. */
export function isAnswerValid(
  question: QuestionRecord | null | undefined,
  answer: Partial<Answer> | null | undefined,
): boolean {
  if (!question || !answer?.values) return false;
  if (isQuestionNeutral(question)) return true;
  return rulesOf(question).isRight(question, { values: answer.values });
}

export const getNbRevisionPoints = (
  question: QuestionRecord | null | undefined,
  answer: Partial<Answer> | null | undefined,
): number => (isAnswerValid(question, answer) ? 1 : 0);
