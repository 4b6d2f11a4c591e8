/*
 * Sends a sample call of the endpoint builders to the local test server and fails when the server
 * does not understand one. The calls are gathered per module in `REQUESTS`, whose type demands an
 * entry for each builder, while the first test compares its keys with the files on disk, so
 * neither a new builder nor a new module goes unnoticed. The second test sends the flattened list
 * in order, once as a normal learner and once in a preview. Answers are ignored; what counts is
 * the number of requests that arrived and the complaints the server noted.
 */
import { readdirSync } from 'node:fs';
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
import * as scores from '../scores/endpoints';
import * as session from '../session/endpoints';
import * as team from '../team/endpoints';
import * as timeline from '../timeline/endpoints';
import * as tips from '../tips/endpoints';
import * as memberTips from '../tips/memberEndpoints';
import * as tracks from '../tracks/endpoints';
import * as users from '../users/endpoints';
import * as widgets from '../widgets/endpoints';
import { plainRequest, type RequestFactory } from './request';

/**
 * Used as it is for a run without `_id`, and spread with `_id: 'r'` for one that has it, because
 * the progress builders are tried in both forms.
 */
const run = { clientId: 'run', _lessonId: 'a', cid: 'run' };
/**
 * `battleId` repeats the `clientId` given to `createBattle` below, so the update names the battle
 * that was created before it. `as const` keeps `type` the literal 'battle' instead of any string.
 */
const side = { ...run, type: 'battle', battleId: 'battle' } as const;
/**
 * Both players of the sample battle share the same `side` object; only their user ids differ.
 */
const player = (_userId: string) => ({ _userId, userName: '', points: 0, lessonActive: side });
/**
 * The same mood is first added and then removed, as `rateTipsUrl` stands before `removeTipsUrl` in
 * the list.
 */
const mood = { type: 'ADD_MOOD', moodType: 'like', tipsId: 'a' } as const;

const startDate = '2026-01-01T08:00:00.000Z';

/**
 * A list serves builders whose request changes with their arguments. An empty list satisfies the
 * type without sending anything, so each use of it needs a reason beside it, as with the logins.
 */
type Calls = RequestFactory | readonly RequestFactory[];

/** A call of each endpoint builder of a module, or several that differ. While one lacks its call, this doesn't compile. */
type CallsOf<Module> = {
  /**
   * The `as` clause turns the name of an export into `never`, and so drops it, unless the export
   * is a function that returns a `RequestFactory`. Constants and other helpers of a module
   * therefore need no entry. `never` as the type of the arguments lets builders with any
   * parameters match.
   */
  readonly [Name in keyof Module as Module[Name] extends (...values: never) => RequestFactory
    ? Name
    : never]: Calls;
};
/**
 * `Module` cannot be inferred from the calls, so each use has to name it with `typeof`; that is
 * what makes the compiler compare the entries with the exports. `flat` evens out single calls and
 * lists: the two calls of `getUserDiscussions` become two requests, and `login: []` becomes none.
 */
const callsOf = <Module>(calls: CallsOf<Module>): readonly RequestFactory[] =>
  Object.values<Calls>(calls).flat();

/**
 * Each key is a module's path below `src` without `.ts`. The keys have to stay in sorted order,
 * because the first test compares them with the sorted file names as they stand. The order also
 * decides what is sent first: `createBattle` goes out before `fetchBattle` and `updateBattle`,
 * which name the same battle. The factories are built once and serve both runs, since they take
 * the session's context only when a request is made.
 */
