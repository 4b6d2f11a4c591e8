/*
 * Scores a play of a lesson without changing either. resultOf goes through the chapters,
 * chapterResult joins each one's entry and end quiz, and quizResult judges the asked questions by
 * the table of question types. Questions that cannot be answered are left out first, so they count
 * neither for nor against the learner. A chapter in which nothing is asked is judged by its
 * packages or by having been viewed.
 */
import type { Answer, Play } from './content/runTypes';
import type { Chapter, Lesson, Question, Quiz } from './content/types';

/**
 * Used where the content gives no points of its own.
 */
const POINTS = { entryQuestion: 5, endQuestion: 10, lesson: 10 };
const USUAL_THRESHOLD = 0.5;

/**
 * matchAll throws without the g flag; the captured group is the tag that links a marker to its
 * gap.
 */
const GAP_MARKER = /\$\[gap-start\]\((\w*)\)\[gap-end\]/g;

const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0);

const SCALES: readonly string[] = ['satisfaction', 'evaluation'];

/** A scale without a right level asks for an opinion too, and so does a self-evaluation by themes. */
const isOpinion = ({ type, survey, choices }: Question) =>
  !!survey ||
  choices.some(({ diagnosticInfos: infos }) => infos?.length && infos.every(({ _themeId }) => _themeId)) ||
  (SCALES.includes(type) && !choices.some(({ good }) => good));

type Judging = {
  /** The values of the right answer. */
  readonly solution: (question: Question) => readonly unknown[];
  /**
   * Both lists arrive as text, converted by the exported isRight.
   */
  readonly isRight: (given: readonly string[], wanted: readonly string[]) => boolean;
  /** Whether there is something to answer with. */
  readonly canBeAsked: (question: Question) => boolean;
};

const hasChoices = ({ choices }: Question) => choices.length > 0;

const goodChoices = ({ choices }: Question) => choices.filter(({ good }) => good).map(({ value }) => value);

/**
 * Compares place by place: a, c, b against a, b, c counts 1.
 */
const countInPlace = (given: readonly string[], wanted: readonly string[]) =>
  wanted.filter((value, index) => value === given[index]).length;

/**
 * Extra values do no harm here, which is why exactly also compares the lengths.
 */
const allFound: Judging['isRight'] = (given, wanted) => wanted.every((value) => given.includes(value));

const exactly: Judging = {
  solution: goodChoices,
  isRight: (given, wanted) => given.length === wanted.length && allFound(given, wanted),
  canBeAsked: hasChoices,
};

/**
 * A single choice makes no scale, so at least two are needed.
 */
const scale: Judging = { ...exactly, canBeAsked: ({ choices }) => choices.length > 1 };

/**
 * Gives one entry for each marker in the text, undefined where no gap has its tag.
 */
const wordsByMarker = ({ gapFill }: Question) =>
  Array.from(
    gapFill?.text.matchAll(GAP_MARKER) ?? [],
    ([, tag]) => gapFill?.gaps.find((gap) => gap.tag === tag)?.choices,
  );

const JUDGING: Readonly<Record<Question['type'], Judging>> = {
  simple: {
    solution: goodChoices,
    // One right value among those given is enough.
    isRight: (given, wanted) => given.some((value) => wanted.includes(value)),
    canBeAsked: hasChoices,
  },
  multiple: exactly,
  truefalse: exactly,
  swipecards: {
    solution: ({ swipeCards }) => swipeCards?.cards.map(({ choice }) => choice) ?? [],
    // Must be above 0.7: 3 of 4 cards pass with 0.75, while 7 of 10 do not.
    isRight: (given, wanted) => countInPlace(given, wanted) / wanted.length > 0.7,
    canBeAsked: ({ swipeCards }) => !!swipeCards?.cards.length,
  },
  order: {
    solution: ({ choices }) => choices.map(({ value }) => value),
    isRight: (given, wanted) => countInPlace(given, wanted) === given.length,
    canBeAsked: hasChoices,
  },
  'image-map': {
    solution: goodChoices,
    isRight: allFound,
    canBeAsked: ({ icons, choices }) => !!icons?.length && choices.length > 0,
  },
  'gap-fill': {
    // Words are given in the order of the text's markers, whatever the list of gaps has.
    solution: (question) =>
      wordsByMarker(question).map((words) => words?.find(({ good }) => good)?.value ?? null),
    // Every marker has to match. One without a right word has null as its solution, compared as
    // the text "null", so the place still counts and later words keep their positions.
    isRight: (given, wanted) => countInPlace(given, wanted) === wanted.length,
    canBeAsked: (question) => {
      // Markers without a gap are ignored here, but a gap with no words to choose from rules the
      // whole question out.
      const gaps = wordsByMarker(question).filter((words) => words !== undefined);
      return gaps.length > 0 && gaps.every((words) => words.length > 0);
    },
  },
  satisfaction: scale,
  evaluation: scale,
};

/** Content also comes from tests and from the console, so that a type may be any text. */
function judgingOf({ type }: Question): Judging {
  // An own-property check keeps a type such as "constructor" from finding something inherited.
  if (!Object.hasOwn(JUDGING, type)) throw new Error(`The scoring does not know the question type "${type}"`);
  return JUDGING[type];
}

