import type { Lesson } from '@meridane/server/content/types';
import type { Page } from 'playwright-core';

export const questionsOf = (lessons: readonly Lesson[]) =>
  lessons
    .flatMap(({ chapters }) => chapters)
    .flatMap(({ entryQuizz, quizz }) => [...(entryQuizz?.questions ?? []), ...(quizz?.questions ?? [])]);

/** Cuts the running session down to these questions, in this order. */
export const keepQuestions = (page: Page, ids: readonly string[]) =>
  page.evaluate(
    (questionIds) =>
      meridane.getDispatch()((dispatch, getState) => {
        const startTime = getState().revision.startTime ?? 0;
        dispatch({ type: 'START_CONSOLIDATION_SESSION', startTime, questionIds });
      }),
    ids,
  );

/** The database answers in turn: once it has answered this, the chapters that came before are written. */
export const chaptersStored = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<void>((onRead) =>
        meridane.getDispatch()({ type: 'PULL_LESSON_LIST_FROM_DB', lessonIds: ['none'], onRead }),
      ),
  );