const REQUESTS = {
  'activity/endpoints': callsOf<typeof activity>({
    createUserActivity: activity.createUserActivity({
      cid: 'c',
      startDate,
      type: 'launch',
      _lessonId: null,
      duration: 1,
    }),
    fetchUserActivitiesUrl: activity.fetchUserActivitiesUrl(),
    setActivityLmsSynced: activity.setActivityLmsSynced({ _id: 'a', startDate, type: 'launch' }),
  }),
  'battles/endpoints': callsOf<typeof battles>({
    createBattle: battles.createBattle({
      clientId: 'battle',
      _lessonId: 'a',
      users: [player('u'), player('v')],
    }),
    fetchBattles: battles.fetchBattles(),
    fetchBattle: battles.fetchBattle('battle'),
    updateBattle: battles.updateBattle(side),
  }),
  'categories/endpoints': callsOf<typeof categories>({
    userCategoriesUrl: categories.userCategoriesUrl(200, 1, '2026'),
  }),
  'design/endpoints': callsOf<typeof design>({
    getConfig: design.getConfig(),
  }),
  'discussions/endpoints': callsOf<typeof discussions>({
    getUserDiscussions: [discussions.getUserDiscussions(), discussions.getUserDiscussions('2026')],
    getUserLessonDiscussions: discussions.getUserLessonDiscussions('a'),
    createDiscussion: discussions.createDiscussion({
      _id: 'c',
      title: 'A',
      _lessonId: 'a',
      clientCreationDate: 1,
      toCreate: true,
    }),
    addCommentToDiscussion: discussions.addCommentToDiscussion('d', {
      _id: 'c',
      type: 'upvote',
      clientCreationDate: 1,
      toCreate: true,
    }),
    getDiscussionComments: discussions.getDiscussionComments('d', '2026'),
    watchDiscussion: discussions.watchDiscussion('d', '2026', 'comment'),
    unWatchDiscussion: discussions.unWatchDiscussion('d'),
  }),
  'groups/endpoints': callsOf<typeof groups>({
    getUserGroups: groups.getUserGroups('2026'),
    getUserGroup: groups.getUserGroup('g'),
    getManagedUserGroups: groups.getManagedUserGroups(300, 1),
    getDemoGroups: groups.getDemoGroups(),
    updateUserToDemo: groups.updateUserToDemo(),
  }),
  'lessons/endpoints': callsOf<typeof lessons>({
    getPrivateLessons: lessons.getPrivateLessons(200, 1, '2026', []),
    getExternalPrivateLessonsUrl: lessons.getExternalPrivateLessonsUrl(['a', 'b']),
    getLessonCatalogUrl: lessons.getLessonCatalogUrl({ since: '2026' }),
    getLessonUrl: lessons.getLessonUrl('a'),
    getLessonChaptersUrl: lessons.getLessonChaptersUrl('a'),
    getLessonsActiveHistoryUrl: lessons.getLessonsActiveHistoryUrl('a'),
    getLessonUsers: lessons.getLessonUsers('a', 'Jo', 1),
    getLessonRanking: lessons.getLessonRanking('a', 3),
    getLessonRecommandations: lessons.getLessonRecommandations('a'),
    rateLesson: lessons.rateLesson({ _lessonId: 'a', _memberId: 'm', type: 'review', score: 4 }),
    sendLessonSharedUrl: lessons.sendLessonSharedUrl('a', 'u'),
    createLessonSuggestionUrl: lessons.createLessonSuggestionUrl({
      clientId: 'c',
      question: { type: 'simple' },
      _lessonId: 'a',
    }),
    getLesson: lessons.getLesson('a'),
    getLessons: lessons.getLessons(30, 1, '2026'),
    getLessonsForCategory: lessons.getLessonsForCategory('c', 200, 1),
    getLessonsFromAuthor: lessons.getLessonsFromAuthor('u', 200, 1),
    getFeaturedLessons: lessons.getFeaturedLessons(),
    getMostViewedLessons: lessons.getMostViewedLessons(),
    getTopRatedLessons: lessons.getTopRatedLessons(),
    getLessonsActivity: lessons.getLessonsActivity(),
  }),
  'liveSessions/endpoints': callsOf<typeof liveSessions>({
    fetchLessonSessionsUrl: [
      liveSessions.fetchLessonSessionsUrl(),
      liveSessions.fetchLessonSessionsUrl(200, 1, '2026'),
    ],
    fetchLessonSessionByCodeUrl: liveSessions.fetchLessonSessionByCodeUrl('abc'),
  }),
  'notifications/endpoints': callsOf<typeof notifications>({
    fetchUserNotifications: notifications.fetchUserNotifications(),
  }),
  'progress/endpoints': callsOf<typeof progress>({
    getLessonsActiveUrl: progress.getLessonsActiveUrl(200, 1, '2026'),
    updateLessonActiveUrl: [
      progress.updateLessonActiveUrl(run),
      progress.updateLessonActiveUrl({ ...run, _id: 'r' }),
    ],
    archiveLessonActiveUrl: [
      progress.archiveLessonActiveUrl(run),
      progress.archiveLessonActiveUrl({ ...run, _id: 'r' }),
    ],
  }),
  'revisions/endpoints': callsOf<typeof revisions>({
    createRevisionUrl: revisions.createRevisionUrl({
      cid: 'c',
      startTimeStamp: 1,
      endTimeStamp: 2,
      answers: [],
      _ownerUserId: 'u',
    }),
  }),
  'scores/endpoints': callsOf<typeof scores>({
    scoreUrl: scores.scoreUrl(),
    groupScoreUrl: scores.groupScoreUrl('g'),
  }),
  'session/endpoints': callsOf<typeof session>({
    // No screen offers these, and the local server lacks them.
    login: [],
    loginAdmin: [],
    facebookLogin: [],
    createUser: [],
    loginMobile: session.loginMobile('a@b.c', 'wrong'),
    loginWbt: session.loginWbt('m', 'a@b.c', 'wrong'),
    loginCross: session.loginCross('m', 'a@b.c', 'wrong'),
    loginVELK: session.loginVELK('m', 'a@b.c', 'wrong', 'shop', 'wrong'),
    loginExtData: session.loginExtData('m', 'a', { name: 'b' }),
    loginLdap: session.loginLdap('m', 'a@b.c', 'wrong'),
    loginGoogleToken: session.loginGoogleToken({ user: { email: 'a@b.c' } }, 'm'),
    loginWithToken: session.loginWithToken('gone'),
    checkLogin: session.checkLogin('a@b.c'),
    logout: session.logout('gone'),
    createUserUrl: session.createUserUrl('a@b.c', 'Long-enough-1'),
    mergeUserUrl: session.mergeUserUrl('a@b.c', 'wrong'),
    mergeLmsUserUrl: session.mergeLmsUserUrl('a@b.c', 'wrong'),
    sendPasswordUrl: session.sendPasswordUrl('a@b.c', 'Long-enough-1'),
    acceptTosVersionUrl: session.acceptTosVersionUrl(2),
    fetchUserUrl: session.fetchUserUrl(),
    fetchAuthorUrl: session.fetchAuthorUrl(),
    updateMemberProfileUrl: session.updateMemberProfileUrl({}),
    updateAuthorProfileUrl: session.updateAuthorProfileUrl({}),
    updateFcmToken: session.updateFcmToken('push'),
  }),
  'team/endpoints': callsOf<typeof team>({
    getManagedUsersGlobalStats: team.getManagedUsersGlobalStats(['g']),
    getManagedUsers: team.getManagedUsers(),
    getManagedUserStats: team.getManagedUserStats('g', 'u'),
  }),
  'timeline/endpoints': callsOf<typeof timeline>({
    fetchTimelineRulesUrl: timeline.fetchTimelineRulesUrl(),
    fetchTimelineActionsUrl: timeline.fetchTimelineActionsUrl({ limit: 3 }),
  }),
  'tips/endpoints': callsOf<typeof tips>({
    fetchTipsUrl: tips.fetchTipsUrl(),
    fetchSingleTipUrl: tips.fetchSingleTipUrl('a'),
    fetchUserTipsMetricsUrl: tips.fetchUserTipsMetricsUrl(),
    rateTipsUrl: tips.rateTipsUrl(mood),
    removeTipsUrl: tips.removeTipsUrl(mood),
    fetchTipsActiveUrl: tips.fetchTipsActiveUrl(),
    createActiveTipsUrl: tips.createActiveTipsUrl({ clientId: 'c', _tipsId: 'a' }),
  }),
  'tips/memberEndpoints': callsOf<typeof memberTips>({
    createTipsUrl: memberTips.createTipsUrl({ cid: 'a', status: 'completed', notion: { name: 'A' } }),
    getFetchTipsByUserIdUrl: memberTips.getFetchTipsByUserIdUrl(),
    getPublishTipUrl: memberTips.getPublishTipUrl('a'),
    getUnpublishTipUrl: memberTips.getUnpublishTipUrl('a'),
    getDeleteTipUrl: memberTips.getDeleteTipUrl('a'),
    getLargeFileSignedRequestUrl: memberTips.getLargeFileSignedRequestUrl('a b.mp4', 'video/mp4'),
  }),
  'tracks/endpoints': callsOf<typeof tracks>({
    userTracksUrl: tracks.userTracksUrl(200, 1),
    getTrack: tracks.getTrack('t'),
  }),
  'users/endpoints': callsOf<typeof users>({
    fetchUserUrl: users.fetchUserUrl(),
    updateUserProfileUrl: users.updateUserProfileUrl({ alias: 'M', token: 'secret' }),
    getUploadPicSignedUrl: users.getUploadPicSignedUrl('image/png'),
    sendSecureAccountEmailUrl: users.sendSecureAccountEmailUrl(),
    requestMergeAccountsUrl: users.requestMergeAccountsUrl(),
    updateMergeAccountSeenDataUrl: users.updateMergeAccountSeenDataUrl(),
    sendMergeAccountEmailUrl: users.sendMergeAccountEmailUrl(),
    initMergeProcessUrl: users.initMergeProcessUrl({ mergeIntoUserId: 'u' }),
    fetchTokenCustomStatusUrl: users.fetchTokenCustomStatusUrl({ tokenId: 't' }),
    acceptCgus: users.acceptCgus(2),
    getUpdateUserLastAvatarUrl: users.getUpdateUserLastAvatarUrl(100),
    badgesUrl: users.badgesUrl(200, 1),
    badgeUrl: users.badgeUrl('b'),
    fetchBadges: users.fetchBadges(),
    fetchCustomBadges: users.fetchCustomBadges(),
    markAsRead: users.markAsRead('b'),
    proAvatarsUrl: [users.proAvatarsUrl('m', 200, 1, '2026'), users.proAvatarsUrl(null, 200, 1, '2026')],
    avatarsUrl: users.avatarsUrl(200, 1, '2026'),
    authorsUrl: users.authorsUrl(200, 1),
  }),
  'widgets/endpoints': callsOf<typeof widgets>({
    fetchGlobalStatsSmallWidgetDataUrl: widgets.fetchGlobalStatsSmallWidgetDataUrl(),
    fetchRankingSmallWidgetDataUrl: widgets.fetchRankingSmallWidgetDataUrl(),
    fetchAuthorSmallWidgetDataUrl: widgets.fetchAuthorSmallWidgetDataUrl(),
  }),
};
const requests = Object.values(REQUESTS).flat();