export const solutionOf = (question: Question): readonly unknown[] => judgingOf(question).solution(question);

export function isRight(question: Question, values: readonly unknown[] = []): boolean {
  // Giving no values is wrong even for an opinion, which otherwise accepts whatever was given.
  if (values.length === 0) return false;
  const judging = judgingOf(question);
  // Both sides are compared as text, so the number 3 matches the choice "3".
  return isOpinion(question) || judging.isRight(values.map(String), judging.solution(question).map(String));
}

/** Speed counts where a question has a time limit, and in a live session. */
function speedBonus(question: Question, { startTimeStamp, endTimeStamp }: Answer, play: Play): number {
  if (!(question.maxDelay || play._lessonSessionId)) return 0;
  if (startTimeStamp === undefined || endTimeStamp === undefined) return 0;
  const time = endTimeStamp - startTimeStamp;
  // A difference of 9,999 earns 2 points, 10,000 earns 1 and 15,000 none.
  if (time < 10_000) return 2;
  return time < 15_000 ? 1 : 0;
}

/** Nobody gets a question that cannot be answered. */
const isAsked = (question: Question): boolean =>
  !!question._id && Object.hasOwn(JUDGING, question.type) && JUDGING[question.type].canBeAsked(question);

export function questionsAsked(quiz: Quiz | undefined, { drawQuestions }: Play): readonly Question[] {
  const questions = quiz?.questions.filter(isAsked) ?? [];
  // The draw counts only for a random quiz with a question number; otherwise all answerable
  // questions are asked. Drawn questions keep the order of the quiz, not that of the draw.
  if (!(quiz?.random && quiz.questionNumber && drawQuestions?.length)) return questions;
  return questions.filter(({ _id }) => drawQuestions.includes(_id));
}

function quizResult(quiz: Quiz | undefined, answers: Play['answers'], usual: number, play: Play) {
  const asked = questionsAsked(quiz, play);
  // Holds one entry for each right answer, so its length counts them and its sum gives the points.
  // An opinion adds 0 to keep its place in the count. With 10, 0 and 12 for three asked questions,
  // 3 are right and the score is 22, plus the quiz's own points for being flawless.
  const won = asked.flatMap((question) => {
    const answer = answers?.find(({ _questionId }) => _questionId === question._id);
    if (!answer || !isRight(question, answer.values)) return [];
    if (isOpinion(question)) return [0];
    // Points of 1 or less give way to the usual ones.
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
  // Every package has to pass; one failure fails the chapter.
  return pages.every(({ _id, scormContent }) => {
    const { success, completion, score } = scormTrackings?.find(({ _chapterId }) => _chapterId === _id) ?? {};
    const [scaled, min, max] = [score?.scaled, score?.min, score?.max].map((value) => Number(value ?? 0));
    // A scaled score of 80 between 0 and 100 gives 0.8; without a maximum the share is 0.
    const share = max ? (scaled - min) / (max - min) : 0;
    const threshold = scormContent?.validationThreshold ?? 0;
    // SCORM 1.2 has one status for both.
    if (success === 'passed' || (completion === 'passed' && !max)) return true;
    // With a threshold of 0 the comparison below would let a share of 0 pass, so a reported
    // failure has to be caught first.
    if (threshold === 0 && [success, completion].includes('failed')) return false;
    return share >= threshold;
  });
}

function chapterResult(chapter: Chapter, play: Play) {
  const entry = quizResult(chapter.entryQuizz, play.entryQuizzAnswers, POINTS.entryQuestion, play);
  const end = quizResult(chapter.quizz, play.answers, POINTS.endQuestion, play);
  const asked = entry.asked + end.asked;
  // Entry and end questions are weighed together: 1 right of 2 and 2 right of 4 make 3 of 6, which
  // just meets the usual 0.5. A threshold of 0 also falls back to 0.5.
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
  // Three chapters with a quiz at 0.5 need 1.5, hence two passes, and a passed chapter without a
  // quiz counts towards them. Without the first check, a lesson with neither quizzes nor passes
  // would succeed, as 0 >= 0.
  const isEnough = passed > 0 && passed >= quizzed * (lesson?.validationThreshold || USUAL_THRESHOLD);
  // An unfinished play keeps the points won so far but is never a success.
  return {
    score: sum(chapters.map(({ score }) => score)) + (isFinished ? lesson?.points || POINTS.lesson : 0),
    stats: { success: isFinished && (isEnough || !!lesson?.useExternalResults) },
  };
}

/** The share of right answers in the quizzes that end the chapters; none where nothing was asked. */
export function rightShareOf(lesson: Lesson, play: Play): number | undefined {
  // Entry quizzes are left out, and opinions with an answer count as right.
  const asked = lesson.chapters.flatMap(({ quizz }) => questionsAsked(quizz, play));
  const right = asked.filter((question) =>
    play.answers?.some(
      ({ _questionId, values }) => _questionId === question._id && isRight(question, values),
    ),
  );
  return asked.length > 0 ? right.length / asked.length : undefined;
}
