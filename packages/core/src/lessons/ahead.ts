import { concatMap, defer, EMPTY, filter, from, mergeMap, type Observable } from 'rxjs';
import { compareText } from '../common/order';
import { LESSON_CAROUSEL_BLOCLIST } from '../design/records';
import { getWidgetCarouselBlocList } from '../design/switches';
import { selectUserGroups } from '../groups/selectors';
import { unlessFailed } from '../progress/thunks';
import { isFinished } from '../progress/traits';
import { fsaRequest, type RequestFactory } from '../requests/request';
import { FETCH_LESSON, PERSIST_CHAPTERS, SAVE_LESSON_SHELL } from '../state/actionTypes';
import type { RootState } from '../state/rootState';
import type { Thunk } from '../state/store';
import { getLessonsActivities } from './activity';
import { splitLesson } from './content/storedForm';
import { getLessonUrl } from './endpoints';
import { getMostViewedLessons, getTopRatedLessons } from './lists/ratings';
import type { LessonRecord } from './records';
import { isLessonKnown } from './selectors';

/** More than the home shows, and few enough not to hold up the list of all lessons. */
const MOST_IN_PROGRESS = 10;
/** As many as a block of the home shows. */
const MOST_IN_BLOCK = 3;

const lessonsInProgress = ({ lessonsActive }: RootState): readonly string[] =>
  Object.values(lessonsActive.lessonsActive)
    .filter((run) => !isFinished(run))
    .sort((a, b) => compareText(b.lastDate, a.lastDate))
    .slice(0, MOST_IN_PROGRESS)
    .map(({ _lessonId }) => _lessonId);

/** Of those that the home features, the best and the most viewed ones can be told without their records. */
function featuredLessons(state: RootState): readonly string[] {
  const activities = getLessonsActivities(state);
  const blocs = getWidgetCarouselBlocList(state) ?? [];
  const { BEST_RATINGS, MOST_VIEWED } = LESSON_CAROUSEL_BLOCLIST;
  const featured = [
    ...(blocs.includes(BEST_RATINGS) ? getTopRatedLessons(activities, activities, MOST_IN_BLOCK) : []),
    ...(blocs.includes(MOST_VIEWED) ? getMostViewedLessons(activities, activities, MOST_IN_BLOCK) : []),
  ];
  return featured.map(({ _id }) => _id);
}

/** What comes alone may be withdrawn or meant for others: the list has only what one of the learner's groups receives. */
const isOwn = (state: RootState, { status, _accessingUserGroupIds: ids }: LessonRecord): boolean =>
  status === 'online' && !!ids?.some((id) => Object.hasOwn(selectUserGroups(state), id));

const fetchAhead =
  (lessonId: string): Thunk<Observable<never>> =>
  (dispatch, getState) => {
    const factory: RequestFactory<LessonRecord> = (apiUrl, context) => ({
      ...getLessonUrl(lessonId)(apiUrl, context),
      takenBy(_tell, lesson) {
        // What the list has brought meanwhile is not overtaken by this answer.
        if (isLessonKnown(getState(), lessonId) || !isOwn(getState(), lesson)) return;
        const { shell, chapters } = splitLesson(lesson);
        dispatch({ type: SAVE_LESSON_SHELL, lessons: { [lessonId]: { ...shell, fetchedAlone: false } } });
        dispatch({ type: PERSIST_CHAPTERS, chapters: { [lessonId]: chapters } });
      },
    });
    return unlessFailed(fsaRequest(dispatch, getState, factory, FETCH_LESSON));
  };

/**
 * Asks one by one for the lessons with which the home begins. Before the list of all lessons has been read to its end once,
 * it may bring them with its last page.
 */
export const fetchLessonsAhead = (): Thunk<Observable<never>> => (dispatch, getState) =>
  defer(() => {
    if (getState().lessonsPrivate.since) return EMPTY;
    // The first ones are drawn before the others come.
    return from([lessonsInProgress, featuredLessons]).pipe(
      concatMap((wanted) =>
        from(new Set(wanted(getState()))).pipe(
          filter((id) => !isLessonKnown(getState(), id)),
          mergeMap((id) => dispatch(fetchAhead(id))),
        ),
      ),
    );
  });
