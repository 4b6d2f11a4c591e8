import { newClientId } from '../common/clientId';
import { randomQuizzes } from '../lessons/content/lessonQuizzes';
import type { LessonRecord } from '../lessons/records';
import { getRandomQuestions } from '../quizzes/quiz';
import type { ActiveLesson, BadgeSnapshot } from './records';

type LessonToPlay = Pick<LessonRecord, '_id' | 'badge' | 'chapters'>;

/** What the lesson's badge is now; the badge may change while the learner is at it. */
export function createBadges(
  lesson: Pick<LessonRecord, 'badge'> | null | undefined,
): readonly BadgeSnapshot[] {
  if (!lesson?.badge) return [];
  const { svgIcon: _, ...badge } = lesson.badge;
  return [badge];
}

/** The questions that a run is asked in the quizzes that draw. */
export const draw = (lesson: Pick<LessonRecord, 'chapters'>): readonly string[] =>
  randomQuizzes(lesson)
    .flatMap((quiz) => getRandomQuestions(quiz, quiz.questionNumber))
    .flatMap(({ _id }) => _id ?? []);

function freshRun(lesson: LessonToPlay, lessonSessionId: string | null | undefined) {
  const clientId = newClientId();
  // A live session asks all that take part every question.
  const drawQuestions = lessonSessionId ? [] : draw(lesson);
  return {
    cid: clientId,
    clientId,
    entryQuizzAnswers: [],
    answers: [],
    ...(lessonSessionId && { _lessonSessionId: lessonSessionId }),
    ...(drawQuestions.length > 0 && { drawQuestions }),
  };
}

/** A learner's first run through a lesson; the category makes no difference. */
export const createActiveLesson = (
  user: { readonly _id?: string },
  lesson: LessonToPlay,
  _categoryId?: string | null,
  lessonSessionId?: string | null,
): ActiveLesson => ({
  _userId: user._id,
  _lessonId: lesson._id,
  badges: createBadges(lesson),
  ...freshRun(lesson, lessonSessionId),
});

/** The next run: without the server's id, so that the server keeps both. */
export const resetActiveLesson = (
  lesson: LessonToPlay,
  { _userId, _lessonId, badges }: ActiveLesson,
  lessonSessionId?: string | null,
): ActiveLesson => ({ _userId, _lessonId, badges, ...freshRun(lesson, lessonSessionId) });
