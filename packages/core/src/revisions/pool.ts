import { createSelector } from 'reselect';
import { lookUp } from '../common/collection';
import { memo } from '../common/memo';
import { orderChapters } from '../lessons/content/storedForm';
import type { LessonWithCategory } from '../lessons/joinedLesson';
import type { ChapterRecord, StoredChapters } from '../lessons/records';
import { lessonDataSelector } from '../lessons/selectors';
import { askableQuestions } from '../quizzes/quiz';
import type { QuestionRecord } from '../quizzes/records';
import { isAnswerValid, isQuestionNeutral } from '../quizzes/validation';
import type { RootState } from '../state/rootState';
import type { ById } from '../state/status';
import type { RevisionSessionAnswer } from './records';

/** A question that a memorize session may ask, with the place that it comes from. */
export interface PoolQuestion extends QuestionRecord {
  readonly lesson: LessonWithCategory;
  readonly chapter: ChapterRecord;
}

interface SessionScore {
  /** One for each right answer. */
  readonly pointsWon: number;
  /** Right answers in percent of those given. */
  readonly successRatio: number;
  readonly answers: ById<RevisionSessionAnswer>;
}

export interface RevisionPool extends SessionScore {
  readonly questions: ById<PoolQuestion>;
}

export interface RevisionSession extends SessionScore {
  /** In the order in which they are asked. */
  readonly questions: readonly PoolQuestion[];
}

interface Learnt {
  readonly lessonsAchieved: ById<LessonWithCategory>;
  readonly lessonsChapters: ById<StoredChapters>;
}

type Questions = readonly (readonly [id: string, question: PoolQuestion])[];

/** Remembered for each lesson: chapters come back from the device a few lessons at a time. */
const questionsOf = memo(
  (lesson: LessonWithCategory, stored: StoredChapters | undefined): Questions =>
    orderChapters(stored).flatMap((chapter) =>
      [chapter.entryQuizz, chapter.quizz].flatMap((quiz) =>
        askableQuestions(quiz).flatMap((question) =>
          question._id && !isQuestionNeutral(question)
            ? [[question._id, { ...question, lesson, chapter }] as const]
            : [],
        ),
      ),
    ),
);

const collect = memo(
  (lessonsAchieved: Learnt['lessonsAchieved'], lessonsChapters: Learnt['lessonsChapters']) => {
    const pool: Record<string, PoolQuestion> = {};
    for (const lesson of Object.values(lessonsAchieved))
      for (const [id, question] of questionsOf(lesson, lessonsChapters[lesson._id])) pool[id] = question;
    return pool;
  },
);

/** All questions of finished lessons, also those that a random quiz did not draw; opinions are not asked again. */
export const getQuizzes = ({ lessonsAchieved, lessonsChapters }: Learnt): ById<PoolQuestion> =>
  collect(lessonsAchieved, lessonsChapters);

/** Ends at the first one: a press waits for the answer, and all questions take a while to collect. */
export function hasQuizzes(state: RootState): boolean {
  const { chapters } = state.lessonsChapters;
  return Object.values(lessonDataSelector(state).lessonsAchieved).some(
    (lesson) => questionsOf(lesson, chapters[lesson._id]).length > 0,
  );
}

export const availableQuizzes = createSelector(
  [
    (state: RootState) => lessonDataSelector(state).lessonsAchieved,
    ({ lessonsChapters }: RootState) => lessonsChapters.chapters,
    ({ revision }: RootState) => revision.answers,
  ],
  (lessonsAchieved, lessonsChapters, answers): RevisionPool => {
    const questions = getQuizzes({ lessonsAchieved, lessonsChapters });
    const given = Object.values(answers).filter(({ validated }) => validated);
    const pointsWon = given.filter((answer) =>
      isAnswerValid(lookUp(questions, answer._questionId), answer),
    ).length;
    return {
      questions,
      pointsWon,
      successRatio: given.length > 0 ? (pointsWon / given.length) * 100 : 0,
      answers,
    };
  },
);

/** Apart from the score: an answer must not cost a walk through all questions. */
const inOrder = memo((ids: readonly string[], pool: ById<PoolQuestion>): readonly PoolQuestion[] =>
  ids.flatMap((id) => lookUp(pool, id) ?? []),
);

export const currentRevisionQuizzes = createSelector(
  [({ revision }: RootState) => revision.questionIds, availableQuizzes],
  (questionIds, pool): RevisionSession => ({
    ...pool,
    questions: inOrder(questionIds, pool.questions),
  }),
);
