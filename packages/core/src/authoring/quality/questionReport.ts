/*
 * Gathers the findings on one question: the title check where the rules of its type ask for a
 * title, the explanation check, and then whatever those rules report themselves.
 */
import { rulesOf } from '../../quizzes/questionTypes';
import type { QuestionRecord, QuizRecord } from '../../quizzes/records';
import { buildQuestionExplanationCheck, buildQuestionTitleCheck } from './questionChecks';
import { at, type QualityPath, type QualityReport } from './report';

const checkTitle = buildQuestionTitleCheck({ maxLength: 60 });
const checkExplanation = buildQuestionExplanationCheck({ maxLength: 300, minLength: 50 });

/** What a question needs; one looked at by itself has no index, path or quiz. */
export function getQuestionQualityReport(
  question: QuestionRecord,
  index?: number | null,
  parentPath: QualityPath = [],
  quiz?: QuizRecord | null,
): QualityReport {
  // Index 2 under ['questions'] gives ['questions', 2]; index 0 counts as a position too.
  const path = at(parentPath, index);
  const { needsTitle, report } = rulesOf(question);
  return [
    ...(needsTitle ? [checkTitle(question, path)] : []),
    checkExplanation(question, path),
    ...report(question, path, quiz),
  ];
}
