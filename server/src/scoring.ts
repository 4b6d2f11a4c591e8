import type { Answer, Play } from './content/runTypes';
import type { Chapter, Lesson, Question, Quiz } from './content/types';

const POINTS = { entryQuestion: 5, endQuestion: 10, lesson: 10 };
const USUAL_THRESHOLD = 0.5;

const GAP_MARKER = /\$\[gap-start\]\((\w*)\)\[gap-end\]/g;

const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0);

const isOpinion = ({ survey, choices }: Question) =>
  survey || choices.some(({ diagnosticInfos }) => diagnosticInfos);

/** The values of the right answer. */
export function solutionOf({ type, choices, swipeCards, gapFill }: Question): readonly unknown[] {
  switch (type) {
    case 'swipecards':
      return swipeCards?.cards.map(({ choice }) => choice) ?? [];
    case 'order':
      return choices.map(({ value }) => value);
    case 'gap-fill':
      // Words are given in the order of the text's markers, whatever the list of gaps has.
      return Array.from(gapFill?.text.matchAll(GAP_MARKER) ?? [], ([, tag]) => {
        const words = gapFill?.gaps.find((gap) => gap.tag === tag)?.choices;
        return words?.find(({ good }) => good)?.value ?? null;
      });
    default:
      return choices.filter(({ good }) => good).map(({ value }) => value);
  }
}

export function isRight(question: Question, values: readonly unknown[] = []): boolean {
  if (values.length === 0) return false;
  if (isOpinion(question)) return true;
  const wanted = solutionOf(question).map(String);
  const given = values.map(String);
  const inPlace = wanted.filter((value, index) => value === given[index]).length;
  switch (question.type) {
    case 'swipecards':
      return inPlace / wanted.length > 0.7;
    case 'order':
    case 'gap-fill':
      return inPlace === wanted.length;
    case 'simple':
      return given.some((value) => wanted.includes(value));
    case 'image-map':
      return wanted.every((value) => given.includes(value));
    default:
      return given.length === wanted.length && wanted.every((value) => given.includes(value));
  }
}

/** Speed counts where a question has a time limit, and in a live session. */
function speedBonus(question: Question, { startTimeStamp, endTimeStamp }: Answer, play: Play): number {
  if (!(question.maxDelay || play._lessonSessionId)) return 0;
  if (startTimeStamp === undefined || endTimeStamp === undefined) return 0;
  const time = endTimeStamp - startTimeStamp;
  if (time < 10_000) return 2;
  return time < 15_000 ? 1 : 0;
}

export function questionsAsked(quiz: Quiz | undefined, { drawQuestions }: Play): readonly Question[] {
  const questions = quiz?.questions ?? [];
  if (!(quiz?.random && quiz.questionNumber && drawQuestions?.length)) return questions;
  return questions.filter(({ _id }) => drawQuestions.includes(_id));
}

function quizResult(quiz: Quiz | undefined, answers: Play['answers'], usual: number, play: Play) {
  const asked = questionsAsked(quiz, play);
  const won = asked.flatMap((question) => {
    const answer = answers?.find(({ _questionId }) => _questionId === question._id);
    if (!answer || !isRight(question, answer.values)) return [];
    if (isOpinion(question)) return [0];
    const points = question.points && question.points > 1 ? question.points : usual;
    return [points + speedBonus(question, answer, play)];
  });
  const isFlawless = asked.length > 0 && won.length === asked.length;
  return { asked: asked.length, right: won.length, score: sum(won) + (isFlawless ? (quiz?.points ?? 0) : 0) };
}

/** Each package reports under the id of its own page. */
export const packagePagesOf = (chapter: Chapter) =>
  [chapter, ...(chapter.contentPages ?? [])].filter(({ type }) => type === 'scorm-offline');

/** A chapter without questions is passed by its packages, or else by reading it. */
function isContentPassed(chapter: Chapter, { scormTrackings, viewedContent = [] }: Play): boolean {
  const pages = packagePagesOf(chapter);
  if (pages.length === 0) return viewedContent.some(({ _chapterId }) => _chapterId === chapter._id);
  return pages.every(({ _id, scormContent }) => {
    const { success, score } = scormTrackings?.find(({ _chapterId }) => _chapterId === _id) ?? {};
    const [scaled, min, max] = [score?.scaled, score?.min, score?.max].map((value) => Number(value ?? 0));
    const share = max ? (scaled - min) / (max - min) : 0;
    return success === 'passed' || share >= (scormContent?.validationThreshold ?? 0);
  });
}

function chapterResult(chapter: Chapter, play: Play) {
  const entry = quizResult(chapter.entryQuizz, play.entryQuizzAnswers, POINTS.entryQuestion, play);
  const end = quizResult(chapter.quizz, play.answers, POINTS.endQuestion, play);
  const asked = entry.asked + end.asked;
  const isPassed =
    asked > 0
      ? (entry.right + end.right) / asked >= (chapter.validationThreshold || USUAL_THRESHOLD)
      : isContentPassed(chapter, play);
  const score = entry.score + end.score + (isPassed ? (chapter.points ?? 0) : 0);
  return { hasQuiz: asked > 0, isPassed, score };
}

export type Result = {
  readonly score: number;
  readonly stats: { readonly success: boolean };
};

/** What the finish screen will show: the points of answers, quizzes, chapters and the end, and whether it is a pass. */
export function resultOf(lesson: Lesson | undefined, play: Play): Result {
  const chapters = (lesson?.chapters ?? []).map((chapter) => chapterResult(chapter, play));
  const isFinished = play.achieved === 100;
  const passed = chapters.filter(({ isPassed }) => isPassed).length;
  const quizzed = chapters.filter(({ hasQuiz }) => hasQuiz).length;
  const isEnough = passed > 0 && passed >= quizzed * (lesson?.validationThreshold || USUAL_THRESHOLD);
  return {
    score: sum(chapters.map(({ score }) => score)) + (isFinished ? lesson?.points || POINTS.lesson : 0),
    stats: { success: isFinished && (isEnough || !!lesson?.useExternalResults) },
  };
}

/** The share of right answers in the quizzes that end the chapters; none where nothing was asked. */
export function rightShareOf(lesson: Lesson, play: Play): number | undefined {
  const asked = lesson.chapters.flatMap(({ quizz }) => questionsAsked(quizz, play));
  const right = asked.filter((question) =>
    play.answers?.some(
      ({ _questionId, values }) => _questionId === question._id && isRight(question, values),
    ),
  );
  return asked.length > 0 ? right.length / asked.length : undefined;
}
