import { getTranslate } from '@meridane/core/i18n/translate';
import type { ChapterRecord } from '@meridane/core/lessons/records';
import { nbLifeLeft } from '@meridane/core/progress/lives';
import type { ActiveLesson } from '@meridane/core/progress/records';
import type { QuizName } from '@meridane/core/quizzes/records';
import type { RootState } from '@meridane/core/state/rootState';
import type { Thunk } from '@meridane/core/state/store';
import { speak } from '@meridane/platform/speech';

interface AnsweredQuiz {
  readonly chapter: ChapterRecord | undefined;
  readonly quizzName: QuizName;
  /** The learner's record of the run. */
  readonly recordOf: (state: RootState) => ActiveLesson | null | undefined;
}

/**
 * Records an answer. One that costs a life brings the question back with no word about it on the screen, so a screen
 * reader says it. Lives that change by themselves, as on another device, are no news.
 */
export const tellingLostLife =
  (reply: Thunk<unknown>, { chapter, quizzName, recordOf }: AnsweredQuiz): Thunk =>
  (dispatch, getState) => {
    const countLives = () => nbLifeLeft(undefined, chapter, quizzName, recordOf(getState()));
    const before = countLives();
    dispatch(reply);
    const left = countLives();
    if (left >= before) return;
    const t = getTranslate();
    const verdict = t('global-user:lesson.chapter.quizz.badAnswerTitle');
    speak(`${verdict}. ${left} ${t('global-user:lesson.chapter.quizz.lifeLeft', { count: left })}`, true);
  };
