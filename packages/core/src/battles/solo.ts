import { randomQuizzes } from '../lessons/content/lessonQuizzes';
import { getLessonFromId } from '../lessons/selectors';
import { retryLesson, startLesson } from '../progress/run';
import { isAchieved } from '../progress/score';
import type { Thunk } from '../state/store';

/** Readies the learner's own record of a lesson that asks for battles. One that can be played on stays as it is. */
export const selectSoloMode =
  (lessonId: string): Thunk =>
  (dispatch, getState) => {
    const lesson = getLessonFromId(getState(), lessonId);
    if (!lesson) return;
    const record = lesson.lessonActive;
    if (!record) return void dispatch(startLesson(getState().userProfile, lesson));
    const mustDraw = !record._lessonSessionId && randomQuizzes(lesson).length > 0;
    const lacksDraw = mustDraw && !record.drawQuestions?.length;
    if (isAchieved(lesson, record) || lacksDraw) dispatch(retryLesson(lesson, record));
  };
