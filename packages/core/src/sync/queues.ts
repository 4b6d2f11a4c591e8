import type { Observable } from 'rxjs';
import { sendCreateBattle, sendUpdateBattle } from '../battles/thunks';
import { sendLessonShared } from '../lessons/thunks';
import { archiveActiveLesson, updateActiveLessonAndSendRequest } from '../progress/thunks';
import type { RootState } from '../state/rootState';
import type { Thunk } from '../state/store';
import { getTipsActiveToUpdate } from '../tips/activeTips';
import { getTipsMetricsActionsList } from '../tips/selectors';
import { handleTipsMetricsAction, sendCreateOrUpdateActiveTips } from '../tips/thunks';
import { badgesToMarkAsRead } from '../users/badges';
import { sendMarkBadgeAsRead } from '../users/badgeThunks';

/** What sends each record that waits in a queue, in the queue's order. */
type Queue = (state: RootState) => readonly Thunk<Observable<unknown>>[];

/** All that a learner makes on the device waits in one of these until the server has it. */
export const QUEUES: readonly Queue[] = [
  ({ lessonsActive }) => Object.values(lessonsActive.lessonsActiveTemp).map(updateActiveLessonAndSendRequest),
  ({ lessonsActive }) => Object.values(lessonsActive.lessonsActiveArchiveTemp).map(archiveActiveLesson),
  ({ battles }) => Object.values(battles.tempBattles).map(sendCreateBattle),
  (state) => Object.values(getTipsActiveToUpdate(state)).map(sendCreateOrUpdateActiveTips),
  ({ battles }) => Object.values(battles.battleActiveLessonUpdates).map(sendUpdateBattle),
  (state) => getTipsMetricsActionsList(state).map(handleTipsMetricsAction),
  ({ lessonsShare }) => Object.values(lessonsShare.lessonsSharedTemp).map(sendLessonShared),
  (state) => badgesToMarkAsRead(state).map(sendMarkBadgeAsRead),
];
