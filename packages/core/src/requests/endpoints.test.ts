import { openStore } from '@meridane/tests/openStore';
import { catchError, lastValueFrom, of } from 'rxjs';
import { expect, test } from 'vitest';
import * as activity from '../activity/endpoints';
import * as battles from '../battles/endpoints';
import * as categories from '../categories/endpoints';
import * as design from '../design/endpoints';
import * as discussions from '../discussions/endpoints';
import * as groups from '../groups/endpoints';
import * as lessons from '../lessons/endpoints';
import * as liveSessions from '../liveSessions/endpoints';
import * as notifications from '../notifications/endpoints';
import * as progress from '../progress/endpoints';
import * as revisions from '../revisions/endpoints';
import * as timeline from '../timeline/endpoints';
import * as tips from '../tips/endpoints';
import * as memberTips from '../tips/memberEndpoints';
import * as tracks from '../tracks/endpoints';
import * as users from '../users/endpoints';
import { plainRequest, type RequestFactory } from './request';

const run = { clientId: 'run', _lessonId: 'a', cid: 'run' };
const side = { ...run, type: 'battle', battleId: 'battle' } as const;
const player = (_userId: string) => ({ _userId, userName: '', points: 0, lessonActive: side });
const mood = { type: 'ADD_MOOD', moodType: 'like', tipsId: 'a' } as const;

const startDate = '2026-01-01T08:00:00.000Z';

const requests: readonly RequestFactory[] = [
  lessons.getPrivateLessons(200, 1, '2026', []),
  lessons.getExternalPrivateLessonsUrl(['a', 'b']),
  lessons.getLessonCatalogUrl({ since: '2026' }),
  lessons.getLessonUrl('a'),
  lessons.getLessonChaptersUrl('a'),
  lessons.getLessonsActiveHistoryUrl('a'),
  lessons.getLessonUsers('a', 'Jo', 1),
  lessons.getLessonRanking('a', 3),
  lessons.getLessonRecommandations('a'),
  lessons.rateLesson({ _lessonId: 'a', _memberId: 'm', type: 'review', score: 4 }),
  lessons.sendLessonSharedUrl('a', 'u'),
  lessons.createLessonSuggestionUrl({ clientId: 'c', question: { type: 'simple' }, _lessonId: 'a' }),
  lessons.getLesson('a'),
  lessons.getLessons(30, 1, '2026'),
  lessons.getLessonsForCategory('c', 200, 1),
  lessons.getLessonsFromAuthor('u', 200, 1),
  lessons.getFeaturedLessons(),
  lessons.getMostViewedLessons(),
  lessons.getTopRatedLessons(),
  lessons.getLessonsActivity(),
  tips.fetchTipsUrl(),
  tips.fetchSingleTipUrl('a'),
  tips.fetchUserTipsMetricsUrl(),
  tips.rateTipsUrl(mood),
  tips.removeTipsUrl(mood),
  tips.fetchTipsActiveUrl(),
  tips.createActiveTipsUrl({ clientId: 'c', _tipsId: 'a' }),
  memberTips.createTipsUrl({ cid: 'a', status: 'completed', notion: { name: 'A' } }),
  memberTips.getFetchTipsByUserIdUrl(),
  memberTips.getPublishTipUrl('a'),
  memberTips.getUnpublishTipUrl('a'),
  memberTips.getDeleteTipUrl('a'),
  memberTips.getLargeFileSignedRequestUrl('a b.mp4', 'video/mp4'),
  users.fetchUserUrl(),
  users.updateUserProfileUrl({ alias: 'M', token: 'secret' }),
  users.getUploadPicSignedUrl('image/png'),
  users.sendSecureAccountEmailUrl(),
  users.requestMergeAccountsUrl(),
  users.updateMergeAccountSeenDataUrl(),
  users.sendMergeAccountEmailUrl(),
  users.initMergeProcessUrl({ mergeIntoUserId: 'u' }),
  users.fetchTokenCustomStatusUrl({ tokenId: 't' }),
  users.acceptCgus(2),
  users.getUpdateUserLastAvatarUrl(100),
  users.badgesUrl(200, 1),
  users.badgeUrl('b'),
  users.fetchBadges(),
  users.fetchCustomBadges(),
  users.markAsRead('b'),
  users.proAvatarsUrl('m', 200, 1, '2026'),
  users.proAvatarsUrl(null, 200, 1, '2026'),
  users.avatarsUrl(200, 1, '2026'),
  groups.getUserGroups('2026'),
  groups.getUserGroup('g'),
  groups.getManagedUserGroups(300, 1),
  groups.getDemoGroups(),
  groups.updateUserToDemo(),
  categories.userCategoriesUrl(200, 1, '2026'),
  design.getConfig(),
  progress.getLessonsActiveUrl(200, 1, '2026'),
  progress.updateLessonActiveUrl(run),
  progress.updateLessonActiveUrl({ ...run, _id: 'r' }),
  progress.archiveLessonActiveUrl(run),
  progress.archiveLessonActiveUrl({ ...run, _id: 'r' }),
  battles.createBattle({ clientId: 'battle', _lessonId: 'a', users: [player('u'), player('v')] }),
  battles.fetchBattles(),
  battles.fetchBattle('battle'),
  battles.updateBattle(side),
  liveSessions.fetchLessonSessionsUrl(),
  liveSessions.fetchLessonSessionsUrl(200, 1, '2026'),
  liveSessions.fetchLessonSessionByCodeUrl('abc'),
  notifications.fetchUserNotifications(),
  tracks.userTracksUrl(200, 1),
  tracks.getTrack('t'),
  timeline.fetchTimelineRulesUrl(),
  activity.createUserActivity({ cid: 'c', startDate, type: 'launch', _lessonId: null, duration: 1 }),
  activity.fetchUserActivitiesUrl(),
  activity.setActivityLmsSynced({ _id: 'a', startDate, type: 'launch' }),
  discussions.getUserDiscussions(),
  discussions.getUserDiscussions('2026'),
  discussions.getUserLessonDiscussions('a'),
  discussions.createDiscussion({
    _id: 'c',
    title: 'A',
    _lessonId: 'a',
    clientCreationDate: 1,
    toCreate: true,
  }),
  discussions.addCommentToDiscussion('d', {
    _id: 'c',
    type: 'upvote',
    clientCreationDate: 1,
    toCreate: true,
  }),
  discussions.getDiscussionComments('d', '2026'),
  discussions.watchDiscussion('d', '2026', 'comment'),
  discussions.unWatchDiscussion('d'),
  revisions.createRevisionUrl({
    cid: 'c',
    startTimeStamp: 1,
    endTimeStamp: 2,
    answers: [],
    _ownerUserId: 'u',
  }),
];

test.each([undefined, 'lesson'])(
  'the server knows every request of a learner (preview: %s)',
  async (preview) => {
    const launch = { integrationType: 'sco-lesson', previewContext: preview } as const;
    const { server, store } = await openStore({ as: 'learner', launch });
    const { dispatch, getState } = store;
    const before = server.requests.length;
    for (const request of requests) {
      // Most of these ids exist nowhere: only what the server does not understand counts.
      await lastValueFrom(plainRequest(dispatch, getState, request).pipe(catchError(of)));
    }
    expect(server.requests).toHaveLength(before + requests.length);
    expect(server.complaints()).toEqual([]);
  },
);