// The types only guard modules that are listed in `REQUESTS`; a whole module left out would still
// compile, and is found here.
test('every module of endpoints is tried', () => {
  // Resolved from the folder of this test, `..` is `src`, so the paths found look like
  // 'tips/memberEndpoints.ts'.
  const core = new URL('..', import.meta.url);
  // Ignoring case lets 'memberEndpoints.ts' match as well. This test itself does not, as its name
  // ends in `.test.ts`, nor does 'endpoint.ts', which lacks the "s". Everything below `console/`
  // is left out.
  const files = readdirSync(core, { recursive: true, encoding: 'utf8' }).filter((file) =>
    /^(?!console\/).*endpoints\.ts$/i.test(file),
  );
  // `toEqual` minds the order, so a new module has to be put in its alphabetical place and not
  // just at the end.
  expect(Object.keys(REQUESTS).map((name) => `${name}.ts`)).toEqual(files.sort());
});

// A preview needs a run of its own because `path` then writes "preview" for `{user}`, `{users}`
// and `{member}`, which gives other addresses for the server to know.
test.each([undefined, 'lesson'])(
  'the server knows every request of a learner (preview: %s)',
  async (preview) => {
    const launch = { integrationType: 'sco-lesson', previewContext: preview } as const;
    const { server, store } = await openStore({ as: 'learner', launch });
    const { dispatch, getState } = store;
    // Opening the store may already have sent requests, so the count starts from here.
    const before = server.requests.length;
    // One request is awaited before the next goes out, which keeps the order of `REQUESTS`. A
    // refusal is turned into an ordinary value, as `lastValueFrom` would otherwise reject and end
    // the test at the first unknown id.
    for (const request of requests) {
      // Most of these ids exist nowhere: only what the server does not understand counts.
      await lastValueFrom(plainRequest(dispatch, getState, request).pipe(catchError(of)));
    }
    // An address that cannot be built, for instance from the id '..', makes a request fail without
    // being sent. The loop swallows that error like any other, so only the count reveals it. A
    // request sent twice would show here, too.
    expect(server.requests).toHaveLength(before + requests.length);
    const complaints = server
      .complaints()
      .map(({ method, path, complaint }) => `${method} ${path}: ${complaint}`);
    // Comparing the texts with an empty list, and not just their number with zero, makes a failure
    // print the method, path and complaint of each request concerned.
    expect(complaints).toEqual([]);
  },
);
