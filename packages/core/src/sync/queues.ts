import type { Observable } from 'rxjs';
import { createUserActivity } from '../activity/thunks';
import { sendCreateBattle, sendUpdateBattle } from '../battles/thunks';
import { commentsToCreate, discussionsToCreate } from '../discussions/selectors';
import { sendCreateDiscussion, sendPostComment } from '../discussions/thunks';
import { sendLessonShared, sendLessonSuggestion } from '../lessons/thunks';
import { archiveActiveLesson, updateActiveLessonAndSendRequest } from '../progress/thunks';
import { revisionToSynchronisze } from '../revisions/selectors';
import { sendRevisionSession } from '../revisions/thunks';
import type { RootState } from '../state/rootState';
import type { Thunk } from '../state/store';
import { getTipsActiveToUpdate } from '../tips/activeTips';
import { createorUpdateTip } from '../tips/memberThunks';
import { getTipsThatNeedToBeUpdated } from '../tips/publication';
import { getTipsMetricsActionsList } from '../tips/selectors';
import { handleTipsMetricsAction, sendCreateOrUpdateActiveTips } from '../tips/thunks';
import { badgesToMarkAsRead } from '../users/badges';
import { sendMarkBadgeAsRead } from '../users/badgeThunks';

/** What sends each record that waits in a queue, in the queue's order. */
type Queue = (state: RootState) => readonly Thunk<Observable<unknown>>[];

/** All that a learner makes on the device waits in one of these until the server has it. */
export const QUEUES: readonly Queue[] = [
  ({ lessonsActive }) => Object.values(lessonsActive.lessonsActiveTemp).map(updateActiveLessonAndSendRequest),
  (state) => getTipsThatNeedToBeUpdated(state).map(createorUpdateTip),
  ({ lessonsActive }) => Object.values(lessonsActive.lessonsActiveArchiveTemp).map(archiveActiveLesson),
  ({ battles }) => Object.values(battles.tempBattles).map(sendCreateBattle),
  (state) => Object.values(getTipsActiveToUpdate(state)).map(sendCreateOrUpdateActiveTips),
  ({ battles }) => Object.values(battles.battleActiveLessonUpdates).map(sendUpdateBattle),
  ({ userActivity }) =>
    Object.values(userActivity.userActivities)
      .filter(({ toCreate, duration }) => toCreate && duration)
      .map(createUserActivity),
  (state) => discussionsToCreate(state).map(sendCreateDiscussion),
  (state) =>
    commentsToCreate(state).map(({ _discussionId, ...comment }) => sendPostComment(_discussionId, comment)),
  (state) => getTipsMetricsActionsList(state).map(handleTipsMetricsAction),
  ({ lessonsShare }) => Object.values(lessonsShare.lessonsSharedTemp).map(sendLessonShared),
  ({ lessonsSuggestion }) => Object.values(lessonsSuggestion.lessonsSuggestionTemp).map(sendLessonSuggestion),
  (state) => revisionToSynchronisze(state).map(sendRevisionSession),
  (state) => badgesToMarkAsRead(state).map(sendMarkBadgeAsRead),
];
