import { createSelector } from 'reselect';
import { closed } from '../activity/closing';
import { userActivitiesToCreate } from '../activity/selectors';
import { createUserActivity } from '../activity/thunks';
import { sendCreateBattle, sendUpdateBattle } from '../battles/thunks';
import { now, steadyTime } from '../common/clock';
import { changeValues, filterValues, mapValues } from '../common/collection';
import { isWaiting } from '../discussions/items';
import {
  commentsToCreate,
  discussionsInCreation,
  discussionsToCreate,
  selectDiscussion,
} from '../discussions/selectors';
import { sendCreateDiscussion, sendQueuedComment } from '../discussions/thunks';
import { getLessonFromId } from '../lessons/selectors';
import type { LessonShareRecord, LessonSuggestionRecord } from '../lessons/sharing';
import { rateLesson, sendLessonShared, sendLessonSuggestion } from '../lessons/thunks';
import { withoutUnusedPackages } from '../progress/arrivals';
import { sendQueuedActiveLesson, sendQueuedArchive } from '../progress/thunks';
import type { QuestionRecord } from '../quizzes/records';
import { revisionToSynchronisze } from '../revisions/selectors';
import { sendRevisionSession } from '../revisions/thunks';
import {
  ADD_MOOD_TO_TIPS,
  CREATE_OR_UPDATE_TIP,
  DELETE_TIP,
  RATE_LESSON,
  REMOVE_MOOD_TO_TIPS,
  SEND_ARCHIVE_LESSON,
  SEND_CREATE_BATTLE,
  SEND_CREATE_DISCUSSION,
  SEND_CREATE_LESSON_SUGGESTION,
  SEND_CREATE_TIPS_ACTIVE,
  SEND_MARK_BADGE_AS_READ,
  SEND_POST_NEW_COMMENT_IN_DISCUTION,
  SEND_REVISION_SESSION,
  SEND_SHARE_LESSON,
  SEND_UPDATE_ACTIVE_LESSON,
  SEND_UPDATE_BATTLE,
  SYNCHRONIZE_USER_ACTIVITIES,
  UPDATE_USER_PROFILE,
} from '../state/actionTypes';
import type { RootState } from '../state/rootState';
import { getTipsActiveToUpdate } from '../tips/activeTips';
import { getTipTitle } from '../tips/display';
import { createorUpdateTip, deleteTip } from '../tips/memberThunks';
import { getDeletedTips, getTipsThatNeedToBeUpdated } from '../tips/publication';
import type { TipRecord } from '../tips/records';
import { getTip, getTipsMetricsActionsList } from '../tips/selectors';
import { handleTipsMetricsAction, sendCreateOrUpdateActiveTips } from '../tips/thunks';
import { badgesToMarkAsRead } from '../users/badges';
import { sendMarkBadgeAsRead } from '../users/badgeThunks';
import { sendProfileChanges } from '../users/sendProfile';
import { type Loss, type Queue, queue } from './queue';

// The app's outbox: a queue for each kind of optimistic update.

export const selectLessonsSharedTemp = createSelector(
  [({ lessonsShare }: RootState) => lessonsShare?.lessonsSharedTemp],
  (queued): readonly LessonShareRecord[] => Object.values(queued ?? {}),
);

export const selectLessonSuggestionsTemp = createSelector(
  [({ lessonsSuggestion }: RootState) => lessonsSuggestion?.lessonsSuggestionTemp],
  (queued): readonly LessonSuggestionRecord[] => Object.values(queued ?? {}),
);

const lessonLoss = ({ _lessonId }: { readonly _lessonId?: string | null }, state: RootState): Loss => ({
  kind: 'lesson',
  id: _lessonId ?? undefined,
  title: getLessonFromId(state, _lessonId)?.title,
});

const authorTipLoss = (tip: TipRecord): Loss => ({
  kind: 'tip',
  id: tip._id ?? tip.cid,
  title: getTipTitle(tip),
});

const tipLoss = ({ _tipsId }: { readonly _tipsId: string }, state: RootState): Loss => ({
  kind: 'tip',
  id: _tipsId,
  title: getTipTitle(getTip(state, _tipsId)),
});

const isBegun = ({ title, choices = [] }: QuestionRecord): boolean =>
  [title, ...choices.map(({ name }) => name)].some((text) => text?.trim());

const discussionLoss = ({ _id }: { readonly _id: string }, state: RootState): Loss => ({
  kind: 'discussion',
  id: _id,
  title: selectDiscussion(state, _id)?.title,
});

/**
 * All that a learner makes on the device waits in one of these until the server has it. A pass takes them in this
 * order.
 */
