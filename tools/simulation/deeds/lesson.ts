import type { LessonWithCategory } from '@meridane/core/lessons/joinedLesson';
import type { ChapterRecord } from '@meridane/core/lessons/records';
import { getLessonFromId } from '@meridane/core/lessons/selectors';
import { lacksContent } from '@meridane/core/progress/keptApart';
import { fetchLostContent } from '@meridane/core/progress/thunks';
import {
  FETCH_LESSON,
  FETCH_LESSON_CHAPTERS,
  PULL_LESSON_LIST_FROM_DB,
} from '@meridane/core/state/actionTypes';
import { resolvedAction } from '@meridane/core/state/lifecycle';
import type { Learner } from '../learner';

export const RIGHT = 1;

const CHOICES = [{ value: RIGHT, good: true }, { value: 2 }, { value: 3 }];

/** A lesson's only chapter: so small that learners come to its end, and begin again. */
export function chapterOf(lessonId: string) {
  const ask = (title: string) => ({
    _id: `${lessonId}-${title}`,
    type: 'simple' as const,
    title,
    choices: CHOICES,
  });
  return {
    _id: 'c',
    type: 'standard',
    name: 'All of it',
    entryQuizz: { type: 'question-list', questions: [ask('p')] },
    quizz: { type: 'life', lifeNumber: 2, questions: [ask('q'), ask('r')] },
  } satisfies ChapterRecord;
}

/** Waits, as screens do, for what only the device's database has of these lessons. The server is asked for what it lacks. */
export async function readLessons({ store }: Learner, lessonIds: readonly string[]): Promise<void> {
  await new Promise<void>((onRead) => {
    store.dispatch({ type: PULL_LESSON_LIST_FROM_DB, lessonIds, onRead });
  });
  const lacking = lessonIds.filter((lessonId) => lacksContent(store.getState(), lessonId));
  for (const lessonId of lacking)
    store.dispatch(fetchLostContent(lessonId)).subscribe({ error: () => undefined });
}

/** The lesson as screens get it, with the learner's run. */
export async function openLesson(learner: Learner, _id: string): Promise<LessonWithCategory> {
  const { store } = learner;
  await readLessons(learner, [_id]);
  const { lessonsPrivate, lessonsChapters } = store.getState();
  // The list of lessons may still be on its way.
  if (!lessonsPrivate.lessonsPrivate[_id]) store.dispatch(resolvedAction(FETCH_LESSON, { _id }, undefined));
  if (!lessonsChapters.chapters[_id])
    store.dispatch(resolvedAction(FETCH_LESSON_CHAPTERS, { _id, chapters: [chapterOf(_id)] }, undefined));
  const lesson = getLessonFromId(store.getState(), _id);
  if (!lesson) throw new Error(`The lesson ${_id} does not open`);
  return lesson;
}
