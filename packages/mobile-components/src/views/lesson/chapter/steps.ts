/*
 * Turns a decision about where the learner goes next into a navigation action or a modal. A page
 * calls the function from useMoveOn with a rule; moveOn gives that rule the lesson and record from
 * the store, and the kind of its answer picks the action. openChapter is the shorter way, for a
 * chapter that is already chosen. Both look up the played lesson when they are dispatched, not
 * when they are created, and do nothing if it is not in view.
 */
import { largeScreen } from '@meridane/core/context/layout';
import { getDesign } from '@meridane/core/design/design';
import { PORTALS, showPortal } from '@meridane/core/portals/portals';
import { orResult, type Rule } from '@meridane/core/progress/nextStep';
import type { RootState } from '@meridane/core/state/rootState';
import type { Thunk } from '@meridane/core/state/store';
import { useAppDispatch } from '../../../components/state/hooks';
import {
  backToLessonSummary,
  closeLesson,
  goToChapter,
  goToEndQuizz,
  goToLessonContent,
  goToLessonFinishSimple,
} from '../../../navigation/lessonActions';
import { isLessonInView } from '../../../navigation/navigationService';
import { getPlayedLesson, type LessonPlay, useLessonPlay } from '../playedLesson';

/** Nothing once the lesson is left: its screens can be pressed while they slide away. */
const getLessonInView = (state: RootState, play: LessonPlay) =>
  isLessonInView(play.lessonId) ? getPlayedLesson(state, play) : undefined;

/** Opens a chapter at its first unfinished step. */
export const openChapter =
  (play: LessonPlay, index: number): Thunk =>
  (dispatch, getState) => {
    const played = getLessonInView(getState(), play);
    if (!played) return;
    const { lesson, lessonActive, challenge } = played;
    // An index past the end, or a lesson without chapters, gives undefined for the chapter here;
    // the index itself is passed on unchanged.
    dispatch(goToChapter(lesson, lessonActive, lesson.chapters?.[index], index, undefined, challenge));
  };

/** Goes where a rule leads from a chapter, with the learner's record as it is now in the store. */
export const moveOn =
  (play: LessonPlay, chapterIdx: number, rule: Rule): Thunk =>
  (dispatch, getState) => {
    const played = getLessonInView(getState(), play);
    if (!played) return;
    const { lesson, lessonActive, challenge } = played;
    // The screen size is asked for at each move, so a rule follows a window that was resized since
    // the page was drawn.
    const next = rule({ lesson, lessonActive, chapterIdx, isLargeScreen: largeScreen() });
    // There is no default: a new kind of step needs a case here, or the press does nothing.
    switch (next.kind) {
      case 'intermediary': {
        const chapter = lesson.chapters?.[chapterIdx];
        // A thunk cannot call useDesign, so the modal gets its design from the store, along with
        // the lesson and record that the rule has just seen.
        const design = getDesign(getState());
        const offer = { challenge, chapter, lesson, lessonActive, idx: chapterIdx, design };
        return dispatch(showPortal(PORTALS.LESSON_INTERMEDIARY_MODAL, offer));
      }
      case 'content':
        return dispatch(goToLessonContent(lesson, chapterIdx, challenge, lessonActive));
      case 'endQuizz':
        return dispatch(goToEndQuizz(lesson, chapterIdx, challenge, lessonActive));
      case 'chapter':
        // Goes through openChapter, which reads the store and checks the view again.
        return dispatch(openChapter(play, next.index));
      case 'summary':
        return dispatch(backToLessonSummary(lesson, lessonActive, challenge));
      case 'finish':
        return dispatch(goToLessonFinishSimple(lesson, challenge));
      case 'close':
        return dispatch(closeLesson());
    }
  };

/** The same for a page of the chapter. */
export function useMoveOn(chapterIdx: number): (rule: Rule) => void {
  const dispatch = useAppDispatch();
  const play = useLessonPlay();
  // In a review the rule applies as it is; otherwise orResult wraps it first. isReview is settled
  // when the lesson's pages mount, so it stays the same for the whole visit.
  return (rule) => dispatch(moveOn(play, chapterIdx, play.isReview ? rule : orResult(rule)));
}