export const QUEUES = {
  runs: queue({
    slice: 'lessonsActive',
    field: 'lessonsActiveTemp',
    keptFor: 'organisation',
    // Later nothing tells any more which packages have only been carried along.
    keep: (queued, { lessonsActive: { lessonsActive } }) =>
      changeValues(queued, (run) => withoutUnusedPackages(run, lessonsActive[run._lessonId])),
    waiting: ({ lessonsActive }) => Object.values(lessonsActive.lessonsActiveTemp),
    keyOf: ({ _lessonId }) => _lessonId,
    send: sendQueuedActiveLesson,
    loss: lessonLoss,
    confirmedBy: [SEND_UPDATE_ACTIVE_LESSON],
  }),
  tips: queue({
    slice: 'memberTips',
    field: 'tempTips',
    alongWith: ['uploads', 'frames', 'sends'],
    keptFor: 'user',
    waiting: (state) => [...getTipsThatNeedToBeUpdated(state), ...getDeletedTips(state)],
    keyOf: ({ cid }) => cid,
    send: (tip) => (tip._isDeleted ? deleteTip(tip) : createorUpdateTip(tip)),
    loss: authorTipLoss,
    // An online tip that was only looked at is no work, nor is one that was only begun.
    drafts: ({ memberTips: { tips, tempTips } }) =>
      Object.values(tempTips)
        .filter(({ cid, status, _isEdited }) => (tips[cid] ? _isEdited : status))
        .map(authorTipLoss),
    confirmedBy: [CREATE_OR_UPDATE_TIP, DELETE_TIP],
    drop: null,
  }),
  archivedRuns: queue({
    slice: 'lessonsActive',
    field: 'lessonsActiveArchiveTemp',
    keptFor: 'organisation',
    waiting: ({ lessonsActive }) => Object.values(lessonsActive.lessonsActiveArchiveTemp),
    keyOf: ({ _lessonId, clientId, _id }) => `${_lessonId}/${clientId ?? _id}`,
    send: sendQueuedArchive,
    loss: lessonLoss,
    confirmedBy: [SEND_ARCHIVE_LESSON],
    onceStored: true,
  }),
  battles: queue({
    slice: 'battles',
    field: 'tempBattles',
    keptFor: 'organisation',
    // One that the server has meanwhile stands there with the sides as they were played; here, as they were at first.
    keep: (queued, { battles: { battles } }) => filterValues(queued, ({ clientId }) => !battles[clientId]),
    waiting: ({ battles }) => Object.values(battles.tempBattles),
    keyOf: ({ clientId }) => clientId,
    send: sendCreateBattle,
    loss: ({ clientId, _lessonId }, state) => ({
      ...lessonLoss({ _lessonId }, state),
      kind: 'battle',
      id: clientId,
    }),
    confirmedBy: [SEND_CREATE_BATTLE, SEND_UPDATE_BATTLE],
  }),
  tipViewings: queue({
    slice: 'tipsActive',
    field: 'tipsActive',
    keptFor: 'organisation',
    waiting: (state) => Object.values(getTipsActiveToUpdate(state)),
    keyOf: ({ _tipsId }) => _tipsId,
    send: sendCreateOrUpdateActiveTips,
    loss: tipLoss,
    confirmedBy: [SEND_CREATE_TIPS_ACTIVE],
  }),
  battleSides: queue({
    slice: 'battles',
    field: 'battleActiveLessonUpdates',
    keptFor: 'organisation',
    waiting: ({ battles }) => Object.values(battles.battleActiveLessonUpdates),
    keyOf: ({ battleId }) => String(battleId),
    send: sendUpdateBattle,
    loss: ({ battleId, _lessonId }, state) => ({
      ...lessonLoss({ _lessonId }, state),
      kind: 'battle',
      id: String(battleId),
    }),
    confirmedBy: [SEND_UPDATE_BATTLE],
  }),
  times: queue({
    slice: 'userActivity',
    field: 'userActivities',
    keptFor: 'user',
    // What is being counted ends with the session.
    keep: (activities) => closed(activities, now(), steadyTime()),
    waiting: (state) => userActivitiesToCreate(state).filter(({ duration = 0 }) => duration > 0),
    keyOf: ({ cid, startDate }) => cid ?? startDate,
    send: createUserActivity,
    loss: 'nobody misses what was counted along the way',
    confirmedBy: [SYNCHRONIZE_USER_ACTIVITIES],
  }),
  discussions: queue({
    slice: 'comment',
    field: 'discussions',
    alongWith: ['begunMessages'],
    keptFor: 'user',
    keep: (discussions) => filterValues(discussions, ({ temp, toCreate }) => !!temp || !!toCreate),
    waiting: discussionsToCreate,
    keyOf: ({ _id }) => _id,
    send: sendCreateDiscussion,
    loss: discussionLoss,
    drafts: (state) =>
      [
        ...discussionsInCreation(state).map((discussion) => discussionLoss(discussion, state)),
        ...Object.entries(state.comment.begunMessages).map(
          ([id, { text }]): Loss => ({ kind: 'discussion', id, title: text }),
        ),
      ].filter(({ title }) => title?.trim()),
    confirmedBy: [SEND_CREATE_DISCUSSION],
  }),
  comments: queue({
    slice: 'comment',
    field: 'discussions',
    keptFor: 'user',
    keep: (discussions) => filterValues(discussions, ({ comments }) => !!comments?.some(isWaiting)),
    waiting: commentsToCreate,
    keyOf: ({ _id }) => _id,
    send: ({ _discussionId, ...comment }) => sendQueuedComment(_discussionId, comment),
    loss: ({ _discussionId }, state) => discussionLoss({ _id: _discussionId }, state),
    confirmedBy: [SEND_POST_NEW_COMMENT_IN_DISCUTION],
    drop: (discussions, { _id, _discussionId }) =>
      mapValues(discussions, (discussion, id) =>
        id === _discussionId
          ? {
              ...discussion,
              comments: discussion.comments?.filter((item) => !isWaiting(item) || item._id !== _id),
            }
          : discussion,
      ),
  }),
  moods: queue({
    slice: 'tipsMetrics',
    field: 'actions',
    keptFor: 'organisation',
    keep: (actions) => filterValues(actions, ({ length }) => length > 0),
    waiting: getTipsMetricsActionsList,
    keyOf: ({ tipsId }) => tipsId,
    send: handleTipsMetricsAction,
    loss: ({ tipsId }, state) => tipLoss({ _tipsId: tipsId }, state),
    confirmedBy: [ADD_MOOD_TO_TIPS, REMOVE_MOOD_TO_TIPS],
    onceStored: true,
  }),
  ratings: queue({
    slice: 'lessonsActivity',
    field: 'lessonsRatingTemp',
    keptFor: 'organisation',
    waiting: ({ lessonsActivity }) => Object.values(lessonsActivity.lessonsRatingTemp),
    keyOf: ({ _lessonId }) => _lessonId,
    send: rateLesson,
    loss: lessonLoss,
    confirmedBy: [RATE_LESSON],
  }),
  shares: queue({
    slice: 'lessonsShare',
    field: 'lessonsSharedTemp',
    keptFor: 'user',
    waiting: selectLessonsSharedTemp,
    keyOf: ({ clientId }) => clientId,
    send: sendLessonShared,
    loss: lessonLoss,
    confirmedBy: [SEND_SHARE_LESSON],
  }),
  suggestions: queue({
    slice: 'lessonsSuggestion',
    field: 'lessonsSuggestionTemp',
    alongWith: ['begunQuestion'],
    keptFor: 'user',
    waiting: selectLessonSuggestionsTemp,
    keyOf: ({ clientId }) => clientId,
    send: sendLessonSuggestion,
    loss: lessonLoss,
    drafts: ({ lessonsSuggestion: { begunQuestion } }) =>
      isBegun(begunQuestion) ? [{ kind: 'suggestion', title: begunQuestion.title }] : [],
    confirmedBy: [SEND_CREATE_LESSON_SUGGESTION],
  }),
  revisions: queue({
    slice: 'revisions',
    field: 'revisions',
    keptFor: 'user',
    keep: (revisions) => filterValues(revisions, ({ endTimeStamp }) => !!endTimeStamp),
    waiting: revisionToSynchronisze,
    keyOf: ({ cid }) => cid,
    send: sendRevisionSession,
    loss: () => ({ kind: 'revision' }),
    confirmedBy: [SEND_REVISION_SESSION],
  }),
  seenBadges: queue({
    slice: 'badges',
    field: 'badgesToMarkAsRead',
    keptFor: 'organisation',
    waiting: badgesToMarkAsRead,
    keyOf: (badgeId) => badgeId,
    send: sendMarkBadgeAsRead,
    loss: 'nobody misses the note that a badge was looked at',
    confirmedBy: [SEND_MARK_BADGE_AS_READ],
  }),
  profile: queue({
    slice: 'userProfile',
    field: 'unsent',
    keptFor: 'user',
    waiting: ({ userProfile: { unsent } }) => (Object.keys(unsent).length > 0 ? [unsent] : []),
    keyOf: () => 'own',
    send: sendProfileChanges,
    loss: () => ({ kind: 'profile' }),
    confirmedBy: [UPDATE_USER_PROFILE],
    drop: null,
  }),
};

export type QueueName = keyof typeof QUEUES;

/** A request whose success takes a record out of a queue. */
export type ConfirmingRequest = (typeof QUEUES)[QueueName]['confirmedBy'][number];

export const ALL_QUEUES: readonly Queue<unknown, ConfirmingRequest>[] = Object.values(QUEUES);

export const countWaiting = (state: RootState): number =>
  ALL_QUEUES.reduce((sum, { waiting }) => sum + waiting(state).length, 0);

/** What the user would miss after logging out now, each thing once. */
export function getLosses(state: RootState): readonly Loss[] {
  const losses = ALL_QUEUES.flatMap((each) => each.losses(state));
  return [...new Map(losses.map((loss) => [`${loss.kind} ${loss.id}`, loss])).values()];
}
