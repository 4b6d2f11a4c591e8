import { createSelector } from 'reselect';
import { now } from '../common/clock';
import { lookUp } from '../common/collection';
import { memo } from '../common/memo';
import { getMissingLessonsStatus, getMissingOwnLessonsStatus } from '../lessons/missing';
import { lessonsPrivateForGroup } from '../lessons/selectors';
import type { ActiveLesson } from '../progress/records';
import type { RootState } from '../state/rootState';
import type { LiveRoom } from '../state/slices/lessonSession';
import type { ById, LoadStatus } from '../state/status';
import { getUserId } from '../users/selectors';
import type { LessonSessionRecord } from './records';
import { filterProtectedLiveSessions, isCurrentUserPresenterOnSession, isRunning } from './sessions';

const getSessions = ({ lessonSession }: RootState): ById<LessonSessionRecord> => lessonSession.lessonSessions;

/** Those of lessons that the learner has, in the chosen group. */
export const currentLessonSessions = createSelector(
  [getSessions, lessonsPrivateForGroup],
  (sessions, lessons): readonly LessonSessionRecord[] =>
    Object.values(sessions).filter(({ _lessonId }) => lookUp(lessons, _lessonId)),
);

const openToAll = (sessions: readonly LessonSessionRecord[]): readonly LessonSessionRecord[] =>
  sessions.filter(({ visibilityModes }) => !visibilityModes?.length);

/** Those open to everybody. */
export const getAvailablesLiveSessions = createSelector([currentLessonSessions], openToAll);

/** What the list holds and the home counts: those that need no code. */
export const getListedLiveSessions = (state: RootState): readonly LessonSessionRecord[] =>
  filterProtectedLiveSessions(getAvailablesLiveSessions(state));

/**
 * How many the home counts, from its first lessons on. A session that showed only when its own lesson has come would push
 * down what somebody looks at.
 */
export const countListedLiveSessions = (state: RootState): number =>
  getMissingOwnLessonsStatus(state) && !getMissingLessonsStatus(state)
    ? filterProtectedLiveSessions(openToAll(Object.values(getSessions(state)))).length
    : getListedLiveSessions(state).length;

/** Where the request for the sessions stands while none is known, else that for the lessons, with which they show. */
export const getMissingSessionsStatus = (state: RootState): LoadStatus =>
  Object.keys(getSessions(state)).length > 0
    ? getMissingOwnLessonsStatus(state)
    : state.lessonSession.listStatus;

/** Restricted ones count too: the learner may have their code. */
export const hasAvailablesLiveSessions = (state: RootState): boolean =>
  currentLessonSessions(state).length > 0;

export const selectLiveSession = (
  state: RootState,
  sessionId: string | null | undefined,
): LessonSessionRecord | undefined => lookUp(getSessions(state), sessionId);

const ofLesson = memo((sessions: readonly LessonSessionRecord[], lessonId: string | null | undefined) =>
  sessions.filter(({ _lessonId }) => _lessonId === lessonId),
);

export const selectLiveSessionsForLesson = (
  state: RootState,
  lessonId: string | null | undefined,
): readonly LessonSessionRecord[] => ofLesson(currentLessonSessions(state), lessonId);

export const isPresenterOf = (state: RootState, sessionId: string): boolean =>
  !!isCurrentUserPresenterOnSession(selectLiveSession(state, sessionId), getUserId(state));

export const getRoom = ({ lessonSession }: RootState, sessionId: string): LiveRoom | undefined =>
  lookUp(lessonSession.rooms, sessionId);

export const isInRoom = ({ lessonSession }: RootState): boolean =>
  Object.values(lessonSession.rooms ?? {}).includes('open');

/**
 * The id of the live session to which a run belongs that the learner goes on with, as long as the session runs and they
 * have not left it for good.
 */
export function getSessionToContinue(state: RootState, run: ActiveLesson | undefined): string | undefined {
  const session = selectLiveSession(state, run?._lessonSessionId);
  if (!session || getRoom(state, session._id) === 'left') return undefined;
  return isRunning(session, now()) ? session._id : undefined;
}
