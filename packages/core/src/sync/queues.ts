import { createSelector } from 'reselect';
import { defer, EMPTY, iif, type Observable, tap } from 'rxjs';
import { userActivitiesToCreate } from '../activity/selectors';
import { createUserActivity } from '../activity/thunks';
import { sendCreateBattle, sendUpdateBattle } from '../battles/thunks';
import { commentsToCreate, discussionsToCreate } from '../discussions/selectors';
import { sendCreateDiscussion, sendPostComment } from '../discussions/thunks';
import type { LessonShareRecord, LessonSuggestionRecord } from '../lessons/sharing';
import { rateLesson, sendLessonShared, sendLessonSuggestion } from '../lessons/thunks';
import { archiveActiveLesson, sendQueuedActiveLesson } from '../progress/thunks';
import { revisionToSynchronisze } from '../revisions/selectors';
import { sendRevisionSession } from '../revisions/thunks';
import { countFailedWrites } from '../state/persistence';
import type { RootState } from '../state/rootState';
import type { Thunk } from '../state/store';
import { getTipsActiveToUpdate } from '../tips/activeTips';
import { createorUpdateTip } from '../tips/memberThunks';
import { getTipsThatNeedToBeUpdated } from '../tips/publication';
import type { TipsMetricAction } from '../tips/records';
import { getTipsMetricsActionsList } from '../tips/selectors';
import { handleTipsMetricsAction, sendCreateOrUpdateActiveTips } from '../tips/thunks';
import { badgesToMarkAsRead } from '../users/badges';
import { sendMarkBadgeAsRead } from '../users/badgeThunks';
import { updateUserProfile } from '../users/thunks';

export const selectLessonsSharedTemp = createSelector(
  [({ lessonsShare }: RootState) => lessonsShare?.lessonsSharedTemp],
  (queued): readonly LessonShareRecord[] => Object.values(queued ?? {}),
);

export const selectLessonSuggestionsTemp = createSelector(
  [({ lessonsSuggestion }: RootState) => lessonsSuggestion?.lessonsSuggestionTemp],
  (queued): readonly LessonSuggestionRecord[] => Object.values(queued ?? {}),
);

type Send = Thunk<Observable<unknown>>;

/** What sends each record that waits in a queue, in the queue's order. */
type Queue = (state: RootState) => readonly Send[];

/** Changes of one mood only make sense in their order: those after one that failed wait with it. */
function moodSends(actions: readonly TipsMetricAction[]): readonly Send[] {
  const failed = new Set<string>();
  return actions.map((action) => (dispatch) => {
    const sent = dispatch(handleTipsMetricsAction(action));
    const { tipsId } = action;
    return defer(() => (failed.has(tipsId) ? EMPTY : sent.pipe(tap({ error: () => failed.add(tipsId) }))));
  });
}

/** A disk that has refused so many writes will not take the next: the server is the only place left. */
const HOPELESS_WRITES = 20;

/**
 * For changes that the app must not forget once the server has them, even if it is killed: it would go on with a run
 * that is put aside, or take back another mood than the server has. They wait for the disk.
 */
const onceStored =
  (queue: Queue): Queue =>
  (state) => {
    // Once one has had to wait, none behind it may overtake.
    let hasWaited = false;
    const waits = () => {
      hasWaited ||= countFailedWrites() > 0 && countFailedWrites() < HOPELESS_WRITES;
      return hasWaited;
    };
    return queue(state).map((send) => (dispatch) => iif(waits, EMPTY, dispatch(send)));
  };

/** All that a learner makes on the device waits in one of these until the server has it. */
export const QUEUES: readonly Queue[] = [
  ({ lessonsActive }) => Object.values(lessonsActive.lessonsActiveTemp).map(sendQueuedActiveLesson),
  (state) => getTipsThatNeedToBeUpdated(state).map(createorUpdateTip),
  onceStored(({ lessonsActive }) =>
    Object.values(lessonsActive.lessonsActiveArchiveTemp).map(archiveActiveLesson),
  ),
  ({ battles }) => Object.values(battles.tempBattles).map(sendCreateBattle),
  (state) => Object.values(getTipsActiveToUpdate(state)).map(sendCreateOrUpdateActiveTips),
  ({ battles }) => Object.values(battles.battleActiveLessonUpdates).map(sendUpdateBattle),
  (state) =>
    userActivitiesToCreate(state)
      .filter(({ duration = 0 }) => duration > 0)
      .map(createUserActivity),
  (state) => discussionsToCreate(state).map(sendCreateDiscussion),
  (state) =>
    commentsToCreate(state).map(({ _discussionId, ...comment }) => sendPostComment(_discussionId, comment)),
  onceStored((state) => moodSends(getTipsMetricsActionsList(state))),
  ({ lessonsActivity }) => Object.values(lessonsActivity.lessonsRatingTemp).map(rateLesson),
  (state) => selectLessonsSharedTemp(state).map(sendLessonShared),
  (state) => selectLessonSuggestionsTemp(state).map(sendLessonSuggestion),
  (state) => revisionToSynchronisze(state).map(sendRevisionSession),
  (state) => badgesToMarkAsRead(state).map(sendMarkBadgeAsRead),
  ({ userProfile: { alias, email, fields, unsent } }) =>
    Object.keys(unsent).length > 0 ? [updateUserProfile({ alias, email, fields, ...unsent })] : [],
];

export const countWaiting = (state: RootState): number =>
  QUEUES.reduce((sum, queue) => sum + queue(state).length, 0);
