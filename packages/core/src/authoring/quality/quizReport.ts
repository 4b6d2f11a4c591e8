import type { ChapterRecord } from '../../lessons/records';
import { quizQuestions } from '../../quizzes/quiz';
import type { QuizName } from '../../quizzes/records';
import { getQuestionQualityReport } from './questionReport';
import { type Check, error, type QualityItem, type QualityPath, type QualityReport, VALID } from './report';

/** A self-evaluation compares at least this many themes. */
const MIN_THEMES = 3;

/** The quiz as such is always found valid: what its themes lack comes as an item of its own before that. */
export const buildChapterQuizzCheck =
  ({ key }: { readonly key: QuizName }): Check<ChapterRecord, QualityReport> =>
  (chapter, parentPath) => {
    const path = [...parentPath, key];
    const quiz = chapter[key];
    const lacksThemes = quiz?.type === 'diagnostic' && (quiz.diagnostic?.themes?.length ?? 0) < MIN_THEMES;
    const found: QualityItem = { path, editType: 'CHAPTER', ...VALID };
    if (!lacksThemes) return [found];
    return [{ path, editType: 'DIAGNOSTIC', ...error(`error.notEnoughThemesForDiagnostic${key}`) }, found];
  };

/** One of a chapter's two quizzes with its questions. */
export function getQuizzQualityReport(
  chapter: ChapterRecord,
  quizName: QuizName,
  chapterPath: QualityPath = [],
): QualityReport {
  const quiz = chapter[quizName];
  const path = [...chapterPath, quizName, 'questions'];
  return [
    ...buildChapterQuizzCheck({ key: quizName })(chapter, chapterPath),
    ...quizQuestions(quiz).flatMap((question, i) => getQuestionQualityReport(question, i, path, quiz)),
  ];
}
