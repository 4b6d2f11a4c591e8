import type { JoinedLesson } from '../lessons/joinedLesson';
import { getLessonFromId } from '../lessons/selectors';
import type { Thunk } from '../state/store';
import { updateActiveLesson } from './actions';
import { draw } from './factories';
import { hasReplies, isFinished } from './traits';

/**
 * A code that is scanned, or a quick press, starts a lesson before its chapters have been read. Such a run would be
 * asked every question of the quizzes that draw.
 */
export const lacksDraw = (lesson: JoinedLesson | null | undefined): boolean => {
  const run = lesson?.lessonActive;
  if (!run || run._lessonSessionId || run.drawQuestions?.length) return false;
  if (isFinished(run) || hasReplies(run)) return false;
  return draw(lesson).length > 0;
};

/** Draws for the learner's run what could not be drawn when it began. */
export const drawLate =
  (lessonId: string): Thunk =>
  (dispatch, getState) => {
    const lesson = getLessonFromId(getState(), lessonId);
    if (!lesson?.lessonActive || !lacksDraw(lesson)) return;
    dispatch(updateActiveLesson({ ...lesson.lessonActive, drawQuestions: draw(lesson) }));
  };
